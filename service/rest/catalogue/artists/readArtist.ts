import type { ArtistDetail } from '@/domain/records/catalogue';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { withPicture } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { notFound } from '../../../http/ServiceError';
import { listAlbumsOfArtist } from '../albums/listAlbums';
import { countCardsOfArtist } from '../cardCounts';
import { type Visibility, visibleStates } from '../visibility';
import { readLineUps } from './readLineUps';
import { readOrigins } from './readOrigins';

export function readArtist(
  database: Database,
  reader: Reader,
  idOrPublicId: string,
  visibility: Visibility,
): ArtistDetail {
  const states = visibleStates(visibility);
  const row = database.get(
    query
      .selectFrom('artist')
      .select(['id', 'publicId', 'name', 'aliases', 'countries', 'imageKey', 'proposal'])
      .select(['debutDate', 'disbandDate', 'problematic'])
      .where((eb) => eb('id', '=', idOrPublicId).or('publicId', '=', idOrPublicId))
      .where('proposal', 'in', states),
  );
  if (!row) throw notFound('Artist');

  const pictured = withPicture(reader.origin);
  const artist = pictured(row);
  const children = query
    .selectFrom('artistParent')
    .innerJoin('artist', 'id', 'childId')
    .select(['id', 'publicId', 'name', 'imageKey'])
    .where('parentId', '=', artist.id)
    .where('proposal', 'in', states)
    .orderBy('debutDate');
  return {
    ...artist,
    ...readOrigins(database, reader, [artist.id], visibility)(artist.id),
    children: database.all(children).map(pictured),
    members: readLineUps(database, reader, [artist.id], visibility)(artist.id),
    albums: listAlbumsOfArtist(database, reader, artist.id, visibility),
    photocardsCount: countCardsOfArtist(database, artist.id),
  };
}
