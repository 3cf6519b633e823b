import type { z } from 'zod';
import type { Artist } from '@/domain/records/catalogue';
import type { PageWithRights } from '@/domain/records/proposals';
import { filterArtistSchema } from '@/domain/schemas/artist';
import { paginationSchema } from '@/domain/schemas/pagination';
import type { Database } from '../../../database/Database';
import { beginsWith, contains, folded, query, someContains } from '../../../database/query';
import { describePicture } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { describeCreationRights, readArtistActions } from '../../proposals/rights';
import { visibleStates } from '../visibility';
import { readOrigins } from './readOrigins';

export const artistListSchema = filterArtistSchema.extend(paginationSchema.shape);
type ArtistList = z.output<typeof artistListSchema>;

export function listArtists(database: Database, reader: Reader, list: ArtistList): PageWithRights<Artist> {
  const page = database.page(selectArtists(reader.userId, list), list);
  const ids = page.data.map((artist) => artist.id);
  const originsOf = readOrigins(database, reader, ids, { includeProposed: list.includeProposed });
  const actionsOf = readArtistActions(database, reader.userId);
  return {
    ...page,
    ...describeCreationRights(database, reader.userId, 'artist', list),
    data: page.data.map(({ imageKey, rank, createdById, ...artist }) => ({
      ...artist,
      ...describePicture(reader.origin, imageKey),
      isStanned: rank !== null,
      actions: actionsOf({ ...artist, createdById }),
      ...originsOf(artist.id),
    })),
  };
}

function selectArtists(userId: string, list: ArtistList) {
  const { name, ids, managedOnly, sortBy, sortOrder } = list;
  let artists = query
    .selectFrom('artist')
    .leftJoin('stan', (stan) => stan.onRef('artistId', '=', 'artist.id').on('stan.userId', '=', userId))
    .select(['id', 'publicId', 'name', 'aliases', 'countries', 'imageKey', 'proposal', 'createdById', 'stan.rank'])
    .where('proposal', 'in', visibleStates(list));
  if (ids) artists = artists.where('id', 'in', ids);
  if (managedOnly) {
    const managed = query.selectFrom('artistModerator').select('artistId').where('userId', '=', userId);
    artists = artists.where('id', 'in', managed);
  }
  if (name) {
    artists = artists.where(({ or, ref }) => or([contains(ref('name'), name), someContains(ref('aliases'), name)]));
  }

  if (sortBy === 'debutDate' || sortBy === 'createdAt') artists = artists.orderBy(`artist.${sortBy}`, sortOrder);
  if (sortBy === 'personalized') artists = artists.orderBy('stan.rank', (order) => order.asc().nullsLast());
  if (name && sortBy !== 'name') artists = artists.orderBy(({ ref }) => beginsWith(ref('name'), name), 'desc');
  return artists.orderBy(({ ref }) => folded(ref('name')), sortOrder).orderBy('id');
}
