import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { notFound } from '../../http/ServiceError';

/** The id of the collector whom a path names. */
export function requireUserId(database: Database, idOrUsername: string): string {
  const user = database.get(
    query
      .selectFrom('user')
      .select('id')
      .where((eb) => eb('id', '=', idOrUsername).or('username', '=', idOrUsername.toLowerCase())),
  );
  if (!user) throw notFound('Profile');
  return user.id;
}
