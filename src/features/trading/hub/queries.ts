/*
 * Loads the matches of one section page by page, for the signed-in user only. A goal's matches
 * have a cache entry of their own, below the same key prefix as the general ones, so invalidating
 * that prefix reaches both. Data is stale at once and is fetched again on a new mount.
 */
import { useInfiniteQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { TradingMatch, TradingPage } from '@/domain/records/trading';
import { cursorPaging } from '../cursorPaging';
import type { MatchSection } from './matchRows';

const PAGE_SIZE = 12;

/** The collectors whose cards match the signed-in user's; with a `goalId`, those who offer a card of that goal. */
export function useTradingMatches(section: MatchSection, goalId?: string) {
  const userId = useSignedInUserId();

  return useInfiniteQuery({
    queryKey: [...queryKeysV3.trading.matches(userId, section), ...(goalId ? ['goal', goalId] : [])],
    // The cursor comes from `cursorPaging`, and the signal lets the query cancel a request that
    // nobody waits for any more.
    queryFn: async ({ pageParam: cursor, signal }) => {
      const params = { section, cursor, limit: PAGE_SIZE, goalId };
      const { data } = await apiClient.get<TradingPage<TradingMatch>>('/trading/matches', { params, signal });
      return data;
    },
    ...cursorPaging,
    enabled: !!userId,
    staleTime: 0,
  });
}
