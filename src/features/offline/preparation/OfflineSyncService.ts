/*
 * Carries one run from the binders to the finished copy. `prepareCopy` saves the binders as a
 * checkpoint, brings the collection views up to date, derives the image requests from both,
 * downloads what isn't kept from earlier and replaces the snapshot last. The run object from
 * `PreparationRuns` carries the user, the abort signal and the `write` through which storage is
 * changed. `sync` sorts whatever is thrown into a stop, a pause or a failure, and only the last
 * two are reported and stored.
 */
import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import type { Binder } from '@/domain/records/binders';
import type { CollectionSyncEntry } from '@/domain/records/collection';
import type { SyncOptions } from '@/features/sync/engine/CollectionSync';
import { CollectionSyncCancelledError } from '@/features/sync/engine/errors';
import { downloadImages, type ImageTools } from '../images/downloadImages';
import {
  buildCollectionImageRequests,
  getMissingCollectionImageRequirements,
  toUniquePhotocards,
} from '../images/imageRequests';
import { OFFLINE_LIBRARY_SYNC_SCOPE as scope } from '../storage/scopes';
import { failOnAbort } from './concurrency';
import { OfflineSyncCancelledError, OfflineSyncPausedError, retryAtFrom } from './errors';
import { type PreparationRun, PreparationRuns } from './PreparationRuns';
import type { ProgressReport } from './region';

export type OfflineSyncCounts = {
  binderCount: number;
  imageCount: number;
  /** The different cards in the binders. */
  photocardCount: number;
};

type Options = ImageTools & {
  fetchBinders: (userId: string, signal: AbortSignal) => Promise<Binder[]>;
  collectionSync: {
    prepare: (userId: string, status: CardStatus, options: SyncOptions) => Promise<unknown>;
    readAll: (userId: string, status: CardStatus) => Promise<CollectionSyncEntry[]>;
  };
  shouldContinue: (userId: string) => boolean;
};

type Report = (progress: ProgressReport) => void;

/**
 * Makes the standard copy: binders, the four status views and every thumbnail. Readers keep the last good copy until
 * the very end of a run, and a run that stops leaves a checkpoint from which the next one goes on.
 */
export class OfflineSyncService {
  private readonly runs: PreparationRuns;

  constructor(private readonly options: Options) {
    this.runs = new PreparationRuns(options.shouldContinue);
  }

  invalidate(userId: string): void {
    this.runs.invalidate(userId);
  }

  /**
   * Goes through `runs` and not straight to storage, because a run of this user may still be
   * writing.
   */
  clearAccount(userId: string): Promise<void> {
    return this.runs.clear(userId, () => this.options.storage.clearAccount(userId));
  }

  /** One run. A failure or a pause is reported and stored, then thrown. */
  async sync(userId: string, report: Report): Promise<OfflineSyncCounts> {
    // Outside the `try`: if no run can begin, there is none whose failure could be stored.
    const run = this.runs.begin(userId);
    try {
      // The `await` is needed, since a promise returned without it would reject past the `catch`.
      return await this.prepareCopy(run, report);
    } catch (cause) {
      // Whatever fails after the stop, such as a download whose connection is gone, is a part of that stop.
      if (run.signal.aborted) throw new OfflineSyncCancelledError();
      // The collection was stopped by its own check, not by an error, so it is stored as a pause
      // and not as a failure.
      const error = cause instanceof CollectionSyncCancelledError ? new OfflineSyncPausedError() : cause;
      await this.handleSyncError(run, error, report);
      throw error;
    }
  }

  private async prepareCopy(run: PreparationRun, report: Report): Promise<OfflineSyncCounts> {
    const { storage, fetchBinders } = this.options;
    const { userId } = run;
    // The total is `null` until the binders and views are known, because the number of pictures
    // follows from them.
    report({ phase: 'preparing', completed: 0, total: null });
    await run.write(() => storage.markSyncStarted({ scope, userId }));
    const retryAt = await storage.getRetryAt({ scope, userId });
    // A time left by an earlier rate limit ends the run before its first request. The error
    // carries the time on, so the pause stores it again.
    if (retryAt !== null && retryAt > Date.now()) throw new OfflineSyncPausedError(retryAt);

    const binders = await fetchBinders(userId, run.signal);
    // The generation ties the later steps, from the kept images to the completion mark, to this
    // checkpoint.
    const generation = await run.write(() => storage.saveBinderCheckpoint({ scope, userId }, binders));
    const cards = toUniquePhotocards(binders, await this.prepareCollections(run));
    // Checked for all cards before the first download, so an incomplete answer costs no traffic
    // and the last copy stays.
    const lacking = getMissingCollectionImageRequirements(cards);
    if (lacking.length > 0) throw new Error(`Offline preparation is missing ${lacking.length} image requirement(s)`);

    const checkpoint = { scope, userId, generation } as const;
    // Only the binders' cards: with `a` and `b` in a binder and `c` only collected, `cards` has
    // three entries and this has two.
    const photocards = toUniquePhotocards(binders, []);
    const requests = buildCollectionImageRequests(cards);
    const total = requests.length;
    // Returns what earlier runs have already stored. If nine of ten pictures were finished before
    // a failure, the next run fetches just the tenth.
    const kept = await run.write(() => storage.prepareCheckpoint(checkpoint, { binders, photocards, requests }));
    const { images, missingImages } = await downloadImages(this.options, {
      run,
      checkpoint,
      requests,
      kept,
      onProgress: (completed) => report({ phase: 'images', completed, total }),
    });

    report({ phase: 'saving', completed: total, total });
    await run.write(async () => {
      // If this throws, for example on a duplicate slot, the completion mark is not reached and
      // the run ends as failed.
      await storage.replaceSnapshot({ userId, binders, photocards, images });
      await storage.markSyncCompleted(checkpoint, missingImages);
    });
    // Pictures that are gone for good leave the total too: with 5 requests and 2 of them gone, it
    // ends at 3 of 3.
    report({ phase: 'ready', completed: images.length, total: images.length });
    return { binderCount: binders.length, imageCount: images.length, photocardCount: photocards.length };
  }

  private async prepareCollections({ userId, signal, canContinue }: PreparationRun): Promise<CollectionSyncEntry[]> {
    const { prepare, readAll } = this.options.collectionSync;
    const views: CollectionSyncEntry[][] = [];
    // One status after the other, and each view is read only after its own preparation, or the
    // entries could be older than the run.
    for (const status of ALL_CARD_STATUSES) {
      const preparation = prepare(userId, status, { priority: 'background', shouldContinue: canContinue });
      // A screen may wait for it too: a stopped run leaves it alone, but doesn't wait.
      await failOnAbort(preparation, signal);
      views.push(await readAll(userId, status));
    }
    // A card may appear in several views. `toUniquePhotocards` merges them afterwards.
    return views.flat();
  }

  private async handleSyncError(run: PreparationRun, error: unknown, report: Report): Promise<void> {
    const { storage } = this.options;
    const owner = { scope, userId: run.userId } as const;
    const isPaused = error instanceof OfflineSyncPausedError;
    const retryAt = retryAtFrom(error);
    const message = error instanceof Error ? error.message : 'Offline sync failed';
    // The report comes first: on a full disk the write fails too.
    report({ phase: isPaused ? 'paused' : 'error', completed: 0, total: null, retryAt });
    // A pause stores no message, only the time before which `prepareCopy` will refuse to go on, or
    // `null` if there is none.
    await run.writeEnding(() =>
      isPaused ? storage.markSyncPaused(owner, retryAt) : storage.markSyncFailed(owner, message, retryAt),
    );
  }
}
