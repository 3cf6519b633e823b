/*
 * Reads trade requests from the service: the signed-in user's list page by page, and a single
 * request by its id. Both queries carry the user's id in their key, so accounts don't share cached
 * data, and both stay idle until somebody is signed in. The path of a single request is built in
 * one place, which the mutations extend with their own endings.
 */
import { type InfiniteData, useInfiniteQuery, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { TradeRequest, TradingPage } from '@/domain/records/trading';
import { cursorPaging } from '../cursorPaging';

const PAGE_SIZE = 20;

/**
 * Ends without a slash, because the mutations append endings such as '/counter' or '/feedback'.
 */
export const requestPath = (requestId: string) => `/trading/requests/${pathSegment(requestId)}`;

/** A request that moves while the pages are read comes twice. */
const listEachOnce = ({ pages }: InfiniteData<TradingPage<TradeRequest>>) => [
  ...new Map(pages.flatMap(({ items }) => items).map((request) => [request.id, request])).values(),
];

/** The requests that the signed-in user has sent and received, in the service's order. */
export function useTradingRequests() {
  const userId = useSignedInUserId();

  // The select step flattens the pages without changing what is cached. A Map keeps the place of
  // the first occurrence but the value of the last: pages [a, b] and [newer b, c] come out as a,
  // newer b, c.
  return useInfiniteQuery({
    queryKey: queryKeysV3.trading.requests(userId),
    // The page parameter is the cursor, and the signal lets TanStack Query abort a read that is no
    // longer needed.
    queryFn: async ({ pageParam: cursor, signal }) => {
      const params = { cursor, limit: PAGE_SIZE };
      const { data } = await apiClient.get<TradingPage<TradeRequest>>('/trading/requests', { params, signal });
      return data;
    },
    ...cursorPaging,
    select: listEachOnce,
    enabled: !!userId,
    staleTime: 0,
  });
}

/** Idle without an id. */
export function useTradeRequest(requestId = '') {
  const userId = useSignedInUserId();

  // The empty default id switches the query off, so a caller may use the hook before it knows an
  // id. With 'always', a request is read again on mounting and on focus even if its cached copy
  // still counts as fresh.
  return useQuery({
    queryKey: queryKeysV3.trading.request(userId, requestId),
    queryFn: async ({ signal }) => {
      const { data } = await apiClient.get<TradeRequest>(requestPath(requestId), { signal });
      return data;
    },
    enabled: !!userId && !!requestId,
    refetchOnMount: 'always',
    refetchOnWindowFocus: 'always',
  });
}
