/*
 * Wraps the five calls of the daily challenge, each of which takes an abort signal and returns the
 * response's data.
 */
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import type {
  DailyChallengeAnswerResult,
  DailyChallengeAttempt,
  DailyChallengeStatus,
  DailyLeaderboard,
  MonthlyLeaderboard,
} from '@/domain/records/games';
import type { DailyChallengeAnswerBody } from '@/domain/schemas/games';

const CHALLENGE = '/gamification/daily-challenge';

/**
 * Carries the round along with the answer, though the service takes it in the path; `answerRound`
 * parts the two.
 */
export type DailyChallengeSubmission = DailyChallengeAnswerBody & { roundId: string };

export const dailyChallengeApi = {
  getStatus: async (signal: AbortSignal) =>
    (await apiClient.get<DailyChallengeStatus>(`${CHALLENGE}/status`, { signal })).data,

  /** An attempt that is under way comes back as it stands. */
  start: async (signal: AbortSignal) =>
    (await apiClient.post<DailyChallengeAttempt>(`${CHALLENGE}/start`, undefined, { signal })).data,

  // All fields but `roundId` form the body, so a field added to the answer is sent with no change
  // here.
  async answerRound({ roundId, ...answer }: DailyChallengeSubmission, signal: AbortSignal) {
    const path = `${CHALLENGE}/rounds/${pathSegment(roundId)}/answer`;
    return (await apiClient.post<DailyChallengeAnswerResult>(path, answer, { signal })).data;
  },

  getDailyLeaderboard: async (signal: AbortSignal) =>
    (await apiClient.get<DailyLeaderboard>(`${CHALLENGE}/leaderboard/daily`, { signal })).data,

  getMonthlyLeaderboard: async (signal: AbortSignal) =>
    (await apiClient.get<MonthlyLeaderboard>(`${CHALLENGE}/leaderboard/monthly`, { signal })).data,
};
