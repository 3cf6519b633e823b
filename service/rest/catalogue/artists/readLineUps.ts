import { compareArtistMembers } from '@/domain/catalogue/compareArtistMembers';
import type { ArtistMemberEntry } from '@/domain/records/catalogue';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { withPicture } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { type Visibility, visibleStates } from '../visibility';

/** The present and former members of each of these artists, in their default order. */
export function readLineUps(
  database: Database,
  { origin }: Reader,
  artistIds: readonly string[],
  visibility: Visibility,
): (artistId: string) => ArtistMemberEntry[] {
  const rowsOf = database.groups(
    query
      .selectFrom('artistMember')
      .innerJoin('member', 'id', 'memberId')
      .select(['artistId as ownerId', 'positions', 'joinDate', 'leaveDate'])
      .select(['id', 'publicId', 'name', 'imageKey', 'birthDate', 'proposal'])
      .where('artistId', 'in', artistIds)
      .where('proposal', 'in', visibleStates(visibility))
      .orderBy('rank'),
  );
  return (artistId) =>
    rowsOf(artistId)
      .map(withPicture(origin))
      .map(({ positions, joinDate, leaveDate, ...member }) => ({ member, positions, joinDate, leaveDate }))
      .sort(compareArtistMembers);
}
