/*
 * Carries out each change to the offline tables as one serialized transaction and then removes the
 * files that the change has left without a row. The public methods choose what to write; `write`
 * opens the transaction and supplies the time, and `writeAndDeleteFiles` adds the cleanup once the
 * transaction is over. `saveBinderCheckpoint` gives the generation that turns a scope key into the
 * checkpoint key which later calls take. The collection store is initialized before any read or
 * write.
 */
import type { OfflineDatabase } from '@/core/database/offlineDatabase';
import { runSerializedSqliteTransaction, type SqliteTransaction } from '@/core/database/serialQueue';
import type { Binder } from '@/domain/records/binders';
import { CollectionSyncStore } from '@/features/sync/store/CollectionSyncStore';
import type { SqlReader } from '@/features/sync/store/views';
import type { GetFileSize } from '../images/fileSizes';
import type { OfflineImageRequest } from '../images/imageRequests';
import { PAUSED_MESSAGE } from '../preparation/errors';
import { getAvailability, getHdAvailability, readImagePhotocards } from './availability';
import {
  type CheckpointImage,
  type CheckpointKey,
  type CheckpointPlan,
  deleteScope,
  markLatestCheckpointStatus,
  readLatestCheckpoint,
  writeBinders,
  writeImages,
  writePlan,
  writeReady,
} from './checkpoints';
import { ImageDeletionQueue, queueUnreferencedImages } from './ImageDeletionQueue';
import { createQueuedReader } from './queuedReader';
import { readRunState, type Stop, writeCompleted, writeStarted, writeStopped } from './runState';
import { OFFLINE_HD_IMAGE_SCOPE, OFFLINE_LIBRARY_SYNC_SCOPE, type ScopeKey } from './scopes';
import { clearUserSnapshot, pruneOrphanedRows, replaceSnapshotRows, type Snapshot } from './snapshot';

type Options = {
  db: OfflineDatabase;
  /** Must not fail for a file that is gone. */
  deleteFile: (path: string) => Promise<void>;
  /**
   * Called only when no unfinished checkpoint is found for the key.
   */
  createGeneration: () => string;
};

/**
 * The work has to write through the transaction it is given, or its rows would not be undone with
 * the rest. It gets a single `now`, so all that it stores can carry the same time.
 */
type Work<Result> = (transaction: SqliteTransaction, now: number) => Promise<Result>;

/**
 * The only writer of the offline tables. Every operation is stored whole or not at all, and a file is deleted only when
 * no row of any account names it.
 */
export class OfflineSyncStorageSqlite {
  private readonly collectionSyncStore: CollectionSyncStore;
  /**
   * Kept as long as the storage itself, so that overlapping operations share one running cleanup
   * instead of starting a second one over the same queue.
   */
  private readonly deletions: ImageDeletionQueue;

  constructor(private readonly options: Options) {
    this.collectionSyncStore = new CollectionSyncStore({ db: options.db });
    this.deletions = new ImageDeletionQueue(options.db, options.deleteFile);
  }

  async getAvailability(userId: string, getSize: GetFileSize) {
    return getAvailability(await this.getReader(), userId, getSize);
  }

  async getHdAvailability(userId: string, getSize: GetFileSize) {
    return getHdAvailability(await this.getReader(), userId, getSize);
  }

  async readImagePhotocards(userId: string) {
    return readImagePhotocards(await this.getReader(), userId);
  }

  /** The time before which no run of the scope may begin. */
  async getRetryAt(key: ScopeKey): Promise<number | null> {
    const reader = await this.getReader();
    const stopped = await readLatestCheckpoint(reader, key, 'stopped');
    // The time of a stopped checkpoint comes first. The run state is read only when there is no
    // such checkpoint or it has no time, and null means that neither holds one.
    return stopped?.retryAt ?? (await readRunState(reader, key))?.retryAt ?? null;
  }

  markSyncStarted(key: ScopeKey): Promise<void> {
    return this.write((transaction, now) => writeStarted(transaction, key, now));
  }

  markSyncPaused(key: ScopeKey, retryAt: number | null): Promise<void> {
    return this.markStopped(key, { status: 'paused', message: PAUSED_MESSAGE, retryAt });
  }

  markSyncFailed(key: ScopeKey, message: string, retryAt: number | null): Promise<void> {
    return this.markStopped(key, { status: 'failed', message, retryAt });
  }

