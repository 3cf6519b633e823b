import { type Expression, type SelectQueryBuilder, sql } from 'kysely';
import { query } from '../../database/query';
import type { Tables } from '../../database/tables';

/** Ids as they stand, or a statement that selects them. */
type Ids = readonly string[] | SelectQueryBuilder<Tables, keyof Tables, { id: string }>;

// The ids of the cards that belong to any of these records, for `where('id', 'in', …)`.
export const cardsOfArtists = (ids: Ids) =>
  query.selectFrom('photocardArtist').select('photocardId').where('artistId', 'in', ids);
export const cardsOfMembers = (ids: Ids) =>
  query.selectFrom('photocardMember').select('photocardId').where('memberId', 'in', ids);
export const cardsOfAlbums = (ids: Ids) =>
  query.selectFrom('photocardAlbum').select('photocardId').where('albumId', 'in', ids);

/** When the newest album of a card came out; null for a card without one. */
export const latestReleaseOf = (photocardId: Expression<string>) =>
  sql<string | null>`(
    select max(album.releaseDate) from photocardAlbum as link join album on album.id = link.albumId
    where link.photocardId = ${photocardId}
  )`;
