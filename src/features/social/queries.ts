/*
 * Reads the number of unread activities, treats it as fresh for 30 seconds and asks again every
 * minute while a mounted component uses the hook.
 */
import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import type { UnreadActivityCount } from '@/domain/records/feed';

export const unreadActivityCountKey = ['activity-unread-count'] as const;

export const useUnreadActivityCount = () =>
  useQuery({
    queryKey: unreadActivityCountKey,
    queryFn: async ({ signal }) => {
      const { data } = await apiClient.get<UnreadActivityCount>('/activities/unread-count', { signal });
      return data.count;
    },
    staleTime: 30_000,
    refetchInterval: 60_000,
  });
