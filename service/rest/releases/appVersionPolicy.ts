import type { MobileAppVersionPolicy } from '@/domain/records/releases';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';

export function readAppVersionPolicy(database: Database): MobileAppVersionPolicy {
  const minimal = database.get(query.selectFrom('minimalAppVersion').select('version'));
  const patchNote = database.get(
    query.selectFrom('patchNote').select(['version', 'summary', 'content']).orderBy('createdAt', 'desc').limit(1),
  );
  return { minimalVersion: minimal?.version ?? null, patchNote: patchNote ?? null };
}

/** Null lets every version in. */
export function setMinimalVersion(database: Database, version: string | null): void {
  database.run(query.deleteFrom('minimalAppVersion'));
  database.run(query.insertInto('minimalAppVersion').values({ version }));
}
