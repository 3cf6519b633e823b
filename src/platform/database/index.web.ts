// oxlint-disable unicorn/require-post-message-target-origin -- a broadcast channel has no target origin
import type { SQLiteDatabase } from 'expo-sqlite';
import { importSqlite } from './importSqlite.web';
import type { DatabaseFile, SqlParams } from './types';

type Method = 'execAsync' | 'runAsync' | 'getAllAsync' | 'getFirstAsync' | 'isInTransactionAsync';
type Call = { method: Method; sql: string; params: SqlParams };
type Message = { id: string; call?: Call; result?: unknown; error?: string };

const OPEN_PAUSE_MS = 100;
const FIRST_OPENING = { attempts: 50, timeoutMs: 15_000 };
/** Whoever asks goes on to the service after a failure, and shouldn't wait out the whole first opening every time. */
const OPENING_AFTER_REFUSAL = { ...FIRST_OPENING, attempts: 1 };
const OPENING_AFTER_SILENCE = { attempts: 1, timeoutMs: 500 };

let patience = FIRST_OPENING;

/**
 * The browser lets one tab open the file. The first to need it owns it until it closes and runs the statements of the
 * other tabs too; all take turns, task by task. When the owner goes, the tab whose turn comes next takes over.
 */
export async function openDatabaseFile(name: string): Promise<DatabaseFile> {
  // Fails at once in a browser that grants no files.
  await navigator.storage.getDirectory();
  // The import starts the worker and fetches SQLite. Every tab does it now: it may have to take over while offline.
  const { openDatabaseAsync } = await importSqlite();
  const ownerLock = `${name}:owner`;
  const channel = new BroadcastChannel(name);
  let own: SQLiteDatabase | undefined;

  channel.addEventListener('message', ({ data: { id, call } }: MessageEvent<Message>) => {
    if (!own || !call) return;
    run(own, call)
      .then((result) => channel.postMessage({ id, result }))
      .catch((error: Error) => channel.postMessage({ id, error: error.message }));
  });

  const ownIfFree = () =>
    new Promise<void>((resolve, reject) => {
      const hold = async (lock: Lock | null) => {
        if (!lock) return resolve();
        const database = await whenReleased(() => openDatabaseAsync(name));
        // Every page is a call into the browser's file system, a slow one in a private window. Counts for a new file.
        await database.execAsync('PRAGMA page_size = 65536');
        own = database;
        resolve();
        await new Promise(() => {});
      };
      navigator.locks.request(ownerLock, { ifAvailable: true }, hold).catch(reject);
    });

  function askOwner(call: Call) {
    const id = crypto.randomUUID();
    const waiting = new AbortController();
    const { signal } = waiting;
    return new Promise((resolve, reject) => {
      const takeAnswer = ({ data }: MessageEvent<Message>) => {
        if (data.id !== id) return;
        if (data.error === undefined) resolve(data.result);
        else reject(new Error(data.error));
      };
      channel.addEventListener('message', takeAnswer, { signal });
      // Granted only when the owner has gone, and its open transaction with it.
      const giveUp = () => reject(new Error('The tab that held the database was closed'));
      navigator.locks.request(ownerLock, { signal }, () => {}).then(giveUp, () => {});
      channel.postMessage({ id, call });
    }).finally(() => waiting.abort());
  }

  function send<Result>(method: Method, sql = '', params: SqlParams = {}) {
    const call = { method, sql, params };
    return (own ? run(own, call) : askOwner(call)) as Promise<Result>;
  }

  async function beginTurn() {
    // The owner changes only here, between tasks: no transaction goes on over another connection.
    if (!own) await ownIfFree();
    // A tab that closed in the middle of its turn leaves its transaction open.
    if (await send<boolean>('isInTransactionAsync')) await send('execAsync', 'ROLLBACK');
  }

  const file: DatabaseFile = {
    execAsync: (sql) => send('execAsync', sql),
    runAsync: (sql, params) => send('runAsync', sql, params),
    getAllAsync: (sql, params) => send('getAllAsync', sql, params),
    getFirstAsync: (sql, params) => send('getFirstAsync', sql, params),
    exclusively: async (task) =>
      navigator.locks.request(`${name}:turn`, async () => {
        // Once more if the owner closed just now.
        await beginTurn().catch(beginTurn);
        return task();
      }),
  };

  try {
    await file.exclusively(async () => {});
    return file;
  } catch (error) {
    channel.close();
    throw error;
  }
}

async function run(database: SQLiteDatabase, { method, sql, params }: Call): Promise<unknown> {
  if (method === 'isInTransactionAsync') return database.isInTransactionAsync();
  if (method === 'execAsync') return database.execAsync(sql);
  // What `runAsync` gives holds an iterator, which can't be sent to another tab.
  if (method === 'runAsync') return database.runAsync(sql, params).then(() => undefined);
  return method === 'getAllAsync' ? database.getAllAsync(sql, params) : database.getFirstAsync(sql, params);
}

/** A page that has just gone gives up its lock a moment before its worker gives up the file. */
async function whenReleased(open: () => Promise<SQLiteDatabase>): Promise<SQLiteDatabase> {
  const { attempts, timeoutMs } = patience;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const silence = new Error('The database did not open in time');
  // The library waits for ever for a worker that doesn't answer.
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(silence), timeoutMs);
  });
  try {
    for (let attempt = 1; ; attempt++) {
      const opening = open();
      const database = await Promise.race([attempt < attempts ? opening.catch(() => undefined) : opening, timeout]);
      if (database) return database;
      await new Promise((resolve) => setTimeout(resolve, OPEN_PAUSE_MS));
    }
  } catch (error) {
    patience = error === silence ? OPENING_AFTER_SILENCE : OPENING_AFTER_REFUSAL;
    throw error;
  } finally {
    clearTimeout(timer);
  }
}
