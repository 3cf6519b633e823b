import { createAsyncStoragePersister } from '@tanstack/query-async-storage-persister';
import { notifyManager, QueryClient, type QueryClientConfig } from '@tanstack/react-query';
import type { PersistQueryClientOptions } from '@tanstack/react-query-persist-client';
import { observedStorage } from '@/core/storage/observedStorage';
import { createQueryCache } from './openLists';
import { recoverPersistedClientAfterWriteFailure, serializePersistedClient, shouldDehydrateQuery } from './snapshot';

// The default is a timeout, with which a tap shows one frame later.
notifyManager.setScheduler(queueMicrotask);

/** Written into every snapshot. Change it when cached data changes its form: older snapshots are then discarded. */
const QUERY_CACHE_BUSTER = 'vellumtrove-mobile-v3-cache-policy-3';
const QUERY_CACHE_MAX_AGE = 12 * 60 * 60 * 1000;

/** Answers that a second try won't change. With 0 there was none, and the collector has waited long enough. */
const finalStatuses = new Set<unknown>([0, 400, 401, 403, 404, 422, 429]);

/** Whether a failed query is tried again: twice, unless the service has given its final answer. */
export function shouldRetryMobileQuery(failureCount: number, error: unknown): boolean {
  const status = typeof error === 'object' && error !== null && 'status' in error ? error.status : undefined;
  return !finalStatuses.has(status) && failureCount < 2;
}

export function createMobileQueryClientOptions(): QueryClientConfig {
  return {
    defaultOptions: {
      queries: {
        // Older records still show at once, and are read again in the background whenever a screen opens with them.
        // Writing into an entry makes it fresh, even if it was invalidated: write first, invalidate after.
        staleTime: 60_000,
        gcTime: 24 * 60 * 60 * 1000,
        retry: shouldRetryMobileQuery,
      },
      // Without a connection a change fails with its message, instead of waiting unseen for the next one.
      mutations: { networkMode: 'always' },
    },
  };
}

export type AccountQueryClient = {
  queryClient: QueryClient;
  persistOptions: Omit<PersistQueryClientOptions, 'queryClient'>;
};

const getSnapshotKey = (userId: string | undefined) =>
  `vellumtrove-query-cache:${userId === undefined ? 'guest' : `user:${encodeURIComponent(userId)}`}`;

/** By key. What is still waiting to be written would bring them back. */
const deletedSnapshots = new Set<string>();

const snapshotStorage = {
  ...observedStorage,
  setItem(key: string, text: string) {
    if (!deletedSnapshots.has(key)) observedStorage.setItem(key, text);
  },
};

/** For an account that is gone for good. */
export function deleteQuerySnapshot(userId: string): void {
  const key = getSnapshotKey(userId);
  deletedSnapshots.add(key);
  observedStorage.removeItem(key);
}

/** An empty cache for one account, or for guests, with what it takes to restore and store its snapshot. */
export function createAccountQueryClient(userId: string | undefined): AccountQueryClient {
  return {
    queryClient: new QueryClient({ ...createMobileQueryClientOptions(), queryCache: createQueryCache() }),
    persistOptions: {
      persister: createAsyncStoragePersister({
        storage: snapshotStorage,
        key: getSnapshotKey(userId),
        serialize: serializePersistedClient,
        retry: recoverPersistedClientAfterWriteFailure,
      }),
      maxAge: QUERY_CACHE_MAX_AGE,
      buster: QUERY_CACHE_BUSTER,
      dehydrateOptions: { shouldDehydrateQuery },
    },
  };
}
