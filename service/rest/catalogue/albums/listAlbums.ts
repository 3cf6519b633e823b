/*
 * Lists albums for a reader, by page or all of one artist. `selectAlbums` builds the filtered and
 * ordered query for both ways, and `describeAlbums` turns the rows into records with pictures and
 * artists. Visibility is applied twice on this path, once to the albums and once to their artists.
 */
import type { InferResult } from 'kysely';
import type { z } from 'zod';
import type { Album } from '@/domain/records/catalogue';
import type { PageWithRights } from '@/domain/records/proposals';
import { filterAlbumSchema } from '@/domain/schemas/album';
import { paginationSchema } from '@/domain/schemas/pagination';
import type { Database } from '../../../database/Database';
import { beginsWith, contains, folded, query } from '../../../database/query';
import { withPicture } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { describeCreationRights } from '../../proposals/rights';
import { hasWords } from '../hasWords';
import { stanRank } from '../stanRank';
import { type Visibility, visibleStates } from '../visibility';

export const albumListSchema = filterAlbumSchema.extend(paginationSchema.shape);
type AlbumQuery = z.output<typeof albumListSchema>;
/** Only suggestions ask for "personalized": the newest albums of the collector's favourites, then all others. */
type AlbumList = Omit<AlbumQuery, 'sortBy'> & { sortBy?: AlbumQuery['sortBy'] | 'personalized' };

/**
 * The common start of album queries. `describeAlbums` takes its row type from here, so a change to
 * the columns reaches everyone who passes rows to it.
 */
export const allAlbums = query
  .selectFrom('album')
  .select(['id', 'publicId', 'name', 'type', 'releaseDate', 'isCompleted', 'imageKey', 'proposal', 'proposalRevision']);

/**
 * Only a subquery to nest in an `in` condition; it does not run by itself.
 */
export const selectAlbumIdsOf = (artistIds: readonly string[]) =>
  query.selectFrom('albumArtist').select('albumId').where('artistId', 'in', artistIds);

export function listAlbums(database: Database, reader: Reader, list: AlbumList): PageWithRights<Album> {
  const page = database.page(selectAlbums(reader.userId, list), list);
  const data = describeAlbums(database, reader, page.data, { includeProposed: list.includeProposed });
  return { ...page, data, ...describeCreationRights(database, reader.userId, 'album', list) };
}

/** All of them, the newest first. */
export function listAlbumsOfArtist(database: Database, reader: Reader, artistId: string, visibility: Visibility) {
  // The filter expects ids joined by commas, and a single id is a list of one.
  const albums = selectAlbums(reader.userId, {
    ...visibility,
    fromArtistIds: artistId,
    sortBy: 'releaseDate',
    sortOrder: 'desc',
  });
  return describeAlbums(database, reader, database.all(albums), visibility);
}

/** Turns rows of `allAlbums` into records, with their pictures and artists. */
export function describeAlbums(
  database: Database,
  { origin }: Reader,
  rows: InferResult<typeof allAlbums>,
  visibility: Visibility,
): Album[] {
  const ids = rows.map((album) => album.id);
  // One query gets the artists for all rows, and `groups` deals them out by album, in the order of
  // their rank. An artist that the visibility hides is missing here, while the album itself stays.
  const artistsOf = database.groups(
    query
      .selectFrom('albumArtist')
      .innerJoin('artist', 'id', 'artistId')
      .select(['albumId as ownerId', 'id', 'publicId', 'name', 'imageKey', 'proposal'])
      .where('albumId', 'in', ids)
      .where('proposal', 'in', visibleStates(visibility))
      .orderBy('rank'),
  );
  const pictured = withPicture(origin);
  return rows.map((album) => ({ ...pictured(album), artists: artistsOf(album.id).map(pictured) }));
}

function selectAlbums(userId: string, list: Omit<AlbumList, 'page' | 'pageSize'>) {
  const { name, fromArtistIds, sortBy, sortOrder } = list;
  let albums = allAlbums.where('proposal', 'in', visibleStates(list));
  // An album of at least one of these artists qualifies. As a subquery, it lists an album that two
  // of them share only once, where a join would give two rows.
  if (fromArtistIds) albums = albums.where('id', 'in', selectAlbumIdsOf(fromArtistIds.split(',')));
  if (name) {
    albums = albums.where(({ ref, selectFrom }) =>
      hasWords(
        name,
        (word) => contains(ref('name'), word),
        selectFrom('albumArtist').select('artistId').whereRef('albumId', '=', 'album.id'),
      ),
    );
  }

  if (sortBy === 'personalized') {
    // False sorts before true, so albums with a rank come first. Only the presence of a rank
    // counts, not its height; within both groups the release date decides.
    albums = albums
      .orderBy((eb) => {
        const artists = eb.selectFrom('albumArtist').select('artistId').whereRef('albumId', '=', 'album.id');
        return eb(stanRank(userId, artists), 'is', null);
      })
      .orderBy('releaseDate', 'desc');
  }
  if (sortBy === 'releaseDate') albums = albums.orderBy('releaseDate', sortOrder);
  // Without a chosen order, names that begin with the search text go ahead of those that merely
  // contain it: for "Moon", "Moonrise" comes before "Blue Moon".
  if (name && !sortBy) albums = albums.orderBy(({ ref }) => beginsWith(ref('name'), name), 'desc');
  // Settles ties in each of the orders above. Without the id, albums of the same name could change
  // places between two pages. The name follows `sortOrder` too, so with dates descending, the
  // names of one day also run backwards.
  return albums.orderBy(({ ref }) => folded(ref('name')), sortOrder).orderBy('id');
}
