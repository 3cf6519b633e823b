import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useOfflineBinder, useOfflineLibrarySyncState } from '@/features/offline/reading/queries';
import { countFilledSlots } from '../binders/pageModel';
import { useBinder } from '../binders/queries';
import { useTrackSnapshotUse } from '../useTrackSnapshotUse';

/** A binder from the service or, without a connection, from the offline copy. */
export function useShownBinder(binderId: string) {
  const { isOffline } = useNetworkStatus();
  const userId = useSignedInUserId();
  const online = useBinder(binderId);
  const offline = useOfflineBinder(binderId, userId, isOffline);
  const syncState = useOfflineLibrarySyncState(userId, isOffline);

  const binder = isOffline ? offline.data : online.data;
  const lastCompletedAt = syncState.data?.lastCompletedAt;
  useTrackSnapshotUse('binder_detail', isOffline && binder ? countFilledSlots(binder) : undefined, lastCompletedAt);

  return {
    binder,
    isOffline,
    isLoading: isOffline ? offline.isLoading || syncState.isLoading : online.isPending,
    /** Only after a failure: a binder that the service doesn't know won't come by asking again. */
    retry: !isOffline && online.isError ? online.refetch : undefined,
    hasSnapshot: Boolean(lastCompletedAt),
    isOwner: userId !== undefined && binder?.userId === userId,
  };
}
