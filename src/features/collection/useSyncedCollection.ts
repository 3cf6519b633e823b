import { useCallback, useEffect, useLayoutEffect, useMemo, useSyncExternalStore } from 'react';
import { useInFront } from '@/core/navigation/useInFront';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import { type CollectionSyncFilters, collectionSyncViewKey } from '@/domain/collection/filters';
import type { CollectionFilterOptions } from '@/domain/records/collection';
import type { SyncOptions } from '@/features/sync/engine/CollectionSync';
import { getCollectionSyncRuntime } from '@/features/sync/engine/runtime';
import { buildPhotocardQuantityMap } from './statuses/quantities';
import { getSyncedViewLoader, IDLE_STATE } from './SyncedViewLoader';

type SyncedCollectionOptions = {
  enabled?: boolean;
  /** Only false means offline; a state that isn't known yet counts as online. */
  networkOnline?: boolean | null;
};

const NO_FILTER_OPTIONS: CollectionFilterOptions = { albums: [], artists: [], members: [] };

const idle = { subscribe: () => () => {}, getState: () => IDLE_STATE };

/**
 * One view of the signed-in collector's own collection: at once as the device holds it, and again when the service has
 * answered or the collection has changed. The filters need not be the same object from one draw to the next.
 */
export function useSyncedCollection(
  userId: string | null | undefined,
  filters: CollectionSyncFilters,
  { enabled = true, networkOnline }: SyncedCollectionOptions = {},
) {
  const viewKey = collectionSyncViewKey(filters);
  // Each view and each collector has a loader of its own, which a late answer for another can't reach.
  const loader = useMemo(
    () => (enabled && userId ? getSyncedViewLoader(getCollectionSyncRuntime(), userId, viewKey) : undefined),
    [enabled, userId, viewKey],
  );
  useLayoutEffect(() => loader?.setOnline(networkOnline !== false), [loader, networkOnline]);
  useEffect(() => loader?.start(), [loader]);
  useInFront(useCallback(() => loader?.syncOld(), [loader]));

  const { subscribe, getState } = loader ?? idle;
  const { view, ...state } = useSyncExternalStore(subscribe, getState);

  const entries = view?.entries;
  const photocards = useMemo(() => entries?.map(({ photocard }) => photocard) ?? [], [entries]);
  const quantityByPhotocardId = useMemo(() => buildPhotocardQuantityMap(entries ?? []), [entries]);

  const hasNextPage = view?.hasNextPage ?? false;
  const fetchNextPage = useCallback(async () => loader?.fetchNextPage(), [loader]);
  const isPaused = networkOnline === false;
  const fetchNextPageSafely = useSafeFetchNextPage({ ...state, fetchNextPage, hasNextPage, isPaused });
  const refresh = useCallback(async (options?: SyncOptions) => loader?.refresh(options), [loader]);

  return {
    ...state,
    data: view,
    isError: state.error !== undefined,
    hasNextPage,
    photocards,
    quantityByPhotocardId,
    filters: view?.filters ?? NO_FILTER_OPTIONS,
    fetchNextPageSafely,
    /** Never fails: a failure shows in `error`. With `force`, the view is rebuilt. */
    refresh,
  };
}
