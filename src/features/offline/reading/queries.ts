import { type QueryClient, useQuery } from '@tanstack/react-query';
import { openOfflineDatabase } from '@/core/database/offlineDatabase';
import { deviceNetworkMode } from '@/core/query/deviceQuery';
import type { CollectionSyncFilters } from '@/domain/collection/filters';
import type { CardStatus } from '@/domain/enums/photocards';
import { getCollectionSyncRuntime } from '@/features/sync/engine/runtime';
import { OfflineLibraryReaderSqlite } from './OfflineLibraryReaderSqlite';

type Id = string | undefined;

const getOfflineLibraryReader = async (queryClient: QueryClient) =>
  new OfflineLibraryReaderSqlite({
    db: await openOfflineDatabase(),
    collectionStore: getCollectionSyncRuntime().store,
    getAnswer: (queryKey) => queryClient.getQueryState(queryKey),
  });

/** The account's cache marks everything under "offline-library" as stale when the copy has changed. */
function useOfflineRead<Data>(
  key: unknown[],
  enabled: boolean,
  read: (reader: OfflineLibraryReaderSqlite) => Promise<Data>,
  staleTime = 30_000,
) {
  return useQuery({
    queryKey: ['offline-library', ...key],
    queryFn: async ({ client }) => read(await getOfflineLibraryReader(client)),
    enabled,
    networkMode: deviceNetworkMode,
    staleTime,
    retry: false,
  });
}

// Screens pass their offline flag as `enabled`.

/** When the user's offline copy was last complete; null before the first run. */
export const useOfflineLibrarySyncState = (userId: Id = '', enabled: boolean) =>
  useOfflineRead(['sync-state', userId], enabled && !!userId, (reader) => reader.getSyncState(userId));

export const useOfflineCollection = (userId: Id = '', filters: CollectionSyncFilters, enabled: boolean) =>
  useOfflineRead(['collection', userId, filters], enabled && !!userId, (reader) =>
    reader.listCollection(userId, filters),
  );

export const useOfflineCollectionFilters = (userId: Id = '', status: CardStatus | undefined, enabled: boolean) =>
  useOfflineRead(['collection-filters', userId, status], enabled && !!userId, (reader) =>
    reader.getCollectionFilters(userId, status),
  );

// Binders may have changed on the service between two losses of the connection: each begins with a read of its own.

export const useOfflineBinders = (userId: Id = '', enabled: boolean) =>
  useOfflineRead(['binders', userId], enabled && !!userId, (reader) => reader.listBinders(userId), 0);

export const useOfflineBinder = (binderId: Id = '', userId: Id = '', enabled: boolean) =>
  useOfflineRead(
    ['binder', binderId, userId],
    enabled && !!binderId && !!userId,
    (reader) => reader.getBinder(binderId, userId),
    0,
  );

export const useOfflinePhotocard = (photocardId: Id = '', userId: Id = '', enabled: boolean) =>
  useOfflineRead(['photocard', photocardId, userId], enabled && !!photocardId && !!userId, (reader) =>
    reader.getPhotocard(photocardId, userId),
  );

/** The counts of the collection; the device knows nothing of followers and partners. */
export const useOfflineProfileStats = (userId: Id = '', enabled: boolean) =>
  useOfflineRead(['profile-stats', userId], enabled && !!userId, (reader) => reader.getProfileStats(userId));
