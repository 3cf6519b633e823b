import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import type { MobileAppVersionPolicy } from '@/domain/records/releases';

const ONE_HOUR_MS = 3_600_000;

/** The oldest app version that the service still accepts. The stored answer applies at the next start. */
export const useMobileAppVersionPolicy = () =>
  useQuery({
    queryKey: queryKeysV3.appVersion.mobilePolicy(),
    queryFn: async ({ signal }) => {
      const { data } = await apiClient.get<MobileAppVersionPolicy>('/app-version/mobile', { signal });
      return data;
    },
    staleTime: ONE_HOUR_MS,
    gcTime: 12 * ONE_HOUR_MS,
    refetchOnMount: 'always',
  });
