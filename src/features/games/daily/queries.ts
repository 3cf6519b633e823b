import { type QueryState, useQuery } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { DailyChallengeStatus } from '@/domain/records/games';
import { dailyChallengeApi } from './api';

/** Asked on the dot, the service might still answer for the old day. */
const RESET_MARGIN_MS = 1000;

/** For a device whose clock runs ahead, and after a failure. */
const REPEAT_MS = 60_000;

/** This is asked at every draw, so a reset that passed while the device slept stays due until a read has ended. */
function getDelayUntilNextRead({
  data,
  fetchStatus,
  dataUpdatedAt,
  errorUpdatedAt,
}: QueryState<DailyChallengeStatus>): number | false {
  if (!data || fetchStatus !== 'idle') return false;
  const dueAt = Date.parse(data.nextResetAt) + RESET_MARGIN_MS;
  if (Math.max(dataUpdatedAt, errorUpdatedAt) >= dueAt) return REPEAT_MS;
  return Math.max(dueAt - Date.now(), RESET_MARGIN_MS);
}

/** The day's state, read again when the next challenge begins, until it is there. The screens and the reminder share it. */
export function useDailyChallengeStatus() {
  const userId = useSignedInUserId();
  return useQuery({
    queryKey: queryKeysV3.dailyChallenge.status(userId),
    queryFn: ({ signal }) => dailyChallengeApi.getStatus(signal),
    staleTime: 0,
    refetchOnMount: 'always',
    refetchInterval: ({ state }) => getDelayUntilNextRead(state),
    // A turn that is skipped would not come again for hours.
    refetchIntervalInBackground: true,
  });
}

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
