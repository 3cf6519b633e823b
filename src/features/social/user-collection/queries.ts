/*
 * Reads a collector's cards from the service as an endless list, and starts that list over on
 * demand. Pages are cached under a key made of user, filters and page size, then flattened into
 * unique cards, a map of quantities and a count of the cards let go. The refresh must address the
 * very entry that the hook fills, which is why both build the key with the same helper.
 */
import { type QueryClient, useInfiniteQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { apiClient } from '@/core/api/client';
import { fillPhotocard } from '@/core/api/fillPhotocard';
import { pathSegment } from '@/core/api/pathSegment';
import { getNextPageParam } from '@/core/query/getNextPageParam';
import { queryKeysV3 } from '@/core/query/keys';
import { rewindList } from '@/core/query/openLists';
import { uniqueById } from '@/core/query/uniqueById';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import type { CardStatus } from '@/domain/enums/photocards';
import type { UserPhotocardSort } from '@/domain/enums/sorting';
import type { UserCollectionEntry } from '@/domain/records/collection';
import type { Page } from '@/domain/records/page';
import { userPhotocardKeys } from '@/features/collection/statuses/keys';
import { buildPhotocardQuantityMap } from '@/features/collection/statuses/quantities';
import { isCoolingDown } from './rateLimit';

const PAGE_SIZE = 30;
/**
 * At 30 entries a page, the list holds 240 at most.
 */
const MAX_PAGES = 8;

export type UserCollectionFilters = Record<'albumIds' | 'artistIds' | 'memberIds', string[]> & {
  sort: UserPhotocardSort;
  status: CardStatus | undefined;
};

/**
 * Begins with the user's general key, so invalidating that one reaches every filter and sort by
 * prefix. React Query compares keys by content: a new but equal filters object finds the same
 * entry, while the same ids in another order don't.
 */
const getPagesKey = (userId: string, filters: UserCollectionFilters) =>
  [...queryKeysV3.userCollection.all(userId), filters, PAGE_SIZE] as const;

/** A collector's cards from the service. It holds eight pages and lets go of the first for a ninth. */
export function useUserCollection(userId: string, filters: UserCollectionFilters, { enabled = true } = {}) {
  const query = useInfiniteQuery({
    queryKey: getPagesKey(userId, filters),
    queryFn: async ({ pageParam, signal }) => {
      const path = `/user-photocards/users/${pathSegment(userId)}`;
      const params = { ...filters, page: pageParam, pageSize: PAGE_SIZE };
      const { data: page } = await apiClient.get<Page<UserCollectionEntry>>(path, { params, signal });
      return { ...page, data: page.data.map((entry) => ({ ...entry, photocard: fillPhotocard(entry.photocard) })) };
    },
    initialPageParam: 0,
    getNextPageParam,
    maxPages: MAX_PAGES,
    // Neither a new opening nor a returning connection may ask before the time that the service has named.
    enabled: ({ state }) => enabled && userId !== '' && !isCoolingDown(state.error, state.errorUpdatedAt),
  });

  const { data } = query;
  // A card can come twice when the collection changes between two page requests, hence
  // `uniqueById`. Page numbers start at 0, so once the list begins with page 2, `droppedCount` is
  // 2 * 30 = 60; with no data it is 0.
  const cards = useMemo(() => {
    const entries = data?.pages.flatMap((page) => page.data) ?? [];
    return {
      photocards: uniqueById(entries.map(({ photocard }) => photocard)),
      quantityByPhotocardId: buildPhotocardQuantityMap(entries),
      droppedCount: (data?.pages[0]?.page ?? 0) * PAGE_SIZE,
    };
  }, [data]);

  return {
    ...cards,
    error: query.error,
    errorUpdatedAt: query.errorUpdatedAt,
    isError: query.isError,
    // Also while it waits for a connection: that is no empty collection.
    isLoading: query.isPending,
    isFetching: query.isFetching,
    hasNextPage: query.hasNextPage,
    isFetchingNextPage: query.isFetchingNextPage,
    isFetchNextPageError: query.isFetchNextPageError,
    fetchNextPageSafely: useSafeFetchNextPage(query),
    refetch: query.refetch,
  };
}

/** Reads a collection again from its first card, with its filter options and the badges on its tiles. */
export async function refreshUserCollectionQueries(
  queryClient: QueryClient,
  userId: string,
  filters: UserCollectionFilters,
): Promise<void> {
  // Comes before the invalidation, which makes an active list read again each page it still holds,
  // and that could be eight requests.
  rewindList(queryClient, getPagesKey(userId, filters));
  const { all, artists, albums, members } = queryKeysV3.userCollection;
  const optionKeys = [artists, albums, members].map((getKey) => getKey(userId, filters.status));
  const keys = [userPhotocardKeys.statusesBatchRoot(), all(userId), ...optionKeys];
  // `invalidateQueries` resolves even if a refetch fails. Such a failure shows in the state of the
  // query concerned, not as a rejection here.
  await Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
}
