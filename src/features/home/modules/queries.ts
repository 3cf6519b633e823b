/*
 * Loads the server data of the home page: promotions, upcoming albums and the paged feed of
 * favourite artists. The two plain queries remove repeated ids before their result is cached. The
 * feed keeps its pages as they come, so a reader that joins them has to remove repeats itself.
 */
import { useInfiniteQuery, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { getNextPageParam } from '@/core/query/getNextPageParam';
import { queryKeysV3 } from '@/core/query/keys';
import { uniqueById } from '@/core/query/uniqueById';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import type { Album } from '@/domain/records/catalogue';
import type { Promotion, StansFeedPage } from '@/domain/records/feed';

/**
 * In milliseconds, so five minutes in which cached data counts as fresh.
 */
const staleTime = 300_000;
const STANS_PAGE_SIZE = 4;

/** The newest cards, as home shows them. */
export const RECENT_ADDITIONS = { list: 'home', pageSize: 8, maxPages: 1 };

export const usePromotions = ({ enabled = true } = {}) =>
  useQuery({
    queryKey: queryKeysV3.feed.promotions(),
    // The `signal` lets React Query abort the request when the query is cancelled.
    queryFn: async ({ signal }) =>
      uniqueById((await apiClient.get<Promotion[]>('/promotions/active', { signal })).data),
    staleTime,
    enabled,
  });

/**
 * The limit is part of the key, so lists of different lengths are cached apart and don't overwrite
 * each other.
 */
export const useUpcomingReleases = ({ enabled = true, limit = 10 } = {}) =>
  useQuery({
    queryKey: [...queryKeysV3.feed.upcomingReleases(), limit],
    queryFn: async ({ signal }) =>
      uniqueById((await apiClient.get<Album[]>('/albums/upcoming', { params: { limit }, signal })).data),
    staleTime,
    enabled,
  });

/** The service may say "no more" by answering nothing at all. */
const normalizeStansFeedPage = (body: StansFeedPage | null, page: number, pageSize: number): StansFeedPage =>
  body ?? { data: [], total: 0, page, pageSize, totalPages: 0 };

/** What is new of the collector's favourite artists, a few artists at a time. */
export function useStansFeed({ enabled = true } = {}) {
  const query = useInfiniteQuery({
    queryKey: queryKeysV3.feed.stans(),
    // Pages count from 0, as `initialPageParam` says. An empty answer becomes a page with an empty
    // `data` list, so that readers can use `page.data` without a check.
    queryFn: async ({ pageParam: page, signal }) => {
      const params = { page, pageSize: STANS_PAGE_SIZE };
      const { data } = await apiClient.get<StansFeedPage | null>('/feed/stans', { params, signal });
      return normalizeStansFeedPage(data, page, STANS_PAGE_SIZE);
    },
    initialPageParam: 0,
    getNextPageParam,
    staleTime,
    enabled,
  });

  // Fields are picked by name because React Query tracks which ones are read; spreading the result
  // would subscribe to them all.
  return {
    data: query.data,
    isEnabled: query.isEnabled,
    isLoading: query.isLoading,
    isFetchingNextPage: query.isFetchingNextPage,
    isPaused: query.isPaused,
    isError: query.isError,
    hasNextPage: query.hasNextPage,
    refetch: query.refetch,
    // The error block changes the list's length, which would ask again and again.
    fetchNextPageSafely: useSafeFetchNextPage(query, !query.isError),
  };
}

export type StansFeed = ReturnType<typeof useStansFeed>;
