/*
 * Builds the stans feed: a page of the reader's favourite artists, with a module of recent albums
 * and cards for each. The paging counts artists, not albums or cards, and the modules keep the
 * order of the artists' rank. Each module runs its own queries, so the work grows with the page
 * size.
 */
import type { CatalogueLink } from '@/domain/records/catalogue';
import type { StansFeedModule, StansFeedPage } from '@/domain/records/feed';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { withPicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { selectAlbumIdsOf } from '../catalogue/albums/listAlbums';
import { countCardsOfArtist } from '../catalogue/cardCounts';
import { cardsOfArtists } from '../photocards/cardsOf';

const SHOWN_ALBUMS = 6;
const SHOWN_CARDS = 8;

type Paging = { page: number; pageSize: number };

/** One module for each favourite artist, the dearest first. */
export function readStansFeed(database: Database, reader: Reader, paging: Paging): StansFeedPage {
  const page = database.page(
    query
      .selectFrom('stan')
      .innerJoin('artist', 'id', 'artistId')
      .select(['id', 'publicId', 'name', 'imageKey'])
      .where('userId', '=', reader.userId)
      .where('proposal', '=', 'approved')
      .orderBy('rank'),
    paging,
  );
  const artists = page.data.map(withPicture(reader.origin));
  return { ...page, data: artists.map((artist) => readModule(database, reader, artist)) };
}

/**
 * The limits apply to this one artist, so an artist with many cards takes no room from another.
 */
function readModule(database: Database, { origin }: Reader, artist: CatalogueLink): StansFeedModule {
  const albums = query
    .selectFrom('album')
    .select(['id', 'publicId', 'name', 'imageKey'])
    .where('id', 'in', selectAlbumIdsOf([artist.id]))
    .where('proposal', '=', 'approved')
    .orderBy('releaseDate', 'desc')
    .limit(SHOWN_ALBUMS);
  const photocards = query
    .selectFrom('photocard')
    .select(['id', 'createdAt', 'imageKey'])
    .where('id', 'in', cardsOfArtists([artist.id]))
    .where('proposal', '=', 'approved')
    .orderBy('createdAt', 'desc')
    .limit(SHOWN_CARDS);
  // The total is counted apart from the list, which ends at eight cards and so can't tell how many
  // there are.
  return {
    id: artist.id,
    data: {
      artist,
      albums: database.all(albums).map(withPicture(origin)),
      photocards: database.all(photocards).map(withPicture(origin)),
      photocardsTotal: countCardsOfArtist(database, artist.id),
    },
  };
}
