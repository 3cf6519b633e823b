import { type OfflineDatabase, openOfflineDatabase } from '@/core/database/offlineDatabase';
import {
  runSerializedSqlite,
  runSerializedSqliteTransaction,
  type SqliteTransaction,
} from '@/core/database/serialQueue';
import {
  type CollectionSyncFilters,
  collectionSyncViewKey,
  normalizeCollectionSyncFilters,
} from '@/domain/collection/filters';
import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import type { CollectionSyncBatch, CollectionSyncEntry } from '@/domain/records/collection';
import { findSource, readDerivedView } from './derivedView';
import { areStatusViewsCurrent, type LocalStatusQuantities, readQuantities, writeQuantity } from './quantities';
import { CREATE_TABLES, TABLE_NAMES } from './tables';
import {
  type CollectionSyncProgress,
  type CollectionSyncView,
  getStatusViewKey,
  progressFromRow,
  readStoredView,
  readViewRow,
  type SqlReader,
  type StoredEntry,
} from './views';
import { writeBatch } from './writeBatch';

export type CollectionSyncStoreOptions = {
  /** The app's shared connection unless given. */
  db?: OfflineDatabase;
  now?: () => number;
};

/**
 * The collections on the device, as the service has delivered them: one view for each account and set of filters.
 * Every operation opens the database if need be. Stores over one connection share their tables, but not what they
 * remember of dirty statuses.
 */
export class CollectionSyncStore {
  private readonly configuredDb: OfflineDatabase | undefined;
  private readonly now: () => number;
  private initialization: Promise<OfflineDatabase> | undefined;
  /** By account, the statuses whose view hasn't been completed since the collection last changed. */
  private readonly dirtyStatuses = new Map<string, Set<CardStatus>>();
  /** Counts `markDirty`. Work notes it at its start and compares at its end, so that a marking meanwhile always wins. */
  private readonly dirtyRevisions = new Map<string, number>();

  constructor({ db, now = () => Date.now() }: CollectionSyncStoreOptions = {}) {
    this.configuredDb = db;
    this.now = now;
  }

  /** Creates the tables where they are missing. After a failure the next call tries again. */
  async initialize(): Promise<void> {
    await this.getDatabase();
  }

  /** The view, or as much of it as is stored. `getSource` tells from what it is read. */
  read(accountId: string, filters: CollectionSyncFilters): Promise<CollectionSyncView | undefined> {
    return this.readSqlite(async (reader) => {
      const isStored = (await findSource(reader, accountId, filters)) === filters;
      return isStored
        ? readStoredView(reader, accountId, collectionSyncViewKey(filters))
        : readDerivedView(reader, accountId, normalizeCollectionSyncFilters(filters));
    });
  }

  /** The view to keep in step with the service: for a filtered one that of its status, once all of that is stored. */
  getSource(accountId: string, filters: CollectionSyncFilters): Promise<CollectionSyncFilters> {
    return this.readSqlite((reader) => findSource(reader, accountId, filters));
  }

  /** The stored cards of a status, the latest first. */
  async readAll(accountId: string, status: CardStatus): Promise<CollectionSyncEntry[]> {
    return (await this.read(accountId, { status }))?.entries ?? [];
  }

  async readProgress(accountId: string, filters: CollectionSyncFilters): Promise<CollectionSyncProgress | undefined> {
    const row = await this.readSqlite((reader) => readViewRow(reader, accountId, collectionSyncViewKey(filters)));
    return row && progressFromRow(row);
  }

  /** The card's entry; of several, the one whose status comes first in the alphabet. */
  async getPhotocard(accountId: string, photocardId: string): Promise<StoredEntry | undefined> {
    const [source] = await this.readSqlite((reader) =>
      reader.getAllAsync<{ payload_json: string }>(
        `SELECT payload_json FROM collection_sync_sources
         WHERE account_id = $accountId AND photocard_id = $photocardId ORDER BY status LIMIT 1`,
        { $accountId: accountId, $photocardId: photocardId },
      ),
    );
    return source && JSON.parse(source.payload_json);
  }

  /**
   * Stores a batch, whole or not at all. Given the request that it answers, it is stored only while the view still
   * stands at that request's cursor: another browser tab may have moved it on. Answers whether it was stored.
   */
  async apply(
    accountId: string,
    filters: CollectionSyncFilters,
    batch: CollectionSyncBatch,
    request?: { cursor?: string },
  ): Promise<boolean> {
    const viewKey = collectionSyncViewKey(filters);
    const dirtyRevision = this.getDirtyRevision(accountId);
    const wasStored = await this.writeSqlite(async (transaction) => {
      const row = await readViewRow(transaction, accountId, viewKey);
      if (request && request.cursor !== (row && progressFromRow(row).cursor)) return false;
      const normalized = normalizeCollectionSyncFilters(filters);
      await writeBatch(transaction, { accountId, filters: normalized, row, batch, now: this.now() });
      return true;
    });

    const { status } = filters;
    const completesStatus = viewKey === getStatusViewKey(status) && !batch.hasMore && !batch.hasNextPage;
    if (wasStored && status && completesStatus && dirtyRevision === this.getDirtyRevision(accountId)) {
      this.dirtyStatuses.get(accountId)?.delete(status);
      // A row that stays behind only sends status reads to the service.
      this.clearPersistedDirtyStatus(accountId, status, dirtyRevision).catch(() => {});
    }
    return wasStored;
  }

