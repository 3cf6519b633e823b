import type { AlbumDetail } from '@/domain/records/catalogue';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import type { Reader } from '../../../http/reader';
import { notFound } from '../../../http/ServiceError';
import { readLineUps } from '../artists/readLineUps';
import { countCardsOfAlbum } from '../cardCounts';
import { isReadable, type Visibility } from '../visibility';
import { allAlbums, describeAlbums } from './listAlbums';
import { readPossessionSummary } from './possessions';

export function readAlbum(database: Database, reader: Reader, publicId: string, visibility: Visibility): AlbumDetail {
  const found = allAlbums.where('publicId', '=', publicId).where(isReadable(reader, visibility));
  const [album] = describeAlbums(database, reader, database.all(found), visibility);
  if (!album) throw notFound('Album');

  const artistIds = album.artists.map((artist) => artist.id);
  const lineUpOf = readLineUps(database, reader, artistIds, visibility);
  return {
    ...album,
    artists: album.artists.map((artist) => ({ ...artist, members: lineUpOf(artist.id) })),
    versions: database.all(
      query.selectFrom('albumVersion').select(['id', 'version']).where('albumId', '=', album.id).orderBy('rank'),
    ),
    photocardCount: countCardsOfAlbum(database, album.id),
    possessionSummary: readPossessionSummary(database, reader.userId, album.id),
  };
}
