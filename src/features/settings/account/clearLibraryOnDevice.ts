import { captureMobileException } from '@/core/errors/capture';
import { clearOfflineLibrarySnapshot } from '@/features/offline/preparation/runtime';
import { getCollectionSyncRuntime } from '@/features/sync/engine/runtime';

/** For a library that is gone at the service: deletes its cards, binders and pictures here. Never fails. */
export async function clearLibraryOnDevice(userId: string): Promise<void> {
  const { sync, store } = getCollectionSyncRuntime();
  sync.invalidate(userId);
  try {
    await clearOfflineLibrarySnapshot(userId);
  } catch (error) {
    captureMobileException(error, { operation: 'offline-sync.clear-library-snapshot' });
    await store
      .clearAccount(userId)
      .catch((cause: unknown) => captureMobileException(cause, { operation: 'collection-sync.clear-local-library' }));
  }
}
