import { skipToken, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import type { Badge, UserBadge } from '@/domain/records/badges';

const ONE_HOUR = 3_600_000;

/** All badges that there are to earn. */
export const useBadges = (enabled = true) =>
  useQuery({
    queryKey: ['badges'],
    queryFn: async ({ signal }) => (await apiClient.get<Badge[]>('/gamification/badges', { signal })).data,
    enabled,
    staleTime: ONE_HOUR,
  });

/** How far a collector has come with them; without an id, the signed-in user. */
export function useUserBadges(userId?: string, enabled = true) {
  const id = useAuthStore((state) => userId || state.user?.id);
  return useQuery({
    queryKey: queryKeysV3.userBadges.user(id),
    queryFn: id
      ? async ({ signal }) =>
          (await apiClient.get<UserBadge[]>(`/gamification/users/${pathSegment(id)}/badges`, { signal })).data
      : skipToken,
    enabled,
    // Read whenever they are shown: some are earned by what others do, such as a moderator's review.
    staleTime: 0,
  });
}
