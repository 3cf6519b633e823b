import { useCallback, useMemo, useState } from 'react';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { useSyncedCollection } from '@/features/collection/useSyncedCollection';
import { cutCollectionPages, getCollectionPageWindow } from './collectionPages';
import type { PhotocardList, PhotocardListRequest } from './photocardList';

/** The collector's own cards of one status, from the view that the sync keeps on the device. */
export function useOwnCollectionList(request: PhotocardListRequest, enabled: boolean): PhotocardList {
  const { context, pageSize, maxPages, initialPhotocardId, initialMemberId } = request;
  const { networkOnline } = useNetworkStatus();
  const collection = enabled && context.type === 'collection' ? context : undefined;
  const synced = useSyncedCollection(
    collection?.userId,
    { ...collection, status: collection?.status ?? 'have' },
    { enabled, networkOnline },
  );
  const { data: view, fetchNextPageSafely, refresh } = synced;

  const initialIndex = useMemo(
    () => view?.entries.findIndex(({ photocard }) => photocard.id === initialPhotocardId) ?? -1,
    [view, initialPhotocardId],
  );
  const identity = JSON.stringify([context, initialPhotocardId, initialMemberId, maxPages, pageSize]);
  const [held, setHeld] = useState<{ identity: string; startPage: number }>();
  const requestedStartPage = held?.identity === identity ? held.startPage : undefined;
  const { startPage, endPage, pageCount } = getCollectionPageWindow({
    entryCount: view?.entries.length ?? 0,
    initialIndex,
    pageSize,
    maxPages,
    requestedStartPage,
  });
  // Held from the moment the card is found: when it leaves the collection, the window must not fall back to the start.
  if (requestedStartPage === undefined && initialIndex >= 0) setHeld({ identity, startPage });

  const data = useMemo(
    () =>
      view
        ? { pages: cutCollectionPages(view, { startPage, endPage, pageCount }, { initialIndex, pageSize }) }
        : undefined,
    [view, startPage, endPage, pageCount, initialIndex, pageSize],
  );

  const isSeeking = Boolean(initialPhotocardId) && initialIndex < 0 && requestedStartPage === undefined;
  const hasLaterPages = !isSeeking && endPage < pageCount;

  const fetchNextPage = useCallback(async () => {
    if (!hasLaterPages) await fetchNextPageSafely();
    // While the initial card is sought the window stays loose, so that it forms around the card once that arrives.
    if (!isSeeking) setHeld({ identity, startPage: startPage + 1 });
  }, [fetchNextPageSafely, hasLaterPages, identity, isSeeking, startPage]);

  const fetchPreviousPage = useCallback(async () => {
    if (startPage > 0) setHeld({ identity, startPage: startPage - 1 });
  }, [identity, startPage]);

  const refetch = useCallback(() => refresh(), [refresh]);

  return {
    data,
    fetchNextPage,
    fetchPreviousPage,
    refetch,
    // A failure ends the search, or whoever looks for the card would ask again at once, without end.
    hasNextPage: hasLaterPages || (synced.hasNextPage && !(isSeeking && synced.isError)),
    hasPreviousPage: startPage > 0,
    error: synced.error instanceof Error ? synced.error : null,
    errorUpdatedAt: synced.errorUpdatedAt,
    isError: synced.isError,
    isLoading: synced.isLoading,
    isPending: synced.isLoading,
    isFetching: synced.isFetching || synced.isFetchingNextPage,
    isFetchingNextPage: synced.isFetchingNextPage,
    isFetchNextPageError: synced.isFetchNextPageError,
    isFetchingPreviousPage: false,
    isFetchPreviousPageError: false,
    isPaused: false,
    isPlaceholderData: false,
  };
}
