import { useEffect, useRef } from 'react';
import { useSignedInUserId } from '@/core/session/authStore';
import { GamesCatalogue } from './catalogue/GamesCatalogue';
import { trackGameEvent } from './free-play/analytics';
import { useActiveGameAttempt } from './free-play/queries';
import { useGamesStore } from './free-play/session/gamesStore';
import { useGameCompletionSync } from './free-play/useGameCompletionSync';
import { GameAttemptView } from './free-play/views/GameAttemptView';

/** The games tab: the collector's game while there is one, else the choice of games. */
export function GamesScreen() {
  useGameCompletionSync();
  const isPlaying = useOwnSession();
  return isPlaying ? <GameAttemptView /> : <GamesCatalogue />;
}

/** Drops another account's game, takes over one that was begun or played on elsewhere, and tells whether there is one. */
function useOwnSession(): boolean {
  const userId = useSignedInUserId();
  const { session, startAttempt, clearSession } = useGamesStore();
  const { data: activeAttempt } = useActiveGameAttempt();
  const reportedAttemptId = useRef<string>(undefined);

  useEffect(() => {
    if (!userId || !activeAttempt) return;
    const { id, answers } = activeAttempt;
    const isSameGame = session?.status === 'playing' && session.attempt.id === id;
    // One answer more may be our own, whose reply was lost.
    if (!session || (isSameGame && answers.length > session.answers.length + 1)) startAttempt(activeAttempt, userId);
  }, [session, userId, activeAttempt, startAttempt]);

  useEffect(() => {
    if (!session || !userId) return;
    const { ownerUserId, attempt, answers, status } = session;
    if (ownerUserId && ownerUserId !== userId) {
      clearSession();
    } else if (answers.length > 0 && status !== 'synced' && reportedAttemptId.current !== attempt.id) {
      reportedAttemptId.current = attempt.id;
      trackGameEvent('game_attempt_resume', attempt);
    }
  }, [session, userId, clearSession]);

  return !!session && session.ownerUserId === userId;
}
