/*
 * Writes the benefits and the backs, then plans the cards of each released album and adds every
 * card together with its links to artist, album, members, version and benefit. Ids of backs and
 * benefits are worked out again from the same text instead of being looked up.
 */
import { picksFor } from '../art/picks';
import type { Album } from './addAlbums';
import { benefits } from './groups';
import { type CardPlan, planCards } from './planCards';
import { stableId } from './stableId';
import type { Tables } from './Tables';

export type Card = { id: string; createdAt: string };

const DAY = 24 * 60 * 60 * 1000;

/** Adds the cards of all released albums, the newest albums first: about 5,000, so that lists show their true speed. */
export function addCards(tables: Tables, albums: readonly Album[], createdAt: string, now: Date): Card[] {
  for (const name of benefits) tables.add('pob', { id: stableId(`pob:${name}`), name, createdAt });
  // Albums still to come get their backs too; the filter below holds back only their cards.
  for (const album of albums) addVersos(tables, album);
  return albums
    .filter((album) => album.releasedAt <= now)
    .toSorted((a, b) => b.releasedAt.getTime() - a.releasedAt.getTime())
    .flatMap(planCards)
    .map((plan) => addCard(tables, plan, now));
}

/** All cards of a version have the same back. */
function addVersos(tables: Tables, { group, plan, versionIds }: Album): void {
  versionIds.forEach((versionId, index) =>
    tables.add('verso', { id: versoIdOf(versionId), imageKey: `verso/${group.slug}/${plan.palette}/${index}` }),
  );
}

/**
 * Used for the back's own row and for the card that refers to it, so the two agree.
 */
const versoIdOf = (versionId: string) => stableId(`verso:${versionId}`);

function addCard(
  tables: Tables,
  { album, number, members, type, imageKey, versionId, benefit }: CardPlan,
  now: Date,
): Card {
  // `number` has to be unique within its album, or two cards would share an id.
  const id = stableId(`card:${album.id}:${number}`);
  // Collectors add the cards over the weeks after a release.
  const span = Math.min(now.getTime() - album.releasedAt.getTime(), 40 * DAY);
  // An album of 10 days ago spreads its cards over those 10 days, one of last year over its first
  // 40, so the span never reaches past `now`.
  const createdAt = new Date(album.releasedAt.getTime() + picksFor(id).between(0, span)).toISOString();
  tables.add('photocard', {
    id,
    type,
    imageKey,
    imageWidth: 1000,
    imageHeight: 1400,
    versoId: versionId && versoIdOf(versionId),
    createdAt,
  });
  tables.add('photocardArtist', { photocardId: id, artistId: album.group.id });
  tables.add('photocardAlbum', { photocardId: id, albumId: album.id });
  for (const member of members) tables.add('photocardMember', { photocardId: id, memberId: member.id });
  // A card without a version has no back either.
  if (versionId) tables.add('photocardVersion', { photocardId: id, albumVersionId: versionId });
  if (benefit) tables.add('photocardPob', { photocardId: id, pobId: stableId(`pob:${benefit}`) });
  return { id, createdAt };
}