  /**
   * The run and its checkpoint change in the same transaction, so a run can't be stored as
   * completed without the write that makes its checkpoint ready.
   */
  markSyncCompleted(key: CheckpointKey, missingImages: OfflineImageRequest[]): Promise<void> {
    return this.writeAndDeleteFiles(async (transaction, now) => {
      await writeCompleted(transaction, key, now);
      await writeReady(transaction, key, missingImages, now);
    });
  }

  /** Takes up the unfinished checkpoint, or begins one, and gives its generation. */
  saveBinderCheckpoint(key: ScopeKey, binders: Binder[]): Promise<string> {
    return this.write(async (transaction, now) => {
      // Looking inside the transaction keeps two calls at once from both finding nothing and
      // beginning a checkpoint each: the second sees what the first has stored.
      const unfinished = await readLatestCheckpoint(transaction, key, 'unfinished');
      const generation = unfinished?.generation ?? this.options.createGeneration();
      await writeBinders(transaction, { ...key, generation }, binders, now);
      return generation;
    });
  }

  /** Gives the pictures of the plan that the checkpoint holds already. */
  prepareCheckpoint(key: CheckpointKey, plan: CheckpointPlan): Promise<CheckpointImage[]> {
    return this.writeAndDeleteFiles((transaction, now) => writePlan(transaction, key, plan, now));
  }

  /**
   * Goes through `write` alone, so saving pictures doesn't wait for any file to be deleted.
   */
  saveImageCheckpoint(key: CheckpointKey, images: CheckpointImage[]): Promise<void> {
    return this.write((transaction, now) => writeImages(transaction, key, images, now));
  }

  replaceSnapshot(snapshot: Snapshot): Promise<void> {
    return this.writeAndDeleteFiles((transaction, now) => replaceSnapshotRows(transaction, snapshot, now));
  }

  /**
   * Paths that a row still names are not queued, so they may be among those passed. An empty list
   * queues nothing, but the cleanup still runs and tries earlier failures again.
   */
  discardUnreferencedImages(paths: readonly string[]): Promise<void> {
    return this.writeAndDeleteFiles((transaction) => queueUnreferencedImages(transaction, paths));
  }

  clearHdImages(userId: string): Promise<void> {
    return this.writeAndDeleteFiles((transaction) =>
      deleteScope(transaction, { scope: OFFLINE_HD_IMAGE_SCOPE, userId }),
    );
  }

  /** Deletes the user's copy, with the stored collection and the large pictures. */
  clearAccount(userId: string): Promise<void> {
    return this.writeAndDeleteFiles(async (transaction) => {
      // The store is handed this transaction, so the collection goes together with the rest; if a
      // later step fails, it is restored as well.
      await this.collectionSyncStore.clearAccount(userId, transaction);
      await clearUserSnapshot(transaction, userId);
      await deleteScope(transaction, { scope: OFFLINE_LIBRARY_SYNC_SCOPE, userId });
      await deleteScope(transaction, { scope: OFFLINE_HD_IMAGE_SCOPE, userId });
      // Comes last, because rows become orphans only once those of the user are gone.
      await pruneOrphanedRows(transaction);
    });
  }

  private markStopped(key: ScopeKey, stop: Stop): Promise<void> {
    // The retry time goes to both the run and its latest checkpoint, the two places where
    // `getRetryAt` looks.
    return this.write(async (transaction, now) => {
      await writeStopped(transaction, key, stop, now);
      // Checkpoints have their own word for a failure: a run that is 'failed' has a checkpoint in
      // 'error', while 'paused' is the same for both.
      const status = stop.status === 'failed' ? 'error' : 'paused';
      await markLatestCheckpointStatus(transaction, key, { status, retryAt: stop.retryAt }, now);
    });
  }

  /** Reads and writes both touch the collection's tables, which its store makes. */
  private async getReader(): Promise<SqlReader> {
    await this.collectionSyncStore.initialize();
    return createQueuedReader(this.options.db);
  }

  private async write<Result>(work: Work<Result>): Promise<Result> {
    await this.collectionSyncStore.initialize();
    // The clock is read when the work begins, so time spent waiting in the queue doesn't make
    // `now` too early.
    return runSerializedSqliteTransaction(this.options.db, (transaction) => work(transaction, Date.now()));
  }

  private async writeAndDeleteFiles<Result>(work: Work<Result>): Promise<Result> {
    // If the work throws, the cleanup is not reached and the error goes to the caller.
    const result = await this.write(work);
    // The caller waits for the deletions too, including those that other operations have queued
    // meanwhile. A file that can't be deleted doesn't reject here, so the result of the stored
    // work is still returned.
    await this.deletions.retryImageDeletions();
    return result;
  }
}
