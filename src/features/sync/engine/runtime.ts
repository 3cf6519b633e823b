/*
 * Puts the sync engine together: the store keeps views on the device, the scheduler decides when a
 * request goes out, and the sync works through both. Requests wait in the scheduler's queue, and
 * the account is checked again when their turn comes. One shared instance is built at first use
 * and then follows the sign-in state.
 */
import { apiClient } from '@/core/api/client';
import type { OfflineDatabase } from '@/core/database/offlineDatabase';
import { useAuthStore } from '@/core/session/authStore';
import type { CollectionSyncBatch } from '@/domain/records/collection';
import { CollectionSyncStore, type CollectionSyncStoreOptions } from '../store/CollectionSyncStore';
import { type CollectionSync, type CollectionSyncRequest, createCollectionSync } from './CollectionSync';
import { CollectionSyncScheduler } from './CollectionSyncScheduler';
import { CollectionSyncAuthenticationError, CollectionSyncCancelledError } from './errors';

export type CollectionSyncRuntime = {
  scheduler: CollectionSyncScheduler;
  store: CollectionSyncStore;
  sync: CollectionSync;
};

type RuntimeOptions = {
  scheduler?: CollectionSyncScheduler;
  store?: CollectionSyncStore;
  /**
   * Counts only when no `store` is given, as does `storeOptions`, whose own `db` would win over
   * this one.
   */
  db?: OfflineDatabase;
  storeOptions?: CollectionSyncStoreOptions;
  isAuthenticated?: (userId: string) => boolean;
  request?: CollectionSyncRequest;
};

function isSignedInAs(userId: string): boolean {
  const { isAuthenticated, user } = useAuthStore.getState();
  return isAuthenticated && user?.id === userId;
}

/**
 * The user id stays behind, as the session alone tells the service whose collection is meant.
 * Hence the check of the account just before sending.
 */
const fetchBatch: CollectionSyncRequest = async (_userId, body, { signal }) =>
  (await apiClient.post<CollectionSyncBatch>('/collection-sync', body, { signal })).data;

/** An engine whose requests go through the scheduler. The app has one: see `getCollectionSyncRuntime`. */
export function createCollectionSyncRuntime({
  db,
  storeOptions,
  store = new CollectionSyncStore({ db, ...storeOptions }),
  scheduler = new CollectionSyncScheduler(),
  isAuthenticated = isSignedInAs,
  request = fetchBatch,
}: RuntimeOptions = {}): CollectionSyncRuntime {
  const requestInTurn: CollectionSyncRequest = (userId, body, options) => {
    const { priority, priorityContext, shouldContinue, signal } = options;
    const send = (limitedSignal: AbortSignal) => {
      // It may have waited for minutes, and would go out with the cookie of whoever is signed in now.
      if (signal.aborted || shouldContinue?.() === false) throw new CollectionSyncCancelledError();
      if (!isAuthenticated(userId)) throw new CollectionSyncAuthenticationError();
      // The priority is read from the context now, since it may have changed after the request was
      // queued with `priority`.
      return request(userId, body, { ...options, priority: priorityContext.priority, signal: limitedSignal });
    };
    return scheduler.schedule(send, priority, priorityContext, signal);
  };

  const sync = createCollectionSync({
    store,
    isAuthenticated,
    request: requestInTurn,
    onPriorityChange: () => scheduler.wake(),
    scheduleBackground: (task, signal) => scheduler.schedule(task, 'background', undefined, signal),
  });
  return { scheduler, store, sync };
}

let runtime: CollectionSyncRuntime | undefined;

/** The app's one runtime. A change of the signed-in user invalidates the views of both. */
export function getCollectionSyncRuntime(): CollectionSyncRuntime {
  if (runtime) return runtime;
  runtime = createCollectionSyncRuntime();
  const { sync } = runtime;
  useAuthStore.subscribe(({ user }, { user: previousUser }) => {
    // Other changes to the auth state, such as new details of the same user, keep the views. At a
    // sign-out only the previous user's are invalidated.
    if (user?.id === previousUser?.id) return;
    if (previousUser) sync.invalidate(previousUser.id);
    if (user) sync.invalidate(user.id);
  });
  return runtime;
}
