import { useInfiniteQuery } from '@tanstack/react-query';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { createMessagesQueryOptions, flattenHistory } from './history';

export type HistoryStatus = 'ready' | 'loading' | 'error';

/** The loaded messages of a conversation, newest first, and the way to older ones. */
export function useMessageHistory(conversationId: string | undefined) {
  const query = useInfiniteQuery(createMessagesQueryOptions(conversationId));
  const { data, fetchNextPage, fetchStatus, hasNextPage, isFetchNextPageError } = query;
  const messages = useMemo(() => flattenHistory(data), [data]);

  // A wish rather than a call: a call would cancel the refetch that brings missed messages, and a live message would
  // cancel the call, leaving the reader at the top with nothing to come.
  const pageCount = data?.pages.length ?? 0;
  const [wantedPageCount, setWantedPageCount] = useState(0);
  const wantsOlder = hasNextPage && pageCount < wantedPageCount;
  const isIdle = fetchStatus === 'idle';
  // After every draw: a fetch may begin and be cancelled between two of them, and leave all these values as they were.
  useEffect(() => {
    if (wantsOlder && isIdle && !isFetchNextPageError) void fetchNextPage({ cancelRefetch: false });
  });

  const loadOlderMessages = useCallback(() => {
    setWantedPageCount(pageCount + 1);
    if (isFetchNextPageError) void fetchNextPage({ cancelRefetch: false });
  }, [fetchNextPage, isFetchNextPageError, pageCount]);

  const hasFailed = isFetchNextPageError && isIdle;
  const historyStatus: HistoryStatus = hasFailed ? 'error' : wantsOlder ? 'loading' : 'ready';
  return { query, messages, hasOlderMessages: hasNextPage, historyStatus, loadOlderMessages };
}
