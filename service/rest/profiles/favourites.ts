import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { ServiceError } from '../../http/ServiceError';
import { updateBadges } from '../badges/userBadges';

const kinds = {
  stan: { column: 'artistId', catalogue: 'artist' },
  bias: { column: 'memberId', catalogue: 'member' },
} as const;

/** The list replaces the stored one; a place in it is the rank. A favourite that stays keeps its date. */
const replaceFavourites =
  (table: keyof typeof kinds) => (database: Database, userId: string, ids: readonly string[]) => {
    const { column, catalogue } = kinds[table];
    const createdAt = new Date().toISOString();
    database.run(query.deleteFrom(table).where('userId', '=', userId).where(column, 'not in', ids));
    [...new Set(ids)].forEach((id, rank) => {
      if (!database.get(query.selectFrom(catalogue).select('id').where('id', '=', id))) {
        throw new ServiceError(422, `${column}s: ${id} is unknown`, { field: `${column}s` });
      }
      database.run(
        query
          .insertInto(table)
          .values({ userId, [column]: id, rank, createdAt })
          .onConflict((conflict) => conflict.doUpdateSet({ rank })),
      );
    });
  };

export function replaceStans(database: Database, userId: string, artistIds: readonly string[]): void {
  replaceFavourites('stan')(database, userId, artistIds);
  // One badge counts the cards of the first favourite.
  updateBadges(database, userId, 'collection');
}

export const replaceBiases = replaceFavourites('bias');
