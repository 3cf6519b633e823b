import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSignedInUserId } from '@/core/session/authStore';
import { useOfflineBinder, useOfflineLibrarySyncState } from '@/features/offline/reading/queries';
import { countFilledSlots } from '../binders/pageModel';
import { useBinder } from '../binders/queries';
import { useChangedBinder } from '../binders/useBinderMutation';
import { useTrackSnapshotUse } from '../useTrackSnapshotUse';

/**
 * A binder from the service or, without a connection, from the offline copy. While the one is being read, or lacks the
 * binder, the other stays, and with it the collector's place.
 */
export function useShownBinder(binderId: string) {
  const { isOffline } = useNetworkStatus();
  const userId = useSignedInUserId();
  const online = useBinder(binderId);
  const changed = useChangedBinder(online.data);
  const offline = useOfflineBinder(binderId, userId, isOffline);
  const syncState = useOfflineLibrarySyncState(userId, isOffline);

  // From the service, null means that there is no such binder; from the device, only that the copy lacks it.
  const copy = offline.data ?? undefined;
  const binder = isOffline ? (copy ?? changed) : changed === undefined ? copy : changed;
  const lastCompletedAt = syncState.data?.lastCompletedAt;
  useTrackSnapshotUse('binder_detail', isOffline && copy ? countFilledSlots(copy) : undefined, lastCompletedAt);

  return {
    binder,
    isOffline,
    isLoading: !binder && (isOffline ? offline.isLoading || syncState.isLoading : online.isPending),
    /** Only after a failure: a binder that the service doesn't know won't come by asking again. */
    retry: !isOffline && online.isError ? online.refetch : undefined,
    hasSnapshot: Boolean(lastCompletedAt),
    isOwner: userId !== undefined && binder?.userId === userId,
  };
}
