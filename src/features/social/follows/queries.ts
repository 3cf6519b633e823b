import { useInfiniteQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { getNextPageParamByTotal } from '@/core/query/getNextPageParam';
import type { Page } from '@/domain/records/page';
import type { FollowListUser } from '@/domain/records/profiles';

const PAGE_SIZE = 20;

/** Each is also the first element of its lists' keys. */
export const FOLLOW_LISTS = ['followers', 'following'] as const;
export type FollowList = (typeof FOLLOW_LISTS)[number];

export type FollowListPage = Pick<Page<FollowListUser>, 'data' | 'total'>;

const useFollowList = (list: FollowList, userId: string, enabled: boolean) =>
  useInfiniteQuery({
    queryKey: [list, userId],
    queryFn: async ({ pageParam, signal }) => {
      const params = { page: pageParam, pageSize: PAGE_SIZE };
      return (await apiClient.get<FollowListPage>(`/profiles/${pathSegment(userId)}/${list}`, { params, signal })).data;
    },
    initialPageParam: 0,
    getNextPageParam: getNextPageParamByTotal,
    enabled: enabled && userId !== '',
    // Read whenever it is shown, so that it agrees with the count that led to it.
    staleTime: 0,
  });

export const useFollowers = (userId: string, enabled = true) => useFollowList('followers', userId, enabled);

export const useFollowing = (userId: string, enabled = true) => useFollowList('following', userId, enabled);
