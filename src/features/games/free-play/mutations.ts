import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import { queryKeysV3 } from '@/core/query/keys';
import { getSignedInUserId } from '@/core/session/authStore';
import type { GameAnswer, GameAttempt } from '@/domain/records/games';
import type { StartGameAttempt } from '@/domain/schemas/games';
import { repeatUnanswered, UNHURRIED_WAIT_MS } from '../repeatUnanswered';
import { trackGameEvent } from './analytics';
import { gamesApi, type RoundSubmission } from './api';
import { isAnotherAttemptActive, isAttemptOver } from './errors';
import { setActiveAttempt } from './queries';
import { useGamesStore } from './session/gamesStore';

/** An attempt that is under way is taken over, whatever its mode and scope. */
async function startOrResumeGameAttempt(game: StartGameAttempt): Promise<{ attempt: GameAttempt; resumed: boolean }> {
  try {
    const start = (signal: AbortSignal) => gamesApi.startAttempt(game, signal);
    return { attempt: await repeatUnanswered(start, undefined, UNHURRIED_WAIT_MS), resumed: false };
  } catch (error) {
    const attempt = isAnotherAttemptActive(error) ? await gamesApi.getActiveAttempt() : null;
    if (!attempt) throw error;
    return { attempt, resumed: true };
  }
}

/** Opens the game in the session store, also when the view that asked for it has gone. */
export function useStartGameAttempt() {
  const queryClient = useQueryClient();
  return useMutation({
    async mutationFn(game: StartGameAttempt) {
      const userId = getSignedInUserId();
      const { attempt, resumed } = await startOrResumeGameAttempt(game);
      if (!userId || userId !== getSignedInUserId()) return;
      useGamesStore.getState().startAttempt(attempt, userId);
      trackGameEvent(resumed ? 'game_attempt_resume' : 'game_attempt_start', attempt);
      await setActiveAttempt(queryClient, userId, attempt);
    },
  });
}

export function useAbandonGameAttempt() {
  const queryClient = useQueryClient();
  return useMutation({
    async mutationFn(attemptId: string) {
      const userId = getSignedInUserId();
      const abandon = (signal: AbortSignal) => gamesApi.abandonAttempt(attemptId, signal);
      await repeatUnanswered(abandon, undefined, UNHURRIED_WAIT_MS).catch((error: unknown) => {
        if (!isAttemptOver(error)) throw error;
      });
      await setActiveAttempt(queryClient, userId, null);
    },
  });
}

async function findRecordedAnswer(roundId: string, signal: AbortSignal): Promise<GameAnswer | undefined> {
  const attempt = await gamesApi.getActiveAttempt(signal);
  return attempt?.answers.find((recorded) => recorded.roundId === roundId)?.answer;
}

/**
 * The first answer to a round counts, also when its verdict was lost on the way. The result names the answer that it
 * judges, which then isn't the one given now.
 */
export function useSubmitGameRoundAnswer() {
  const queryClient = useQueryClient();
  // The app may have been closed while it waited for a verdict.
  const mayBeAnswered = useRef(true);
  return useMutation({
    mutationFn: (given: RoundSubmission) =>
      repeatUnanswered(async (signal) => {
        const recorded = mayBeAnswered.current ? await findRecordedAnswer(given.roundId, signal) : undefined;
        const answer = recorded ?? given.answer;
        mayBeAnswered.current = true;
        const verdict = await gamesApi.submitRoundAnswer({ ...given, answer }, signal);
        mayBeAnswered.current = false;
        return { ...verdict, answer };
      }),
    onSuccess: () =>
      void queryClient.invalidateQueries({ queryKey: queryKeysV3.games.activeAttempt(getSignedInUserId()) }),
    // Or the screen would take the game over again.
    onError: async (error) => {
      if (isAttemptOver(error)) await setActiveAttempt(queryClient, getSignedInUserId(), null);
    },
  });
}
