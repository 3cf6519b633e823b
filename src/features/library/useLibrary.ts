/*
 * Merges two sources of the library, the online queries and the offline copy, into one result for
 * the screen. The connection decides which source is preferred, and the other fills in for data
 * that the preferred one lacks. Binders and stats fall back separately, so they can come from
 * different sources at the same time.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import { useProfileStats } from '@/features/collectors/queries';
import { prepareOfflineLibraryFromPage } from '@/features/offline/preparation/runtime';
import {
  useOfflineBinders,
  useOfflineLibrarySyncState,
  useOfflineProfileStats,
} from '@/features/offline/reading/queries';
import { useMyBinders } from './binders/queries';
import { goalKeys } from './goals/queries';
import { useTrackSnapshotUse } from './useTrackSnapshotUse';

/**
 * The user's binders and counts, from the service or, without a connection, from the offline copy. While the one has
 * nothing to show, the other stays.
 */
export function useLibrary() {
  const queryClient = useQueryClient();
  const { isOffline } = useNetworkStatus();
  const userId = useSignedInUserId();
  const online = { binders: useMyBinders(), stats: useProfileStats() };
  const offline = {
    binders: useOfflineBinders(userId, isOffline),
    stats: useOfflineProfileStats(userId, isOffline),
    syncState: useOfflineLibrarySyncState(userId, isOffline),
  };

  const lastCompletedAt = offline.syncState.data?.lastCompletedAt;
  // A copy counts only once a sync has completed; before that it is treated as absent.
  const copy = lastCompletedAt ? offline : undefined;
  // Offline without binders from either side, the result is neither loading nor an error once the
  // offline reads are done: `binders` is simply undefined.
  const [wanted, other] = isOffline ? [copy, online] : [online, copy];
  const binders = wanted?.binders.data ?? other?.binders.data;
  // `|| undefined` turns both `false` and a count of 0 into undefined, so being online or having
  // an empty copy reports nothing.
  useTrackSnapshotUse('library', (isOffline && copy?.binders.data?.length) || undefined, lastCompletedAt);

  const refresh = async () => {
    if (!userId) return;
    await Promise.all([
      queryClient.invalidateQueries({ queryKey: queryKeysV3.binders.mine(userId) }),
      queryClient.invalidateQueries({ queryKey: queryKeysV3.profile.stats(userId) }),
      queryClient.invalidateQueries({ queryKey: goalKeys.list(userId), exact: true }),
    ]);
    // Started after the invalidations and not awaited, so `refresh` resolves without waiting for
    // the offline copy.
    prepareOfflineLibraryFromPage('manual').catch(() => {
      // The offline library reports its own failures.
    });
  };

  return {
    userId,
    isOffline,
    /** Undefined while nobody knows them. */
    binders,
    stats: wanted?.stats.data ?? other?.stats.data,
    isLoading:
      !binders && (isOffline ? Object.values(offline).some(({ isLoading }) => isLoading) : online.binders.isPending),
    isError: !binders && !isOffline && online.binders.isLoadingError,
    refresh,
  };
}
