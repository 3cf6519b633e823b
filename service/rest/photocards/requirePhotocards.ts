import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { ServiceError } from '../../http/ServiceError';

/** Refuses a request that names a card which the catalogue has never had. */
export function requirePhotocards(database: Database, ids: readonly string[]): void {
  const known = database.all(query.selectFrom('photocard').select('id').where('id', 'in', ids));
  if (known.length < new Set(ids).size) throw new ServiceError(422, 'Unknown photocard');
}
