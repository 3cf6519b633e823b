import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import type { TradingSettings } from '@/domain/records/trading';

const SETTINGS_POLL_MS = 30_000;

/** The trading settings decide which screens exist, so they follow changes made on another device within half a minute. */
export function useTradingSettings() {
  const userId = useAuthStore((state) => state.user?.id);

  return useQuery({
    queryKey: queryKeysV3.trading.settings(userId ?? null),
    queryFn: async ({ signal }) => {
      const { data } = await apiClient.get<TradingSettings>('/trading/settings', { signal });
      return data;
    },
    enabled: userId !== undefined,
    staleTime: SETTINGS_POLL_MS,
    refetchInterval: SETTINGS_POLL_MS,
    refetchOnMount: 'always',
    refetchOnWindowFocus: 'always',
  });
}
