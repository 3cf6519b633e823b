/*
 * Checks that opening the offline database brings old and new files to the same schema, and what
 * happens when that fails. `createFileAt` builds a file as it stood at an earlier version, the
 * code under test migrates it, and `readVersion` and `readLayout` show the outcome. The first test
 * is the one that uses the shared connection; the others pass an opener or a database of their
 * own.
 */
import * as platform from '@/platform/database';
import { getOfflineMigrationStatements } from './migrations';
import { initializeOfflineDatabase, type OfflineDatabase, openOfflineDatabase } from './offlineDatabase';

async function createFileAt(version: number): Promise<OfflineDatabase> {
  const database = await platform.openDatabaseFile('test.db');
  // The migration statements don't set the version themselves, so it is written here; otherwise
  // the file would count as new.
  await database.execAsync(
    [...getOfflineMigrationStatements(0, version), `PRAGMA user_version = ${version}`].join(';'),
  );
  return database;
}

const readVersion = async (database: OfflineDatabase) =>
  (await database.getFirstAsync<{ user_version: number }>('PRAGMA user_version'))?.user_version;
/**
 * Sorted by name, so that two files compare equal whatever the order in which their tables were
 * made.
 */
const readLayout = (database: OfflineDatabase) =>
  database.getAllAsync<{ name: string }>('SELECT name, sql FROM sqlite_schema ORDER BY name');

afterEach(() => jest.restoreAllMocks());

test('a failed opening is tried again, and callers share the one that succeeds', async () => {
  const open = jest.spyOn(platform, 'openDatabaseFile').mockRejectedValueOnce(new Error('No room'));
  await expect(openOfflineDatabase()).rejects.toThrow('No room');

  const [first, second] = await Promise.all([openOfflineDatabase(), openOfflineDatabase()]);
  expect(second).toBe(first);
  // Two openings for three calls: the failed one and the one that both later callers share.
  expect(open.mock.calls).toEqual([['vellumtrove-offline.db'], ['vellumtrove-offline.db']]);
  expect(await readVersion(first)).toBe(13);
});

// Version 5 has no step of its own and stands for files that fall in the gap between 2 and 7.
test.each([1, 2, 5, 8, 10, 12])('a file of version %i ends with the layout of a new one', async (version) => {
  const migrated = await openOfflineDatabase(() => createFileAt(version));
  const created = await openOfflineDatabase(platform.openDatabaseFile);
  expect(await readLayout(migrated)).toEqual(await readLayout(created));
  expect(await readVersion(migrated)).toBe(13);
});

test('stored binders keep their pages and slots when these get their user; strays are dropped', async () => {
  const database = await createFileAt(10);
  // The page "stray" names a binder that isn't stored, and the second slot a page that isn't, so
  // the joins of step 11 find no user for them.
  await database.execAsync(`
    INSERT INTO offline_binders VALUES ('binder', 'mina', '{}', 1);
    INSERT INTO offline_binder_pages VALUES ('page', 'binder', 0, '{}', 1), ('stray', 'lost', 0, '{}', 1);
    INSERT INTO offline_binder_slots VALUES ('page', 3, 'binder', 'card', '{}', 1), ('lost', 0, 'binder', 'x', '{}', 1);
  `);
  await initializeOfflineDatabase(database);

  expect(await database.getAllAsync('SELECT page_id, user_id FROM offline_binder_pages')).toEqual([
    { page_id: 'page', user_id: 'mina' },
  ]);
  expect(await database.getAllAsync('SELECT slot_index, photocard_id, user_id FROM offline_binder_slots')).toEqual([
    { slot_index: 3, photocard_id: 'card', user_id: 'mina' },
  ]);
});

test('a migration that fails midway leaves the file as it was, and can be repeated', async () => {
  const database = await createFileAt(9);
  // Takes the name that step 11 needs for its third rename. By then step 10 has run, two indexes
  // are gone and two tables are renamed, all of which the rollback must bring back.
  await database.execAsync('CREATE TABLE offline_binder_slots_v10 (obstacle)');
  const layout = await readLayout(database);

  await expect(initializeOfflineDatabase(database)).rejects.toThrow('offline_binder_slots_v10');
  expect([await readVersion(database), await readLayout(database)]).toEqual([9, layout]);

  await database.execAsync('DROP TABLE offline_binder_slots_v10');
  await initializeOfflineDatabase(database);
  expect(await readVersion(database)).toBe(13);
});

test('a file of a later version is left alone', async () => {
  const database = await platform.openDatabaseFile('test.db');
  await database.execAsync('PRAGMA user_version = 14');
  await initializeOfflineDatabase(database);
  // The empty layout proves that no step ran.
  expect([await readVersion(database), await readLayout(database)]).toEqual([14, []]);
});

test('only a range of known versions has statements', () => {
  // From 0 come the statements of all steps, from 12 the single one of step 13. These counts
  // change when a step is added.
  expect([0, 12, 13].map((from) => getOfflineMigrationStatements(from).length)).toEqual([38, 1, 0]);
  expect(() => getOfflineMigrationStatements(5, 4)).toThrow('Invalid offline migration range: 5 -> 4');
  expect(() => getOfflineMigrationStatements(0, 14)).toThrow('Unknown offline schema version: 14');
});
