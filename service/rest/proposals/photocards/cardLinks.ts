/*
 * Reads and writes the five lists of links that a card has, each in a join table of its own. A
 * single description of these tables drives reading, writing and the test for changes, so the
 * three can't disagree about which lists exist. In a change, a missing list means "leave as it is"
 * and an empty one means "remove all".
 */
import type { PhotocardChangePayload } from '@/domain/records/proposals';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';

const linkTables = [
  { field: 'artistIds', table: 'photocardArtist', column: 'artistId', target: 'artist' },
  { field: 'memberIds', table: 'photocardMember', column: 'memberId', target: 'member' },
  { field: 'albumIds', table: 'photocardAlbum', column: 'albumId', target: 'album' },
  { field: 'versionIds', table: 'photocardVersion', column: 'albumVersionId', target: 'albumVersion' },
  { field: 'pobIds', table: 'photocardPob', column: 'pobId', target: 'pob' },
] as const;

type CardLinks = Record<(typeof linkTables)[number]['field'], string[]>;

/**
 * An empty list is truthy, so clearing a list counts as changing the links too.
 */
export const changesLinks = (change: PhotocardChangePayload) => linkTables.some(({ field }) => change[field]);

/** A card's links as they are, or as `change` would leave them. */
export function readCardLinks(database: Database, photocardId: string, change: PhotocardChangePayload = {}): CardLinks {
  const lists = linkTables.map(({ field, table, column }) => {
    const stored = query.selectFrom(table).select(column).where('photocardId', '=', photocardId);
    // The stored ids are queried only where the change has no list. An empty list is kept as it is
    // and doesn't fall back to the stored one.
    return [field, change[field] ?? database.column(stored)];
  });
  return Object.fromEntries(lists) as CardLinks;
}

/** Replaces the lists that `change` has. A version that its album has dropped since is left out. */
export function writeCardLinks(database: Database, photocardId: string, change: PhotocardChangePayload): void {
  for (const { field, table, column, target } of linkTables) {
    const ids = change[field];
    if (!ids) continue;
    database.run(query.deleteFrom(table).where('photocardId', '=', photocardId));
    // Going through the target table passes over ids without a row there, and a repeated id is
    // inserted just once. With an empty list, the delete above is all that happens.
    for (const id of database.column(query.selectFrom(target).select('id').where('id', 'in', ids))) {
      database.run(query.insertInto(table).values({ photocardId, [column]: id }));
    }
  }
}
