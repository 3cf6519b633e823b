import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { TradingPairEligibility, TradingSettings } from '@/domain/records/trading';

const POLL_MS = 30_000;

/** The trading settings decide which screens exist, so they follow changes made on another device within half a minute. */
export function useTradingSettings() {
  const userId = useSignedInUserId();

  return useQuery({
    queryKey: queryKeysV3.trading.settings(userId ?? null),
    queryFn: async ({ signal }) => {
      const { data } = await apiClient.get<TradingSettings>('/trading/settings', { signal });
      return data;
    },
    enabled: userId !== undefined,
    staleTime: POLL_MS,
    refetchInterval: POLL_MS,
    refetchOnMount: 'always',
    refetchOnWindowFocus: 'always',
  });
}

/** Whether the signed-in user may ask this collector for a trade without a match. */
export function useTradingPairEligibility(otherUserId: string | undefined, enabled = true) {
  const userId = useSignedInUserId();

  return useQuery({
    queryKey: [...queryKeysV3.trading.matchesRoot(userId), 'eligibility', otherUserId],
    queryFn: async ({ signal }) => {
      const path = `/trading/matches/${pathSegment(otherUserId ?? '')}/eligibility`;
      const { data } = await apiClient.get<TradingPairEligibility>(path, { signal });
      return data;
    },
    enabled: enabled && !!userId && !!otherUserId,
    staleTime: POLL_MS,
    refetchInterval: POLL_MS,
    refetchOnMount: 'always',
  });
}
