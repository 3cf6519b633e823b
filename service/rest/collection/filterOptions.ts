/*
 * Builds the choices by which a collection can be filtered, with the number of cards behind each.
 * The link table of the chosen kind is narrowed to the cards held within the scope and counted,
 * and the counts are then joined to names and pictures. One query shape serves artists, albums and
 * members, because `kinds` brings their tables to common column names.
 */
import { sql } from 'kysely';
import type { CollectionSyncFilters } from '@/domain/collection/filters';
import type { CollectionFilterOptions, FilterOption } from '@/domain/records/collection';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { describePicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { selectHoldings } from './holdings';

type Kind = keyof CollectionFilterOptions;

/** Whose cards are looked at, and which of them. */
type Scope = { userId: string } & Pick<CollectionSyncFilters, 'status' | 'artistIds'>;

/**
 * `links` ties cards to the things of a kind, and `artists` ties those things to their artists. An
 * artist needs no such tie, hence undefined.
 */
const kinds = {
  artists: {
    table: 'artist',
    links: query.selectFrom('photocardArtist').select(['photocardId', 'artistId as linkedId']),
    artists: undefined,
  },
  albums: {
    table: 'album',
    links: query.selectFrom('photocardAlbum').select(['photocardId', 'albumId as linkedId']),
    artists: query.selectFrom('albumArtist').select(['albumId as ownerId', 'artistId']),
  },
  members: {
    table: 'member',
    links: query.selectFrom('photocardMember').select(['photocardId', 'memberId as linkedId']),
    artists: query.selectFrom('artistMember').select(['memberId as ownerId', 'artistId']),
  },
} as const;

/** The artists, albums or members of the cards in a collection, by name, each with the number of those cards. */
export function listFilterOptions(database: Database, { origin }: Reader, kind: Kind, scope: Scope): FilterOption[] {
  const { table, links, artists } = kinds[kind];
  // A card linked to two artists counts for both. One held as `have` and as `trading` still counts
  // once when the scope has no status, since `in` only asks whether the card is among the
  // holdings.
  const counts = query
    .selectFrom(links.as('link'))
    .select(['linkedId', query.fn.countAll<number>().as('count')])
    .where('photocardId', 'in', selectHoldings(scope.userId, scope).select('photocardId'))
    .groupBy('linkedId');
  // The inner join leaves out what has no card in the scope, so an option with a count of 0
  // doesn't occur. The id gives equal names a fixed order.
  const options = database.all(
    query
      .selectFrom(counts.as('counts'))
      .innerJoin(query.selectFrom(table).select(['id', 'name', 'imageKey']).as('option'), 'option.id', 'linkedId')
      .select(['id', 'name', 'imageKey', 'count'])
      .orderBy(sql`name collate nocase`)
      .orderBy('id'),
  );
  // Read once for the whole list instead of once for each option.
  const artistsOf = artists && database.groups<{ ownerId: string; artistId: string }>(artists);
  return options.map(({ imageKey, ...option }) => ({
    ...option,
    image: describePicture(origin, imageKey).image ?? '',
    artistIds: artistsOf?.(option.id).map(({ artistId }) => artistId),
  }));
}

/**
 * The artist filter narrows the artists as well: with one artist chosen, the others that remain
 * are those who share a held card with them.
 */
export const readFilterOptions = (database: Database, reader: Reader, scope: Scope): CollectionFilterOptions => ({
  albums: listFilterOptions(database, reader, 'albums', scope),
  artists: listFilterOptions(database, reader, 'artists', scope),
  members: listFilterOptions(database, reader, 'members', scope),
});
