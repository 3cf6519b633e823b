import type { DatabaseFile, SqlConnection } from '@/platform/database/types';

/** What the work of a transaction uses in place of the connection. Valid only while that work runs. */
export type SqliteTransaction = Pick<SqlConnection, 'execAsync' | 'getAllAsync' | 'runAsync'>;

/** For each handle, a promise that resolves once its last task has settled, well or badly. */
const queueTails = new WeakMap<object, Promise<void>>();

const ignore = () => {};

function enqueue<Result>(handle: object, task: () => Promise<Result>): Promise<Result> {
  const outcome = (queueTails.get(handle) ?? Promise.resolve()).then(task);
  queueTails.set(handle, outcome.then(ignore, ignore));
  return outcome;
}

/**
 * Runs the task once all that were queued before it have settled, while nobody else uses the file. Every statement on
 * the database goes through here. A task that queues another one and waits for it never ends.
 */
export function runSerializedSqlite<Result>(database: DatabaseFile, task: () => Promise<Result>): Promise<Result> {
  return enqueue(database, () => database.exclusively(task));
}

/** Queues the work as one transaction. It must send its statements through the handle that it is given. */
export function runSerializedSqliteTransaction<Result>(
  database: DatabaseFile,
  work: (transaction: SqliteTransaction) => Promise<Result>,
): Promise<Result> {
  return runSerializedSqlite(database, async () => {
    const transaction: SqliteTransaction = {
      execAsync: (sql) => enqueue(transaction, () => database.execAsync(sql)),
      getAllAsync: (sql, params) => enqueue(transaction, () => database.getAllAsync(sql, params)),
      runAsync: (sql, params) => enqueue(transaction, () => database.runAsync(sql, params)),
    };
    await transaction.execAsync('BEGIN');
    try {
      const result = await work(transaction);
      await transaction.execAsync('COMMIT');
      return result;
    } catch (error) {
      // On a full disk SQLite has rolled back by itself and refuses to do it again, which would hide the cause.
      await transaction.execAsync('ROLLBACK').catch(ignore);
      throw error;
    }
  });
}
