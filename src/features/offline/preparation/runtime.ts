import { apiClient } from '@/core/api/client';
import { openOfflineDatabase } from '@/core/database/offlineDatabase';
import type { Binder } from '@/domain/records/binders';
import { getCollectionSyncRuntime } from '@/features/sync/engine/runtime';
import { sha256 } from '@/platform/digest';
import { files } from '@/platform/files';
import { randomUuid } from '@/platform/random';
import { createFileDownloader } from '../images/downloadFile';
import { OfflineImageCache } from '../images/OfflineImageCache';
import { offlinePreparationCoordinator as coordinator } from './coordinator';
import { createOfflineObservability } from './observability';
import { OfflineLibrarySyncRuntime } from './OfflineLibrarySyncRuntime';
import type { OfflinePreparationEnvironment, OfflinePreparationRequest, OfflineSyncTrigger } from './runRules';
import type { OfflineSyncResult } from './syncRuntime';

// What the rest of the app asks of the offline library. The first call that needs the database opens it.

let environment: OfflinePreparationEnvironment = { isForeground: false, networkOnline: null };
let building: Promise<OfflineLibrarySyncRuntime> | undefined;
let built: OfflineLibrarySyncRuntime | undefined;

async function buildDefaultRuntime(): Promise<OfflineLibrarySyncRuntime> {
  const collection = getCollectionSyncRuntime();
  built = new OfflineLibrarySyncRuntime({
    db: await openOfflineDatabase(),
    collection,
    imageCache: new OfflineImageCache({
      baseDir: `${files.documentFolder}offline-images`,
      files,
      downloadFile: createFileDownloader(collection.scheduler, files),
      versionForUrl: sha256,
    }),
    observability: createOfflineObservability(),
    fetchBinders: async (signal) => (await apiClient.get<Binder[]>('/binders', { signal })).data,
    createGeneration: randomUuid,
    getEnvironment: () => environment,
  });
  built.start();
  return built;
}

const getDefaultRuntime = () =>
  (building ??= buildDefaultRuntime().catch((error: unknown) => {
    building = undefined;
    throw error;
  }));

/** Stops the work that may no longer run. Nothing runs before this has told of a connection in the foreground. */
export function updateOfflinePreparationEnvironment(next: OfflinePreparationEnvironment): void {
  environment = next;
  built?.reconcilePreparationEnvironment();
}

/**
 * Brings a user's copy up to date, after the run that is under way if there is one. It rejects when the run fails or
 * is stopped (`isOfflineSyncStop`); the banner has told of either already.
 */
export async function requestOfflineLibrarySync(request: OfflinePreparationRequest): Promise<OfflineSyncResult> {
  return (await getDefaultRuntime()).requestSync(request);
}

/** The same for the signed-in user, asked by a screen: it does nothing while a run goes on, but follows a stopped one. */
export async function prepareOfflineLibraryFromPage(trigger: OfflineSyncTrigger = 'page_entry'): Promise<void> {
  await (await getDefaultRuntime()).prepareFromPage(trigger);
}

/** Finds out what the device holds of the user's copy, for `useOfflinePreparationState`. */
export async function inspectOfflineLibraryAvailability(userId: string): Promise<void> {
  const ticket = coordinator.inspect(userId, 'standard');
  try {
    await (await getDefaultRuntime()).inspectAvailability(ticket);
  } catch (error) {
    coordinator.failed(ticket);
    throw error;
  }
}

/** The same of the large pictures, for `useOfflineHdProgress`. */
export async function inspectOfflineHdAvailability(userId: string): Promise<void> {
  const ticket = coordinator.inspect(userId, 'hd');
  await (await getDefaultRuntime()).inspectHdAvailability(ticket);
}

/** Deletes the user's copy and stored collection. Files that another account needs stay. */
export async function clearOfflineLibrarySnapshot(userId: string): Promise<void> {
  await (await getDefaultRuntime()).clearAccount(userId);
}

/** Switches HD off for the user and deletes the large pictures. */
export async function clearOfflineHdImages(userId: string): Promise<void> {
  await (await getDefaultRuntime()).clearHdImages(userId);
}
