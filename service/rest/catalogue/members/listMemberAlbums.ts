import type { FilterOption } from '@/domain/records/collection';
import type { Database } from '../../../database/Database';
import type { Reader } from '../../../http/reader';
import { allAlbums, describeAlbums, selectAlbumIdsOf } from '../albums/listAlbums';
import { countCardsOfMemberByAlbum } from '../cardCounts';
import { visibleStates } from '../visibility';
import { readMember } from './readMember';

/** The member's page shows what is under review, and asks for these without saying so again. */
const visibility = { includeProposed: true };

/** The albums that hold cards of a member, the newest first, each with the number of those cards. */
export function listMemberAlbums(
  database: Database,
  reader: Reader,
  publicId: string,
  artistIds?: readonly string[],
): FilterOption[] {
  const counts = countCardsOfMemberByAlbum(database, readMember(database, reader, publicId, visibility).id);
  let albums = allAlbums
    .where('id', 'in', [...counts.keys()])
    .where('proposal', 'in', visibleStates(visibility))
    .orderBy('releaseDate', 'desc');
  if (artistIds) albums = albums.where('id', 'in', selectAlbumIdsOf(artistIds));

  return describeAlbums(database, reader, database.all(albums), visibility).map((album) => ({
    id: album.id,
    name: album.name,
    image: album.imageVariants?.thumbnail ?? '',
    count: counts.get(album.id) ?? 0,
    artistIds: album.artists.map((artist) => artist.id),
  }));
}
