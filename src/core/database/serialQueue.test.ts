/*
 * Checks that tasks on one connection run one after another, whether a transaction succeeds or
 * fails. Reads go through the same queue as the writes, so each test can ask for one while a
 * transaction is under way.
 */
import { openDatabaseFile } from '@/platform/database';
import { runSerializedSqlite, runSerializedSqliteTransaction } from './serialQueue';

async function setUp() {
  const database = await openDatabaseFile('test.db');
  await database.execAsync('CREATE TABLE notes (text UNIQUE)');
  const readNotes = () => runSerializedSqlite(database, () => database.getAllAsync('SELECT text FROM notes'));
  return { database, readNotes };
}

test('a read that is asked for during a transaction sees all of it', async () => {
  const { database, readNotes } = await setUp();
  const written = runSerializedSqliteTransaction(database, async (transaction) => {
    await transaction.runAsync("INSERT INTO notes VALUES ('a')");
    // Keeps the transaction open between its two inserts; a read that didn't wait would find just
    // "a".
    await new Promise((resolve) => setTimeout(resolve, 5));
    await transaction.runAsync("INSERT INTO notes VALUES ('b')");
    return 'done';
  });
  expect(await Promise.all([written, readNotes()])).toEqual(['done', [{ text: 'a' }, { text: 'b' }]]);
});

test.each([
  ['that is still open', 'INSERT'],
  ['that SQLite has ended itself', 'INSERT OR ROLLBACK'],
])('a failed transaction %s stores nothing, names its cause and lets the queue go on', async (_, insert) => {
  const { database, readNotes } = await setUp();
  const written = runSerializedSqliteTransaction(database, async (transaction) => {
    await transaction.runAsync("INSERT INTO notes VALUES ('a')");
    await transaction.runAsync(`${insert} INTO notes VALUES ('a')`);
  });
  // Asked for before the failure is awaited, so it waits behind the failing transaction.
  const notes = readNotes();
  await expect(written).rejects.toThrow('UNIQUE');
  expect(await notes).toEqual([]);
});
