import { useMutation, useQueryClient } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import type { DailyChallengeStatus } from '@/domain/records/games';
import { invalidateGameRewards } from '../invalidateGameRewards';
import { dailyChallengeApi, type DailyChallengeSubmission } from './api';
import { isAttemptCompleted } from './attempt';
import { getDailyChallengeStatusQueryKeys } from './queries';

export function useStartDailyChallengeAttempt() {
  const queryClient = useQueryClient();
  const userId = useAuthStore((state) => state.user?.id);
  return useMutation({
    mutationFn: (signal: AbortSignal) => dailyChallengeApi.start(signal),
    onSuccess(started, signal) {
      if (signal.aborted) return;
      const { challengeId, nextResetAt, config, attempt } = started;
      const playState = isAttemptCompleted(started) ? 'completed' : 'started';
      const status: DailyChallengeStatus = { challengeId, playState, nextResetAt, config, attempt };
      for (const queryKey of getDailyChallengeStatusQueryKeys(userId)) queryClient.setQueryData(queryKey, status);
    },
  });
}

export function useSubmitDailyChallengeAnswer() {
  const queryClient = useQueryClient();
  const userId = useAuthStore((state) => state.user?.id);
  return useMutation({
    mutationFn: ({ submission, signal }: { submission: DailyChallengeSubmission; signal: AbortSignal }) =>
      dailyChallengeApi.answerRound(submission, signal),
    onSuccess(result, { signal }) {
      if (signal.aborted) return;
      const { dailyLeaderboard, monthlyLeaderboard } = queryKeysV3.dailyChallenge;
      // The verdict waits for none of them.
      for (const queryKey of [...getDailyChallengeStatusQueryKeys(userId), dailyLeaderboard(), monthlyLeaderboard()]) {
        void queryClient.invalidateQueries({ queryKey });
      }
      if (isAttemptCompleted(result)) invalidateGameRewards(queryClient, userId);
    },
  });
}
