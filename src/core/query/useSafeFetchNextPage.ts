import { useCallback, useEffect, useRef } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';

interface PagedList {
  fetchNextPage: (options: { cancelRefetch: boolean }) => Promise<unknown>;
  hasNextPage: boolean;
  isFetching: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
  isPaused: boolean;
}

/**
 * How a paged list asks for its next page: only when there is one, and one at a time. What is asked for during a refresh
 * comes after it, and so does what had failed before it. Fails as the fetch fails.
 * @param hasNextPage false also while the list shouldn't grow, although it could.
 */
export function useSafeFetchNextPage(list: PagedList, hasNextPage = list.hasNextPage) {
  const { fetchNextPage, isFetchingNextPage, isFetchNextPageError } = list;
  const isIdle = !list.isFetching && !isFetchingNextPage && !list.isPaused;
  // A list reports its end only once: until the page is on its way, nobody else may ask for it.
  const isOwed = useRef(false);

  const ask = useCallback(async (): Promise<void> => {
    if (!hasNextPage || isFetchingNextPage) return;
    isOwed.current = true;
    // The page would take the place of a refresh that has begun since the last draw.
    if (isIdle) await fetchNextPage({ cancelRefetch: false });
  }, [fetchNextPage, hasNextPage, isFetchingNextPage, isIdle]);

  useEffect(() => {
    if (isFetchingNextPage) isOwed.current = false;
    if (!isIdle) return;
    // A page that has failed waits for the user's Retry, or for the refresh that takes this away.
    if (isFetchNextPageError) isOwed.current = true;
    else if (isOwed.current) handleAsyncAction(ask, 'useSafeFetchNextPage.owed')();
  }, [ask, isFetchNextPageError, isFetchingNextPage, isIdle]);

  return ask;
}
