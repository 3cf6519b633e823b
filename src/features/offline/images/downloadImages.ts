import { forEachConcurrently, type OfflineConcurrencyLimiter } from '../preparation/concurrency';
import { OfflineSyncPausedError } from '../preparation/errors';
import type { PreparationRun } from '../preparation/PreparationRuns';
import type { CheckpointImage, CheckpointKey } from '../storage/checkpoints';
import type { OfflineSyncStorageSqlite } from '../storage/OfflineSyncStorageSqlite';
import { ImageDownloadError } from './downloadFile';
import { findFileSizes } from './fileSizes';
import { createImageMatcher, type OfflineImageRequest } from './imageRequests';
import type { OfflineImageCache } from './OfflineImageCache';

export const OFFLINE_IMAGE_DOWNLOAD_CONCURRENCY = 4;

/** Files that were there already are recorded and reported this many at a time: every binder change meets thousands. */
const GROUP_SIZE = 200;

export type ImageTools = {
  storage: OfflineSyncStorageSqlite;
  imageCache: OfflineImageCache;
  /** Shared by the standard and the HD preparation. */
  downloadLimiter: OfflineConcurrencyLimiter;
};

type ImagePhase = {
  run: PreparationRun;
  checkpoint: CheckpointKey;
  requests: OfflineImageRequest[];
  /** What the checkpoint holds of the requests already. */
  kept: CheckpointImage[];
  onProgress: (completed: number) => void;
};

/**
 * Brings the file of every request onto the device and into the checkpoint. Pictures that are gone for good are given
 * back as missing; any other failure ends it, with the downloads that have not begun called off.
 */
export async function downloadImages(
  { storage, imageCache, downloadLimiter }: ImageTools,
  { run, checkpoint, requests, kept, onProgress }: ImagePhase,
): Promise<{ images: CheckpointImage[]; missingImages: OfflineImageRequest[] }> {
  const sizes = await findFileSizes(kept, (path) => imageCache.size(path));
  const images = kept.filter(({ absolutePath }) => sizes.has(absolutePath));
  const missingImages: OfflineImageRequest[] = [];
  const unrecorded: CheckpointImage[] = [];
  const downloadedPaths: string[] = [];
  let isRecording = false;

  // After a rate limit the other workers would wait in the blocked lane, and the run would look as if it went on.
  const waitingDownloads = new AbortController();
  const callOff = () => waitingDownloads.abort();
  const control = { signal: waitingDownloads.signal, shouldContinue: run.canContinue };

  /** One worker writes, and takes along what the others bring meanwhile: a slow disk doesn't slow the downloads. */
  async function recordAndReport(): Promise<void> {
    if (isRecording) return;
    isRecording = true;
    do {
      const group = unrecorded.splice(0);
      if (group.length > 0) await run.write(() => storage.saveImageCheckpoint(checkpoint, group));
      images.push(...group);
      onProgress(images.length + missingImages.length);
    } while (unrecorded.length > 0);
    isRecording = false;
  }

  async function downloadOneImage(request: OfflineImageRequest): Promise<void> {
    run.assertCanContinue();
    try {
      const { downloaded, ...paths } = await imageCache.store(request.sourceUrl, control);
      unrecorded.push({ ...request, ...paths });
      if (downloaded) downloadedPaths.push(paths.absolutePath);
      else if (unrecorded.length < GROUP_SIZE) return;
    } catch (error) {
      if (!(error instanceof ImageDownloadError && error.isGone)) throw error;
      missingImages.push(request);
    }
    await recordAndReport();
  }

  const isExisting = createImageMatcher(images);
  const wanted = requests.filter((request) => !isExisting(request));
  run.signal.addEventListener('abort', callOff);
  try {
    onProgress(images.length);
    await forEachConcurrently(
      wanted,
      OFFLINE_IMAGE_DOWNLOAD_CONCURRENCY,
      (request) => downloadLimiter.run(() => downloadOneImage(request)),
      callOff,
    );
    await recordAndReport();
    run.assertCanContinue();
    return { images, missingImages };
  } catch (error) {
    // After a pause the next run finds the files by their names. Trouble in tidying up must not hide the cause.
    if (!(error instanceof OfflineSyncPausedError)) {
      await storage.discardUnreferencedImages(downloadedPaths).catch(() => {});
    }
    throw error;
  } finally {
    run.signal.removeEventListener('abort', callOff);
  }
}
