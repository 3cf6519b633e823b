import { type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import type { Profile, ProfileStatistics } from '@/domain/records/profiles';
import { userPhotocardKeys } from '@/features/collection/statuses/keys';
import { FOLLOW_LISTS } from './queries';

const followPath = (userId: string) => `/profiles/${pathSegment(userId)}/follow`;

/** Whatever counts or marks follows. Ends when those on screen have been read again. */
async function invalidateFollowRelatedQueries(queryClient: QueryClient): Promise<void> {
  const keys = [
    queryKeysV3.profile.all(),
    queryKeysV3.search.catalog(),
    userPhotocardKeys.communityUsersRoot(),
    ...FOLLOW_LISTS.map((list) => [list]),
  ];
  await Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
}

function applyFollowChange(
  queryClient: QueryClient,
  userId: string,
  change: Partial<Pick<Profile, 'isFollowing' | 'isNotifying'>>,
) {
  // Found by what they hold: a profile may be cached under its username as well.
  queryClient.setQueriesData<Profile | ProfileStatistics>({ queryKey: queryKeysV3.profile.all() }, (cached) =>
    cached && 'id' in cached && cached.id === userId ? { ...cached, ...change } : undefined,
  );
}

// Each stays pending until the new counts are there. So it does after a failure: perhaps only the answer was lost.

export function useFollowMutation() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: (userId: string) => apiClient.post(followPath(userId)),
    onSuccess: (_, userId) => {
      // The follow is news itself, but the button needn't wait for that.
      void queryClient.invalidateQueries({ queryKey: queryKeysV3.activity.feed() });
      applyFollowChange(queryClient, userId, { isFollowing: true });
    },
    onSettled: () => invalidateFollowRelatedQueries(queryClient),
  });
}

export function useUnfollowMutation() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: (userId: string) => apiClient.delete(followPath(userId)),
    onSuccess: (_, userId) => applyFollowChange(queryClient, userId, { isFollowing: false, isNotifying: false }),
    onSettled: () => invalidateFollowRelatedQueries(queryClient),
  });
}

export function useNotifyToggleMutation() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: ({ userId, notify }: { userId: string; notify: boolean }) =>
      apiClient.patch(followPath(userId), { notify }),
    onSuccess: (_, { userId, notify }) => applyFollowChange(queryClient, userId, { isNotifying: notify }),
    onSettled: () => invalidateFollowRelatedQueries(queryClient),
  });
}
