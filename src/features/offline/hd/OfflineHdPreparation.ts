import { downloadImages, type ImageTools } from '../images/downloadImages';
import { buildCollectionHdImageRequests } from '../images/imageRequests';
import { OfflineSyncPausedError, retryAtFrom } from '../preparation/errors';
import { type PreparationRun, PreparationRuns } from '../preparation/PreparationRuns';
import type { ProgressReport } from '../preparation/region';
import { OFFLINE_HD_IMAGE_SCOPE as scope } from '../storage/scopes';

/** An account has one checkpoint for its large pictures, which is also where screens find them. */
const HD_GENERATION = 'hd';

type Options = ImageTools & { shouldContinue: (userId: string) => boolean };

/** Downloads the large front and back of every card in a user's offline copy. */
export class OfflineHdPreparation {
  private readonly runs: PreparationRuns;

  constructor(private readonly options: Options) {
    this.runs = new PreparationRuns(options.shouldContinue);
  }

  invalidate(userId: string): void {
    this.runs.invalidate(userId);
  }

  clear(userId: string): Promise<void> {
    return this.runs.clear(userId, () => this.options.storage.clearHdImages(userId));
  }

  /** One run. A failure or a pause is reported and stored, then thrown; an invalidated run ends without a word. */
  async prepare(userId: string, onProgress: (report: ProgressReport) => void): Promise<void> {
    const { storage } = this.options;
    const run = this.runs.begin(userId);
    let progress: ProgressReport = { phase: 'preparing', completed: 0, total: null, retryAt: null };
    const report = (changes: Partial<ProgressReport>) => {
      progress = { ...progress, ...changes };
      if (!run.signal.aborted) onProgress(progress);
    };

    try {
      await this.downloadAll(run, report);
    } catch (error) {
      if (run.signal.aborted) return;
      const isPaused = error instanceof OfflineSyncPausedError;
      const retryAt = retryAtFrom(error);
      const message = error instanceof Error ? error.message : 'HD preparation failed';
      // The report comes first: on a full disk the write fails too.
      report({ phase: isPaused ? 'paused' : 'error', retryAt });
      await run.writeEnding(() =>
        isPaused
          ? storage.markSyncPaused({ scope, userId }, retryAt)
          : storage.markSyncFailed({ scope, userId }, message, retryAt),
      );
      throw error;
    }
  }

  private async downloadAll(run: PreparationRun, report: (changes: Partial<ProgressReport>) => void): Promise<void> {
    const { storage } = this.options;
    const checkpoint = { scope, userId: run.userId, generation: HD_GENERATION } as const;
    report({ phase: 'preparing' });
    const retryAt = await storage.getRetryAt(checkpoint);
    if (retryAt !== null && retryAt > Date.now()) throw new OfflineSyncPausedError(retryAt);

    const requests = buildCollectionHdImageRequests(await storage.readImagePhotocards(run.userId));
    const kept = await run.write(async () => {
      await storage.markSyncStarted(checkpoint);
      return storage.prepareCheckpoint(checkpoint, { binders: [], photocards: [], requests });
    });
    const { missingImages } = await downloadImages(this.options, {
      run,
      checkpoint,
      requests,
      kept,
      onProgress: (completed) => report({ phase: 'images', completed, total: requests.length }),
    });
    await run.write(() => storage.markSyncCompleted(checkpoint, missingImages));
    report({ phase: 'ready' });
  }
}
