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

  getActiveAttempt: async (signal?: AbortSignal) =>
    (await apiClient.get<GameAttempt | null>(`${GAMES}/attempts/active`, { signal })).data,

  startAttempt: async (game: StartGameAttempt) => (await apiClient.post<GameAttempt>(`${GAMES}/attempts`, game)).data,

  abandonAttempt: async (attemptId: string) => (await apiClient.delete(attemptPath(attemptId))).data,

  submitRoundAnswer: async ({ attemptId, roundId, answer }: RoundSubmission, signal: AbortSignal) => {
    const path = `${attemptPath(attemptId)}/rounds/${pathSegment(roundId)}/answer`;
    return (await apiClient.post<GameAnswerResult>(path, { answer }, { signal })).data;
  },

  completeAttempt: async (attemptId: string, completion: GameCompletion) =>
    (await apiClient.post<CompletedGameAttempt>(`${attemptPath(attemptId)}/complete`, completion)).data,
};
