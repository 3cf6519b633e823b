import { useEffect, useRef, useState } from 'react';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { getSignedInUserId } from '@/core/session/authStore';
import { trackGameEvent } from './analytics';
import { createGameAttemptController } from './attemptController';
import { useAbandonGameAttempt, useSubmitGameRoundAnswer } from './mutations';
import { useGamesStore } from './session/gamesStore';

export function useGameAttemptController() {
  const { session, answer, continueAfterFeedback, clearSession } = useGamesStore();
  const submission = useSubmitGameRoundAnswer();
  const abandonment = useAbandonGameAttempt();
  const { networkOnline } = useNetworkStatus();

  // A failed call asks how the connection is by then, not how it was at the tap.
  const isOnline = useRef(networkOnline === true);
  useEffect(() => {
    isOnline.current = networkOnline === true;
  }, [networkOnline]);

  // oxlint-disable-next-line react/refs -- the controller reads it in its calls, never while it is made
  const [controller] = useState(() =>
    createGameAttemptController({
      getSession: () => useGamesStore.getState().session,
      getUserId: getSignedInUserId,
      isOnline: () => isOnline.current,
      answer,
      clear: clearSession,
      submit: submission.mutateAsync,
      abandon: abandonment.mutateAsync,
      track: trackGameEvent,
    }),
  );

  const isPending = submission.isPending || abandonment.isPending;
  const checked = submission.isPending ? submission.variables : undefined;
  return { ...controller, session, continueAfterFeedback, networkOnline, isPending, checked };
}
