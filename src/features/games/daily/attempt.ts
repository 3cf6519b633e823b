import { formatISO } from 'date-fns/formatISO';
import { clamp } from '@/domain/clamp';
import type { DailyChallengeAnswerResult, DailyChallengeAttempt } from '@/domain/records/games';

/** Worked out from the service's start of the round, so lost ticks and a visit to another app change nothing. */
export function getRemainingMs(startedAt: Date | string | null | undefined, durationMs: number): number {
  if (!startedAt) return durationMs;
  const elapsedMs = Date.now() - new Date(startedAt).getTime();
  return clamp(durationMs - elapsedMs, 0, durationMs);
}

/** Rounded up: "00" shows only when the time is over. */
export const formatSeconds = (milliseconds: number): string => String(Math.ceil(milliseconds / 1000)).padStart(2, '0');

export const isAttemptCompleted = (attempt: { attempt: DailyChallengeAnswerResult['attempt'] } | null): boolean =>
  attempt?.attempt.state === 'completed' || !!attempt?.attempt.completedAt;

export const findOpenRound = (attempt: DailyChallengeAttempt | null) =>
  attempt?.rounds.find(({ id }) => !attempt.answers.some(({ roundId }) => roundId === id));

/** The attempt after an answer. A result that arrives twice adds nothing the second time. */
export function mergeSubmitResponse(
  current: DailyChallengeAttempt | null,
  { nextRound, attempt, awardedPoints, timing, ...verdict }: DailyChallengeAnswerResult,
): DailyChallengeAttempt | null {
  if (!current) return null;
  const { rounds, answers } = current;
  const answer = {
    ...verdict,
    score: awardedPoints,
    usedRemainingMs: timing.usedRemainingMs,
    answeredAt: formatISO(Date.now()),
  };
  return {
    ...current,
    attempt: { ...current.attempt, ...attempt, startedAt: current.attempt.startedAt },
    rounds: nextRound && !rounds.some(({ id }) => id === nextRound.id) ? [...rounds, nextRound] : rounds,
    answers: answers.some(({ roundId }) => roundId === answer.roundId) ? answers : [...answers, answer],
  };
}
