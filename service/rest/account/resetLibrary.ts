import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { emptyCollection } from '../collection/changeCollection';

/** Removes all of a collector's cards and binders. Goals stay, and begin again at nothing. */
export function resetLibrary(database: Database, userId: string): void {
  database.run(query.deleteFrom('binder').where('userId', '=', userId));
  emptyCollection(database, userId);
}
