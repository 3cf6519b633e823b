/*
 * Puts three origins of a collection's cards behind one shape: the synced personal collection, the
 * service's pages and the offline copy. The page can then draw any of them without asking which it
 * has. Each hook takes the same user, filters and `enabled` flag; the flag lets a caller run the
 * hooks on every render, as React demands, while those it doesn't need stay idle. `retry` is for
 * what has failed and `refresh` for a pull, though for the offline copy they are the same.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import type { CollectionFilterOptions } from '@/domain/records/collection';
import type { Photocard } from '@/domain/records/photocards';
import { useCollectionFilterOptions } from '@/features/collection/filters/queries';
import { userPhotocardKeys } from '@/features/collection/statuses/keys';
import { useSyncedCollection } from '@/features/collection/useSyncedCollection';
import { prepareOfflineLibraryFromPage } from '@/features/offline/preparation/runtime';
import { offlineUsageTracker } from '@/features/offline/reading/offlineUsageTracker';
import {
  useOfflineCollection,
  useOfflineCollectionFilters,
  useOfflineLibrarySyncState,
} from '@/features/offline/reading/queries';
import { refreshUserCollectionQueries, type UserCollectionFilters, useUserCollection } from './queries';

/** What the collection page needs of the place that its cards come from. */
export interface CollectionSource {
  photocards: readonly Photocard[];
  /**
   * Optional because the offline source supplies none.
   */
  quantityByPhotocardId?: Record<string, number>;
  /** How many of the first cards have been let go. */
  droppedCount?: number;
  /** How many cards there are beyond this device too. */
  collectionTotal?: number;
  filterOptions: CollectionFilterOptions & {
    isLoading: boolean;
    isError?: boolean;
    isPaused?: boolean;
    onRetry?: () => void;
  };
  error?: unknown;
  errorUpdatedAt: number;
  isError: boolean;
  isLoading: boolean;
  isFetching: boolean;
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
  fetchNextPageSafely: () => Promise<void>;
  /** Tries again what has failed. */
  retry: () => Promise<unknown>;
  /** What a pull does. */
  refresh: () => Promise<unknown>;
  emptyText: string;
}

type Wanted = { userId: string; filters: UserCollectionFilters; enabled: boolean };

/**
 * Kept outside the hook so that a missing result gives the same array on every render; a new one
 * each time would look like changed data to whatever compares it.
 */
const NO_CARDS: Photocard[] = [];
const NO_OPTIONS: CollectionFilterOptions = { albums: [], artists: [], members: [] };

/** One status of the signed-in user's own collection, which the device keeps in step with the service. */
export function useSyncedSource({ userId, filters, enabled }: Wanted): CollectionSource {
  const { t } = useAppTranslation();
  const queryClient = useQueryClient();
  const { networkOnline } = useNetworkStatus();
  const synced = useSyncedCollection(userId, filters, { enabled, networkOnline });
  return {
    ...synced,
    collectionTotal: synced.data?.total,
    filterOptions: { ...synced.filters, isLoading: synced.isLoading },
    // Asks without `force`, unlike a pull. The wrapper also keeps a caller's arguments from
    // arriving as options.
    retry: () => synced.refresh(),
    refresh: async () => {
      // Started before the await, so that badges and cards are read side by side. The offline
      // library is prepared only once both are done; if either rejects, so does the refresh, and
      // the preparation doesn't start.
      const badges = queryClient.invalidateQueries({ queryKey: userPhotocardKeys.statusesBatchRoot() });
      await Promise.all([synced.refresh({ force: true }), badges]);
      // The banner tells how it goes.
      prepareOfflineLibraryFromPage('manual').catch(() => {});
    },
    emptyText: t('collection.empty'),
  };
}

/** Any collection, page by page. */
export function useServiceSource({ userId, filters, enabled }: Wanted): CollectionSource {
  const { t } = useAppTranslation();
  const queryClient = useQueryClient();
  const pages = useUserCollection(userId, filters, { enabled });
  return {
    ...pages,
    filterOptions: useCollectionFilterOptions(userId, filters.status, { enabled }),
    // A failed next page is asked for alone, and the loaded pages stay as they are. `refetch`
    // would read every held page again.
    retry: () => (pages.isFetchNextPageError ? pages.fetchNextPageSafely() : pages.refetch()),
    refresh: () => refreshUserCollectionQueries(queryClient, userId, filters),
    emptyText: t('collection.empty'),
  };
}

/** The offline library's copy, which holds no cards but the signed-in user's. */
export function useOfflineSource({ userId, filters, enabled }: Wanted): CollectionSource {
  const { t } = useAppTranslation();
  const cards = useOfflineCollection(userId, filters, enabled);
  const options = useOfflineCollectionFilters(userId, filters.status, enabled);
  const syncState = useOfflineLibrarySyncState(userId, enabled);
  const reads = [cards, options, syncState];
  // Repeats all three reads, also those that succeeded, because a failure in any one of them marks
  // the whole source as failed.
  const readAgain = () => Promise.all(reads.map(({ refetch }) => refetch()));

  const photocards = cards.data ?? NO_CARDS;
  const itemCount = photocards.length;
  // Tells an empty copy from one that was never completed: with a time the empty text says that
  // the collection has no cards, without it that the collection isn't available offline.
  const lastCompletedAt = syncState.data?.lastCompletedAt;
  useEffect(() => {
    // Use of the copy counts only when a sync has completed and there are cards to show.
    if (!enabled || !lastCompletedAt || itemCount === 0) return;
    void offlineUsageTracker.trackSnapshotUsedOnce({ itemCount, lastCompletedAt, screen: 'collection' });
  }, [enabled, itemCount, lastCompletedAt]);

  return {
    photocards,
    filterOptions: { ...(options.data ?? NO_OPTIONS), isLoading: options.isLoading },
    error: cards.error,
    errorUpdatedAt: cards.errorUpdatedAt,
    isError: reads.some(({ isError }) => isError),
    isLoading: reads.some(({ isLoading }) => isLoading),
    isFetching: cards.isFetching,
    hasNextPage: false,
    isFetchingNextPage: false,
    isFetchNextPageError: false,
    // There is never a next page here, so reaching the end of the list does nothing.
    fetchNextPageSafely: async () => {},
    retry: readAgain,
    refresh: readAgain,
    emptyText: lastCompletedAt ? t('offline.emptyCollection') : t('offline.collectionUnavailable'),
  };
}
