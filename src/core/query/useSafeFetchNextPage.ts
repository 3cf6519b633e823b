import { useCallback, useEffect, useRef } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';

interface PagedList {
  fetchNextPage: () => Promise<unknown>;
  hasNextPage: boolean;
  isFetching: boolean;
  isFetchingNextPage: boolean;
}

/**
 * How a paged list asks for its next page: only when there is one, and one at a time. What is asked for during a refresh
 * comes after it. Fails as the fetch fails.
 */
export function useSafeFetchNextPage({ fetchNextPage, hasNextPage, isFetching, isFetchingNextPage }: PagedList) {
  // `isFetchingNextPage` turns true only with the next draw, and a list may report its end twice before that.
  const isInFlight = useRef(false);
  const isOwed = useRef(false);

  const ask = useCallback(async (): Promise<void> => {
    if (!hasNextPage || isFetchingNextPage || isInFlight.current) return;
    // The page would take the refresh's place. A list reports its end only once, so it can't be left to ask again.
    if (isFetching) {
      isOwed.current = true;
      return;
    }
    isInFlight.current = true;
    try {
      await fetchNextPage();
    } finally {
      isInFlight.current = false;
    }
  }, [fetchNextPage, hasNextPage, isFetching, isFetchingNextPage]);

  useEffect(() => {
    if (isFetching || !isOwed.current) return;
    isOwed.current = false;
    handleAsyncAction(ask, 'useSafeFetchNextPage.afterRefresh')();
  }, [ask, isFetching]);

  return ask;
}
