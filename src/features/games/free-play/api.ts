/*
 * Wraps the HTTP calls for game attempts and returns the response data, without the response
 * around it. Both reads accept an optional abort signal, while the calls that change an attempt
 * demand one, so a caller can't forget to pass on its cancellation. Failures are not caught here;
 * callers sort them by status with the helpers in errors.ts.
 */
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import type {
  CompletedGameAttempt,
  GameAnswer,
  GameAnswerResult,
  GameAttempt,
  GamesProfile,
} from '@/domain/records/games';
import type { GameCompletion, StartGameAttempt } from '@/domain/schemas/games';

const GAMES = '/gamification/games';
const attemptPath = (attemptId: string) => `${GAMES}/attempts/${pathSegment(attemptId)}`;

export type RoundSubmission = { attemptId: string; roundId: string; answer: GameAnswer };

export const gamesApi = {
  getProfile: async (signal?: AbortSignal) => (await apiClient.get<GamesProfile>(`${GAMES}/profile`, { signal })).data,

  // Null has a meaning for callers: a start that met a conflict rethrows it when no attempt comes
  // back.
  getActiveAttempt: async (signal?: AbortSignal) =>
    (await apiClient.get<GameAttempt | null>(`${GAMES}/attempts/active`, { signal })).data,

  startAttempt: async (game: StartGameAttempt, signal: AbortSignal) =>
    (await apiClient.post<GameAttempt>(`${GAMES}/attempts`, game, { signal })).data,

  abandonAttempt: async (attemptId: string, signal: AbortSignal) =>
    (await apiClient.delete(attemptPath(attemptId), { signal })).data,

  submitRoundAnswer: async ({ attemptId, roundId, answer }: RoundSubmission, signal: AbortSignal) => {
    // Both ids pass through pathSegment, and only the answer travels in the body.
    const path = `${attemptPath(attemptId)}/rounds/${pathSegment(roundId)}/answer`;
    return (await apiClient.post<GameAnswerResult>(path, { answer }, { signal })).data;
  },

  completeAttempt: async (attemptId: string, completion: GameCompletion, signal: AbortSignal) =>
    (await apiClient.post<CompletedGameAttempt>(`${attemptPath(attemptId)}/complete`, completion, { signal })).data,
};
