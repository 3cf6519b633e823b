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
 * comes after it, and so does what had failed or was under way before it. Fails as the fetch fails.
 * @param mayGrow false while the next page has to wait, although the list is idle.
 */
export function useSafeFetchNextPage(list: PagedList, mayGrow = true) {
  const { fetchNextPage, hasNextPage, isFetchingNextPage, isFetchNextPageError } = list;
  const isIdle = mayGrow && !list.isFetching && !isFetchingNextPage && !list.isPaused;
  // A list reports its end only once: until the page has come, nobody else may ask for it.
  const isOwed = useRef(false);
  const isComing = useRef(false);

  const ask = useCallback(async (): Promise<void> => {
    if (!hasNextPage || isFetchingNextPage) return;
    isOwed.current = true;
    // The page would take the place of a refresh that has begun since the last draw.
    if (isIdle) await fetchNextPage({ cancelRefetch: false });
  }, [fetchNextPage, hasNextPage, isFetchingNextPage, isIdle]);

  useEffect(() => {
    // Filters that have yet to load a first page owe no second one.
    if (!hasNextPage || (isComing.current && isIdle)) isOwed.current = false;
    isComing.current = isFetchingNextPage;
    // A page that has failed waits for the user's Retry, or for the refresh that takes this away.
    if (isFetchNextPageError) isOwed.current = true;
    else if (isIdle && isOwed.current) handleAsyncAction(ask, 'useSafeFetchNextPage.owed')();
  }, [ask, hasNextPage, isFetchNextPageError, isFetchingNextPage, isIdle]);

  return ask;
}
