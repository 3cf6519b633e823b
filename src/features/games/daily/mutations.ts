/*
 * Wraps the two calls that change the day's challenge, starting an attempt and answering a round,
 * as mutations that carry their results into the query cache. Both go through repeatUnanswered
 * with the caller's abort signal, and both leave the cache alone once that signal has aborted. A
 * start builds the new status from its reply and writes it directly, while an answer has the
 * status and both leaderboards read anew.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import type { DailyChallengeStatus } from '@/domain/records/games';
import { invalidateGameRewards } from '../invalidateGameRewards';
import { repeatUnanswered } from '../repeatUnanswered';
import { dailyChallengeApi, type DailyChallengeSubmission } from './api';
import { isAttemptCompleted } from './attempt';

export function useStartDailyChallengeAttempt() {
  const queryClient = useQueryClient();
  const userId = useSignedInUserId();
  return useMutation({
    mutationFn: (signal: AbortSignal) => repeatUnanswered(dailyChallengeApi.start, signal),
    onSuccess(started, signal) {
      if (signal.aborted) return;
      const { challengeId, nextResetAt, config, attempt } = started;
      // The reply may hold an attempt that is already complete. The screen skips the intro on this
      // value, so it can't simply be 'started'.
      const playState = isAttemptCompleted(started) ? 'completed' : 'started';
      const status: DailyChallengeStatus = { challengeId, playState, nextResetAt, config, attempt };
      // This is the key that useDailyChallengeStatus reads, so its users see the new state without
      // another request.
      queryClient.setQueryData(queryKeysV3.dailyChallenge.status(userId), status);
    },
  });
}

export function useSubmitDailyChallengeAnswer() {
  const queryClient = useQueryClient();
  const userId = useSignedInUserId();
  return useMutation({
    mutationFn: ({ submission, signal }: { submission: DailyChallengeSubmission; signal: AbortSignal }) =>
      repeatUnanswered((limited) => dailyChallengeApi.answerRound(submission, limited), signal),
    onSuccess(result, { signal }) {
      if (signal.aborted) return;
      const { status, dailyLeaderboard, monthlyLeaderboard } = queryKeysV3.dailyChallenge;
      // The verdict waits for none of them.
      void queryClient.invalidateQueries({ queryKey: status(userId) });
      // Ranks from before this answer must not stand in the result.
      for (const queryKey of [dailyLeaderboard(), monthlyLeaderboard()]) void queryClient.resetQueries({ queryKey });
      if (isAttemptCompleted(result)) invalidateGameRewards(queryClient, userId);
    },
  });
}
