import { openDatabaseFile } from '@/platform/database';
import type { DatabaseFile } from '@/platform/database/types';
import { getOfflineMigrationStatements, OFFLINE_SCHEMA_VERSION } from './migrations';
import { runSerializedSqlite } from './serialQueue';

/** The connection to the device's database. Its statements belong in a task of `serialQueue.ts`. */
export type OfflineDatabase = DatabaseFile;

type Opener = (fileName: string) => Promise<OfflineDatabase>;

const FILE_NAME = 'vellumtrove-offline.db';

let sharedOpening: Promise<OfflineDatabase> | undefined;

/**
 * The app's one connection, its schema up to date. The first call loads the database engine; after a failure the next
 * call tries again. With an opener it prepares that opener's database instead, and shares nothing.
 */
export function openOfflineDatabase(opener?: Opener): Promise<OfflineDatabase> {
  if (opener) return openWith(opener);
  sharedOpening ??= openWith(openDatabaseFile).catch((error: unknown) => {
    sharedOpening = undefined;
    throw error;
  });
  return sharedOpening;
}

async function openWith(opener: Opener): Promise<OfflineDatabase> {
  const database = await opener(FILE_NAME);
  await initializeOfflineDatabase(database);
  return database;
}

/** Migrates all the way or not at all. A file that a later version of the app has written is left as it is. */
export function initializeOfflineDatabase(database: OfflineDatabase): Promise<void> {
  return runSerializedSqlite(database, async () => {
    const row = await database.getFirstAsync<{ user_version: number | null }>('PRAGMA user_version');
    const version = row?.user_version ?? 0;
    if (version >= OFFLINE_SCHEMA_VERSION) return;

    const statements = getOfflineMigrationStatements(version);
    try {
      await database.execAsync('BEGIN');
      await database.execAsync(statements.join(';\n'));
      await database.execAsync(`PRAGMA user_version = ${OFFLINE_SCHEMA_VERSION}`);
      await database.execAsync('COMMIT');
    } catch (error) {
      await database.execAsync('ROLLBACK').catch(() => {});
      throw error;
    }
  });
}
