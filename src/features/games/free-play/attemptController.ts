import { ApiError } from '@/core/api/ApiError';
import type { GameDifficulty } from '@/domain/games/difficulty';
import type { GameAnswer, GameAnswerResult } from '@/domain/records/games';
import type { trackGameEvent } from './analytics';
import type { RoundSubmission } from './api';
import { isAttemptOver } from './errors';
import type { GameSession } from './session/gameSession';

type JudgedAnswer = GameAnswerResult & { answer: GameAnswer };

interface GameAttemptOperations {
  getSession: () => GameSession | null;
  getUserId: () => string | undefined;
  isOnline: () => boolean;
  answer: (answer: GameAnswer, isCorrect: boolean | null, nextDifficulty?: GameDifficulty) => void;
  clear: () => void;
  /** The result names the answer that it judges. */
  submit: (submission: RoundSubmission) => Promise<JudgedAnswer>;
  abandon: (attemptId: string) => Promise<unknown>;
  track: typeof trackGameEvent;
}

/** Turns taps into calls and changes of the session: one at a time, and none for a session that has moved on since. */
export function createGameAttemptController(operations: GameAttemptOperations) {
  const { getSession, getUserId, isOnline, track } = operations;
  let isBusy = false;

  const isOwn = (session: GameSession | null): session is GameSession =>
    !!session && session.ownerUserId === getUserId();

  function holdsAttemptOf(snapshot: GameSession): boolean {
    const session = getSession();
    return session?.attempt.id === snapshot.attempt.id && session.ownerUserId === snapshot.ownerUserId;
  }

  function isCurrent(snapshot: GameSession): boolean {
    const session = getSession();
    return (
      isOwn(session) &&
      holdsAttemptOf(snapshot) &&
      session.completionId === snapshot.completionId &&
      session.currentRoundIndex === snapshot.currentRoundIndex &&
      session.status === snapshot.status
    );
  }

  /** Without a result the answer is kept for the service to judge at the end. */
  function record(snapshot: GameSession, answer: GameAnswer, result?: GameAnswerResult) {
    if (!isCurrent(snapshot)) return;
    const { attempt, currentRoundIndex, difficulty, score } = snapshot;
    const round = currentRoundIndex + 1;
    operations.answer(answer, result?.isCorrect ?? null, result?.nextDifficulty);
    track('game_round_answer', attempt, { round, difficulty, correct: result?.isCorrect });
    if (round === attempt.rounds.length) {
      track('game_attempt_complete', attempt, { score: result && score + Number(result.isCorrect) });
    }
  }

  return {
    /**
     * Fails when the service refuses, or can't be reached although the device is online. A game that was ended on another
     * device is closed here too.
     */
    submit: async (answer: GameAnswer): Promise<void> => {
      const snapshot = getSession();
      if (isBusy || !isOwn(snapshot) || snapshot.status !== 'playing') return;
      const round = snapshot.attempt.rounds[snapshot.currentRoundIndex];
      if (!round) return;
      if (!isOnline()) return record(snapshot, answer);

      isBusy = true;
      try {
        const judged = await operations.submit({ attemptId: snapshot.attempt.id, roundId: round.id, answer });
        record(snapshot, judged.answer, judged);
      } catch (error) {
        if (!isCurrent(snapshot)) return;
        if (isAttemptOver(error)) operations.clear();
        if (error instanceof ApiError || isOnline()) throw error;
        record(snapshot, answer);
      } finally {
        isBusy = false;
      }
    },

    abandon: async (): Promise<void> => {
      const snapshot = getSession();
      if (isBusy || !isOwn(snapshot) || !isOnline()) return;

      isBusy = true;
      try {
        await operations.abandon(snapshot.attempt.id);
        // A verdict may have ended meanwhile; the attempt is gone all the same.
        if (holdsAttemptOf(snapshot)) operations.clear();
      } finally {
        isBusy = false;
      }
    },
  };
}
