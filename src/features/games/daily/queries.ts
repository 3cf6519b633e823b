import { useQuery } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { dailyChallengeApi } from './api';

/** Asked on the dot, the service might still answer for the old day. */
const RESET_MARGIN_MS = 1000;

function getDelayUntilNextChallenge(nextResetAt = ''): number | false {
  const delay = Date.parse(nextResetAt) - Date.now() + RESET_MARGIN_MS;
  return delay > 0 ? delay : false;
}

/** The day's state, read again when the next challenge begins. Screens name no user; the reminder does. */
export function useDailyChallengeStatus({ enabled = true, userId }: { enabled?: boolean; userId?: string } = {}) {
  return useQuery({
    queryKey: queryKeysV3.dailyChallenge.status(userId),
    queryFn: ({ signal }) => dailyChallengeApi.getStatus(signal),
    enabled,
    staleTime: 0,
    refetchOnMount: 'always',
    refetchInterval: ({ state }) => getDelayUntilNextChallenge(state.data?.nextResetAt),
    // A turn that is skipped would not come again for hours.
    refetchIntervalInBackground: true,
  });
}

/** Every key under which the status is held: a change must reach them all. */
export const getDailyChallengeStatusQueryKeys = (userId?: string) => [
  queryKeysV3.dailyChallenge.status(),
  ...(userId ? [queryKeysV3.dailyChallenge.status(userId)] : []),
];

export function useDailyChallengeLeaderboards(enabled: boolean) {
  const daily = useQuery({
    queryKey: queryKeysV3.dailyChallenge.dailyLeaderboard(),
    queryFn: ({ signal }) => dailyChallengeApi.getDailyLeaderboard(signal),
    enabled,
  });
  const monthly = useQuery({
    queryKey: queryKeysV3.dailyChallenge.monthlyLeaderboard(),
    queryFn: ({ signal }) => dailyChallengeApi.getMonthlyLeaderboard(signal),
    enabled,
  });
  return { daily, monthly };
}
