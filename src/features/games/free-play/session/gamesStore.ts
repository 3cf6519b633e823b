/*
 * Holds the current game session and saves it on the device. The actions hand the session to the
 * pure functions of gameSession.ts and store what those return, so the rules of play stay there.
 * On loading, the saved value passes through readStoredSession before it becomes state.
 */
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions } from '@/core/storage/persistedStore';
import type { GameDifficulty } from '@/domain/games/difficulty';
import type { GameAnswer, GameAttempt } from '@/domain/records/games';
import { randomUuid } from '@/platform/random';
import {
  answerCurrentRound,
  continueAfterFeedback,
  createGameSession,
  type GameSession,
  synchronizeGameSession,
} from './gameSession';
import { readStoredSession } from './storedSession';

type GamesState = {
  session: GameSession | null;
  /** Replaces whatever session there was. */
  startAttempt: (attempt: GameAttempt, ownerUserId: string) => void;
  answer: (answer: GameAnswer, isCorrect: boolean | null, nextDifficulty?: GameDifficulty) => void;
  continueAfterFeedback: () => void;
  markSynced: (attempt: GameAttempt) => void;
  markRefused: (completionId: string) => void;
  clearSession: () => void;
};

/** The one game of the device. It outlasts a restart and a sign-out; only its owner gets to see it. */
export const useGamesStore = create<GamesState>()(
  persist(
    (set) => {
      // Without a session nothing is called and null stays, so a late action can't bring a cleared
      // game back.
      const change = (next: (session: GameSession) => GameSession) =>
        set(({ session }) => ({ session: session && next(session) }));
      return {
        session: null,
        // The random id replaces the attempt's own, so reopening the same attempt gives a session
        // that can be told from the earlier one.
        startAttempt: (attempt, ownerUserId) =>
          set({ session: { ...createGameSession(attempt, ownerUserId), completionId: randomUuid() } }),
        answer: (...given) => change((session) => answerCurrentRound(session, ...given)),
        continueAfterFeedback: () => change(continueAfterFeedback),
        markSynced: (attempt) => change((session) => synchronizeGameSession(session, attempt)),
        // The id is compared because a refusal may arrive after another game has taken the
        // session's place.
        markRefused: (completionId) =>
          change((session) => (session.completionId === completionId ? { ...session, isRefused: true } : session)),
        clearSession: () => set({ session: null }),
      };
    },
    createPersistOptions<GamesState, Pick<GamesState, 'session'>>('games-session-v1', {
      partialize: ({ session }) => ({ session }),
      // Actions come from the fresh state, and only the session is taken from storage.
      merge: (stored, state) => ({ ...state, session: readStoredSession(stored) }),
    }),
  ),
);
