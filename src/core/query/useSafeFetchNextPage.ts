import { useCallback, useRef } from 'react';

interface PagedList {
  fetchNextPage: () => Promise<unknown>;
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
}

/** How a paged list asks for its next page: only when there is one, and one at a time. Fails as the fetch fails. */
export function useSafeFetchNextPage({ fetchNextPage, hasNextPage, isFetchingNextPage }: PagedList) {
  // `isFetchingNextPage` turns true only with the next draw, and a list may report its end twice before that.
  const isInFlight = useRef(false);

  return useCallback(async (): Promise<void> => {
    if (!hasNextPage || isFetchingNextPage || isInFlight.current) return;
    isInFlight.current = true;
    try {
      await fetchNextPage();
    } finally {
      isInFlight.current = false;
    }
  }, [fetchNextPage, hasNextPage, isFetchingNextPage]);
}
