import type { Profile } from '@/domain/records/profiles';

const byRank = <Entry extends { rank: number }>(entries: readonly Entry[]) =>
  [...entries].sort((a, b) => a.rank - b.rank);

/** The favourite artists, first choice first. */
export const getStanIds = ({ stans }: Pick<Profile, 'stans'>) => byRank(stans).map(({ artistId }) => artistId);

/** The favourite members, first choice first. */
export const getBiasIds = ({ biases }: Pick<Profile, 'biases'>) => byRank(biases).map(({ memberId }) => memberId);

const describeFavourite = (profile: Profile, rank: number, known?: { createdAt: string }) => ({
  userId: profile.id,
  rank,
  createdAt: known?.createdAt ?? new Date().toISOString(),
});

/** The profile as the service will hold it once it has taken this list of artists. */
export const withStans = (profile: Profile, artistIds: readonly string[]): Profile => ({
  ...profile,
  stans: artistIds.map((artistId, rank) => {
    const known = profile.stans.find((stan) => stan.artistId === artistId);
    return { artistId, ...describeFavourite(profile, rank, known) };
  }),
});

/** The profile as the service will hold it once it has taken this list of members. */
export const withBiases = (profile: Profile, memberIds: readonly string[]): Profile => ({
  ...profile,
  biases: memberIds.map((memberId, rank) => {
    const known = profile.biases.find((bias) => bias.memberId === memberId);
    return { memberId, ...describeFavourite(profile, rank, known) };
  }),
});
