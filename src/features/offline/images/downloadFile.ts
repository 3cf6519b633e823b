import { parseRetryAfter } from '@/core/api/headers';
import type { CollectionSyncScheduler } from '@/features/sync/engine/CollectionSyncScheduler';
import type { Files } from '@/platform/files/types';
import { OfflineSyncCancelledError, OfflineSyncPausedError } from '../preparation/errors';
import type { DownloadControl } from './OfflineImageCache';

/** The scheduler reads `status` and `retryAt` to hold its lane after a rate limit. */
export class ImageDownloadError extends Error {
  override readonly name = 'ImageDownloadError';

  constructor(
    readonly status: number,
    readonly retryAt?: number,
  ) {
    super(`Image download failed: ${status}`);
  }

  /** Asking again would not bring the picture back. */
  get isGone(): boolean {
    return this.status === 404 || this.status === 410;
  }
}

/** Downloads that take their turn in the scheduler's media lane, and pause a run that would have to wait there. */
export function createFileDownloader(scheduler: CollectionSyncScheduler, files: Pick<Files, 'download'>) {
  return async (url: string, to: string, { signal, shouldContinue }: DownloadControl): Promise<void> => {
    const retryAt = scheduler.getRetryAt('downloads');
    if (retryAt !== null) throw new OfflineSyncPausedError(retryAt);
    const download = async (limitedSignal: AbortSignal) => {
      if (!shouldContinue()) throw new OfflineSyncPausedError();
      const { status, headers } = await files.download(url, to, limitedSignal);
      if (status >= 200 && status <= 299) return;
      throw new ImageDownloadError(status, parseRetryAfter(headers['retry-after'] ?? null, Date.now()));
    };
    try {
      await scheduler.scheduleBackgroundTask(download, signal);
    } catch (error) {
      throw signal.aborted ? new OfflineSyncCancelledError() : error;
    }
  };
}
