/*
 * Sends a finished game from the games store to the service and writes the outcome back to the
 * store. One effect sends the session while it waits for sync, belongs to the signed-in user and
 * the network is up. After a failure a second effect raises a counter, which changes the send key
 * and so lets the first effect send again. Success ends in `markSynced`, a refusal in
 * `markRefused`.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import { trackCustomEvent } from '@/core/analytics/track';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { isSignedInAs, useSignedInUserId } from '@/core/session/authStore';
import { invalidateGameRewards } from '../invalidateGameRewards';
import { repeatUnanswered, UNHURRIED_WAIT_MS } from '../repeatUnanswered';
import { gamesApi } from './api';
import { isCompletionRefused } from './errors';
import { setActiveAttempt } from './queries';
import type { GameSession } from './session/gameSession';
import { useGamesStore } from './session/gamesStore';

const RETRY_COUNT = 3;
const REARM_MS = 15_000;

function useCompleteGameAttempt() {
  const queryClient = useQueryClient();
  return useMutation({
    // Within one run an unanswered request is cut off and repeated with waits of 8, 16 and 32
    // seconds; only then does the run fail and `retry` take over.
    mutationFn: ({ attempt, completionId, completedAt, answers }: GameSession) =>
      repeatUnanswered(
        (signal) =>
          gamesApi.completeAttempt(
            attempt.id,
            { completionId, completedAt: completedAt ?? new Date().toISOString(), answers },
            signal,
          ),
        undefined,
        UNHURRIED_WAIT_MS,
      ),
    // The count starts at 0, so three retries follow the first run. A refusal is final and stops
    // them at once.
    retry: (failureCount, error) => failureCount < RETRY_COUNT && !isCompletionRefused(error),
    // Gives 1, 2 and 4 seconds.
    retryDelay: (failureCount) => 1000 * 2 ** failureCount,
    async onSuccess(completed, { ownerUserId }) {
      const userId = ownerUserId ?? undefined;
      await setActiveAttempt(queryClient, userId, null);
      useGamesStore.getState().markSynced(completed);
      invalidateGameRewards(queryClient, userId);
      if (completed.newlyCompleted) {
        trackCustomEvent('game_result_synchronized', { mode: completed.mode, score: completed.score });
      }
    },
    async onError(error, session) {
      // A retry that went out under another account says nothing about the owner's attempt.
      if (!isCompletionRefused(error) || !isSignedInAs(session.ownerUserId)) return;
      await setActiveAttempt(queryClient, session.ownerUserId ?? undefined, null);
      useGamesStore.getState().markRefused(session.completionId);
    },
  });
}

/** Sends a finished game to the service as soon as there is a connection, and keeps at it until it is taken or refused. */
export function useGameCompletionSync(): void {
  const session = useGamesStore((state) => state.session);
  const userId = useSignedInUserId();
  const isOnline = useNetworkStatus().networkOnline === true;
  const { mutate: complete, isPending, error } = useCompleteGameAttempt();
  const [rearmCount, setRearmCount] = useState(0);
  const lastSentKey = useRef<string>(undefined);
  const isWaiting = session?.status === 'pending_sync' && !session.isRefused && session.ownerUserId === userId;

  useEffect(() => {
    // Losing the connection forgets the key, so the same game goes out at once on reconnection
    // without waiting for the counter.
    if (!isOnline) lastSentKey.current = undefined;
    if (!isOnline || !isWaiting || isPending) return;
    const key = `${session.completionId}:${rearmCount}`;
    if (key === lastSentKey.current) return;
    // Set before sending: when the run fails, `isPending` drops and this effect runs again, and
    // the equal key keeps it from looping without a pause.
    lastSentKey.current = key;
    complete(session);
  }, [session, isWaiting, isOnline, isPending, rearmCount, complete]);

  useEffect(() => {
    if (!error || !isOnline || !isWaiting) return;
    const timer = setTimeout(() => setRearmCount((count) => count + 1), REARM_MS);
    return () => clearTimeout(timer);
  }, [error, isOnline, isWaiting]);
}
