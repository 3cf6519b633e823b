import { sql } from 'kysely';
import type { z } from 'zod';
import type { Artist } from '@/domain/records/catalogue';
import type { Page } from '@/domain/records/page';
import { filterArtistSchema } from '@/domain/schemas/artist';
import { paginationSchema } from '@/domain/schemas/pagination';
import type { Database } from '../../database/Database';
import { contains, query, someContains } from '../../database/query';
import { describePicture, withPicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';

export const artistListSchema = filterArtistSchema.extend(paginationSchema.shape);
type ArtistList = z.output<typeof artistListSchema>;

export function listArtists(database: Database, { userId, origin }: Reader, list: ArtistList): Page<Artist> {
  const page = database.page(selectArtists(userId, list), list);
  const ids = page.data.map((artist) => artist.id);
  const parentsOf = database.groups(
    query
      .selectFrom('artistParent')
      .innerJoin('artist', 'artist.id', 'parentId')
      .select(['childId as ownerId', 'id', 'publicId', 'name', 'imageKey'])
      .where('childId', 'in', ids),
  );
  return {
    ...page,
    data: page.data.map(({ imageKey, rank, ...artist }) => ({
      ...artist,
      ...describePicture(origin, imageKey),
      isStanned: rank !== null,
      parents: parentsOf(artist.id).map(withPicture(origin)),
    })),
  };
}

function selectArtists(userId: string, { name, ids, sortBy, sortOrder, proposal, includeProposed }: ArtistList) {
  let artists = query
    .selectFrom('artist')
    .leftJoin('stan', (stan) => stan.onRef('artistId', '=', 'artist.id').on('stan.userId', '=', userId))
    .select(['id', 'publicId', 'name', 'aliases', 'countries', 'imageKey', 'proposal', 'stan.rank'])
    .where('proposal', 'in', proposal ? [proposal] : includeProposed ? ['approved', 'proposed'] : ['approved']);
  if (ids) artists = artists.where('id', 'in', ids);
  if (name) {
    artists = artists.where(({ or, ref }) => or([contains(ref('name'), name), someContains(ref('aliases'), name)]));
  }
  if (sortBy === 'personalized') artists = artists.orderBy('stan.rank', (order) => order.asc().nullsLast());

  const isByDate = sortBy === 'debutDate' || sortBy === 'createdAt';
  return artists.orderBy(isByDate ? `artist.${sortBy}` : sql`name collate nocase`, sortOrder).orderBy('id');
}
