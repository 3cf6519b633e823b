import type { InferResult } from 'kysely';
import type { MemberDetail } from '@/domain/records/catalogue';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { withPicture } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { notFound } from '../../../http/ServiceError';
import { isReadable, type Visibility, visibleStates } from '../visibility';

export const allMembers = query
  .selectFrom('member')
  .select([
    'id',
    'publicId',
    'name',
    'aliases',
    'birthDate',
    'mainArtistId',
    'imageKey',
    'proposal',
    'proposalRevision',
  ]);

export function readMember(
  database: Database,
  reader: Reader,
  idOrPublicId: string,
  visibility: Visibility,
): MemberDetail {
  const found = allMembers
    .where((eb) => eb('id', '=', idOrPublicId).or('publicId', '=', idOrPublicId))
    .where(isReadable(reader, visibility));
  const [member] = describeMembers(database, reader, database.all(found), visibility);
  if (!member) throw notFound('Member');
  return member;
}

/** Turns rows of `allMembers` into records, with their pictures and the artists they have joined, the first one first. */
export function describeMembers(
  database: Database,
  { origin }: Reader,
  rows: InferResult<typeof allMembers>,
  visibility: Visibility,
): MemberDetail[] {
  const ids = rows.map((member) => member.id);
  const affiliationsOf = database.groups(
    query
      .selectFrom('artistMember')
      .innerJoin('artist', 'id', 'artistId')
      .select(['memberId as ownerId', 'positions', 'joinDate', 'leaveDate'])
      .select(['id', 'publicId', 'name', 'imageKey', 'proposal'])
      .where('memberId', 'in', ids)
      .where('proposal', 'in', visibleStates(visibility))
      .orderBy('joinDate'),
  );
  return rows.map(withPicture(origin)).map((member) => {
    const artists = affiliationsOf(member.id)
      .map(withPicture(origin))
      .map(({ positions, joinDate, leaveDate, ...artist }) => ({ artist, positions, joinDate, leaveDate }));
    const mainArtist = artists.find(({ artist }) => artist.id === member.mainArtistId)?.artist ?? null;
    return { ...member, artists, mainArtist };
  });
}
