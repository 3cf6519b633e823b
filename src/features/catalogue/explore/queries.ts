import { type InfiniteData, useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { useCallback, useMemo } from 'react';
import { queryKeysV3 } from '@/core/query/keys';
import { rewindList } from '@/core/query/openLists';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import type { Photocard } from '@/domain/records/photocards';
import type { PhotocardContext } from '@/domain/schemas/photocardContext';
import { fetchSlots } from '@/features/photocards/lists/servicePages';

export const EXPLORE_FEED_CONTEXT: PhotocardContext = { type: 'home', sort: 'recent' };

interface ExploreFeedPage {
  items: Photocard[];
  nextCursor: string | null;
  hasNext: boolean;
}

/** Where a page begins: at a cursor, after `offset` cards. */
type PageStart = { cursor?: string; offset: number };

async function hydrateSummaryPage(context: PhotocardContext, limit: number, cursor?: string): Promise<ExploreFeedPage> {
  const request = { context, cursor, limit, direction: 'forward', includeTotal: false } as const;
  const { answer, slots } = await fetchSlots(request, 'reduced');
  return { items: slots.map((slot) => slot.photocard), nextCursor: answer.nextCursor, hasNext: answer.hasNext };
}

function flattenUniquePhotocards(pages: readonly ExploreFeedPage[] = []): Photocard[] {
  const photocards = pages.flatMap((page) => page.items);
  return [...new Map(photocards.map((photocard) => [photocard.id, photocard])).values()];
}

interface ExploreFeedOptions {
  /** Screens that stay open together need lists of their own: one would begin where the other has scrolled to. */
  list: string;
  context?: PhotocardContext;
  pageSize?: number;
  maxPages?: number;
}

export const getExploreFeedKey = ({ list, context = EXPLORE_FEED_CONTEXT, pageSize = 30 }: ExploreFeedOptions) =>
  [...queryKeysV3.photocard.byContextV3({ context, limit: pageSize }), list] as const;

/** The catalogue's cards, newest first. It holds `maxPages` pages: beyond them, the first cards leave the list. */
export function useExploreFeedV3({
  list,
  context = EXPLORE_FEED_CONTEXT,
  pageSize = 30,
  maxPages = 8,
}: ExploreFeedOptions) {
  const queryClient = useQueryClient();
  const queryKey = useMemo(() => getExploreFeedKey({ list, context, pageSize }), [context, list, pageSize]);
  const query = useInfiniteQuery<
    ExploreFeedPage,
    Error,
    InfiniteData<ExploreFeedPage, PageStart>,
    typeof queryKey,
    PageStart
  >({
    queryKey,
    queryFn: ({ pageParam }) => hydrateSummaryPage(context, pageSize, pageParam.cursor),
    initialPageParam: { offset: 0 },
    getNextPageParam: ({ items, hasNext, nextCursor }, _pages, { offset }) =>
      hasNext && nextCursor ? { cursor: nextCursor, offset: offset + items.length } : undefined,
    maxPages,
    staleTime: 30_000,
    // Once more, whatever the failure; but not after a time limit, which was wait enough.
    retry: (failureCount, error) => failureCount === 0 && !('status' in error && error.status === 0),
    // Newer cards would move those of a long list: it reads them itself, at its top.
    ...(maxPages > 1 && { refetchOnWindowFocus: false, refetchOnReconnect: false }),
  });
  const { data, refetch } = query;

  const refresh = useCallback(() => {
    rewindList(queryClient, queryKey);
    return refetch();
  }, [queryClient, queryKey, refetch]);

  return {
    data,
    photocards: useMemo(() => flattenUniquePhotocards(data?.pages), [data?.pages]),
    /** How many cards have left the top of the list. */
    droppedCount: data?.pageParams[0]?.offset ?? 0,
    hasNextPage: query.hasNextPage,
    isFetchingNextPage: query.isFetchingNextPage,
    isLoading: query.isLoading,
    isPaused: query.isPaused,
    isError: query.isError,
    isFetchNextPageError: query.isFetchNextPageError,
    fetchNextPage: query.fetchNextPage,
    fetchNextPageSafely: useSafeFetchNextPage(query),
    /** Reads the held pages again. */
    refetch,
    /** Begins again with the newest cards. For a list that stands at its top. */
    refresh,
    /** The same, unless the cards were read a moment ago or are being read. */
    refreshOld: useCallback(() => {
      const list = queryClient.getQueryCache().find({ queryKey, exact: true });
      if (list?.isStale() && list.state.fetchStatus === 'idle') void refresh();
    }, [queryClient, queryKey, refresh]),
  };
}
