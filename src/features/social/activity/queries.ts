/*
 * Reads the activity of the signed-in user: the number of unread entries, asked for again every
 * minute, and the feed, either as its first page alone or page by page. Both feed reads share one
 * fetch function and a key prefix, so invalidating that prefix reaches the two of them. The paged
 * list starts from the first page if the cache already holds it.
 */
import { useInfiniteQuery, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { getNextPageParam } from '@/core/query/getNextPageParam';
import { queryKeysV3 } from '@/core/query/keys';
import type { ActivityEntry, UnreadActivityCount } from '@/domain/records/feed';
import type { Page } from '@/domain/records/page';

/**
 * One size for both feed queries, because the cached first page becomes page 0 of the list. With
 * 10 there and 20 here, page 1 would start at entry 20 and entries 10 to 19 would be missing.
 */
const PAGE_SIZE = 20;

export const unreadActivityCountKey = ['activity-unread-count'] as const;

export const useUnreadActivityCount = () =>
  useQuery({
    queryKey: unreadActivityCountKey,
    queryFn: async ({ signal }) => {
      // Handing on the signal lets the cancelQueries call in the mutation abort this request, so
      // that an older count can't overwrite the zero.
      const { data } = await apiClient.get<UnreadActivityCount>('/activities/unread-count', { signal });
      return data.count;
    },
    staleTime: 30_000,
    refetchInterval: 60_000,
  });

async function fetchFeedPage(page: number, signal: AbortSignal): Promise<Page<ActivityEntry>> {
  const params = { page, pageSize: PAGE_SIZE };
  return (await apiClient.get<Page<ActivityEntry>>('/activities/feed', { params, signal })).data;
}

const latestActivitiesKey = [...queryKeysV3.activity.feed(), 'latest'] as const;

/** The newest entries of the feed, apart from its list: home stays built, and would read again whatever that has loaded. */
export const useLatestActivities = ({ enabled = true } = {}) =>
  useQuery({ queryKey: latestActivitiesKey, queryFn: ({ signal }) => fetchFeedPage(0, signal), enabled });

/** What has happened around the signed-in collector, newest first. Every opening reads it again. */
export function useActivityFeed() {
  const queryClient = useQueryClient();
  return useInfiniteQuery({
    queryKey: [...queryKeysV3.activity.feed(), 'list'],
    queryFn: ({ pageParam, signal }) => fetchFeedPage(pageParam, signal),
    initialPageParam: 0,
    getNextPageParam,
    // The cached page shows at once, and staleTime 0 still has it read again on mount. With
    // nothing cached this gives undefined, and the query starts out pending.
    initialData: () => {
      const latest = queryClient.getQueryData<Page<ActivityEntry>>(latestActivitiesKey);
      return latest && { pages: [latest], pageParams: [0] };
    },
    staleTime: 0,
  });
}

export type ActivityFeed = ReturnType<typeof useActivityFeed>;