  /** Withholds local quantities, also after a restart, until each status view has been completed again. */
  markDirty(accountId: string): void {
    const revision = this.getDirtyRevision(accountId) + 1;
    this.dirtyRevisions.set(accountId, revision);
    this.dirtyStatuses.set(accountId, new Set(ALL_CARD_STATUSES));
    // For this run of the app, what is remembered above is enough.
    this.persistDirtyStatuses(accountId, revision).catch(() => {});
  }

  /** The quantities of all these cards, or the empty record when the device can't be sure: then ask the service. */
  async readStatusQuantities(accountId: string, photocardIds: readonly string[]): Promise<LocalStatusQuantities> {
    if (photocardIds.length === 0 || this.dirtyStatuses.get(accountId)?.size) return {};
    const revision = this.getDirtyRevision(accountId);
    const quantities = await this.readSqlite(async (reader) => {
      const dirtyRows = await reader.getAllAsync(
        'SELECT 1 FROM collection_sync_dirty_accounts WHERE account_id = $accountId',
        { $accountId: accountId },
      );
      if (dirtyRows.length > 0 || !(await areStatusViewsCurrent(reader, accountId))) return {};
      return readQuantities(reader, accountId, [...new Set(photocardIds)]);
    });
    return revision === this.getDirtyRevision(accountId) ? quantities : {};
  }

  /**
   * Writes a quantity into every view that holds the card under this status; 0 takes it out of them. Answers false
   * when none does: only the service knows where a new card belongs.
   */
  applyQuantity(accountId: string, photocardId: string, status: CardStatus, quantity: number): Promise<boolean> {
    const change = { accountId, photocardId, status, quantity: Math.max(0, Math.floor(quantity)), now: this.now() };
    return this.writeSqlite((transaction) => writeQuantity(transaction, change));
  }

  /**
   * Deletes all that is stored for the account. To do it within a transaction of your own, `initialize` the store
   * before that begins; the account then stays dirty, since the transaction may yet fail.
   */
  async clearAccount(accountId: string, transaction?: SqliteTransaction): Promise<void> {
    const deleteRows = async (handle: SqliteTransaction) => {
      for (const table of TABLE_NAMES) {
        await handle.runAsync(`DELETE FROM ${table} WHERE account_id = $accountId`, { $accountId: accountId });
      }
    };
    if (transaction) return deleteRows(transaction);
    await this.writeSqlite(deleteRows);
    this.dirtyStatuses.delete(accountId);
    this.dirtyRevisions.delete(accountId);
  }

  private persistDirtyStatuses(accountId: string, revision: number): Promise<void> {
    return this.writeSqlite(async (transaction) => {
      if (revision !== this.getDirtyRevision(accountId)) return;
      const statuses = [...(this.dirtyStatuses.get(accountId) ?? [])];
      await transaction.runAsync(
        `INSERT OR REPLACE INTO collection_sync_dirty_accounts (account_id, status, updated_at)
         SELECT $accountId, value, $updatedAt FROM json_each($statuses)`,
        { $accountId: accountId, $updatedAt: this.now(), $statuses: JSON.stringify(statuses) },
      );
    });
  }

  private clearPersistedDirtyStatus(accountId: string, status: CardStatus, revision: number): Promise<void> {
    return this.writeSqlite(async (transaction) => {
      if (revision !== this.getDirtyRevision(accountId)) return;
      await transaction.runAsync(
        'DELETE FROM collection_sync_dirty_accounts WHERE account_id = $accountId AND status = $status',
        { $accountId: accountId, $status: status },
      );
    });
  }

  private getDirtyRevision(accountId: string): number {
    return this.dirtyRevisions.get(accountId) ?? 0;
  }

  private async readSqlite<Result>(read: (reader: SqlReader) => Promise<Result>): Promise<Result> {
    const database = await this.getDatabase();
    return runSerializedSqlite(database, () => read(database));
  }

  private async writeSqlite<Result>(write: (transaction: SqliteTransaction) => Promise<Result>): Promise<Result> {
    return runSerializedSqliteTransaction(await this.getDatabase(), write);
  }

  private getDatabase(): Promise<OfflineDatabase> {
    this.initialization ??= this.createTables().catch((error: unknown) => {
      this.initialization = undefined;
      throw error;
    });
    return this.initialization;
  }

  private async createTables(): Promise<OfflineDatabase> {
    const database = this.configuredDb ?? (await openOfflineDatabase());
    await runSerializedSqliteTransaction(database, (transaction) => transaction.execAsync(CREATE_TABLES));
    return database;
  }
}
