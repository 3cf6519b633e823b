import { useInfiniteQuery, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { getNextPageParam } from '@/core/query/getNextPageParam';
import { queryKeysV3 } from '@/core/query/keys';
import type { ActivityEntry, UnreadActivityCount } from '@/domain/records/feed';
import type { Page } from '@/domain/records/page';

const PAGE_SIZE = 20;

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

/** What has happened around the signed-in collector, newest first. Home and the activity page share its pages. */
export const useActivityFeed = (options?: { enabled?: boolean; refetchOnMount?: 'always' }) =>
  useInfiniteQuery({
    queryKey: queryKeysV3.activity.feed(),
    queryFn: async ({ pageParam, signal }) => {
      const params = { page: pageParam, pageSize: PAGE_SIZE };
      return (await apiClient.get<Page<ActivityEntry>>('/activities/feed', { params, signal })).data;
    },
    initialPageParam: 0,
    getNextPageParam,
    ...options,
  });

export type ActivityFeed = ReturnType<typeof useActivityFeed>;
