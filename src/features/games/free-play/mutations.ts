import { useMutation, useQueryClient } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { getSignedInUserId } from '@/core/session/authStore';
import type { GameAttempt } from '@/domain/records/games';
import type { StartGameAttempt } from '@/domain/schemas/games';
import { trackGameEvent } from './analytics';
import { gamesApi } from './api';
import { isAnotherAttemptActive, isAttemptOver } from './errors';
import { setActiveAttempt } from './queries';
import { useGamesStore } from './session/gamesStore';

/** An attempt that is under way is taken over, whatever its mode and scope. */
async function startOrResumeGameAttempt(game: StartGameAttempt): Promise<{ attempt: GameAttempt; resumed: boolean }> {
  try {
    return { attempt: await gamesApi.startAttempt(game), resumed: false };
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
      await gamesApi.abandonAttempt(attemptId).catch((error: unknown) => {
        if (!isAttemptOver(error)) throw error;
      });
      await setActiveAttempt(queryClient, userId, null);
    },
  });
}

export function useSubmitGameRoundAnswer() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: gamesApi.submitRoundAnswer,
    onSuccess: () =>
      void queryClient.invalidateQueries({ queryKey: queryKeysV3.games.activeAttempt(getSignedInUserId()) }),
  });
}
