/*
 * Tells how a player stands in the challenge of the current UTC day, together with a fixed
 * configuration. The date itself is the challenge id, and nothing is written: without an attempt
 * the state is not_started.
 */
import type { DailyChallengeConfig, DailyChallengeStatus } from '@/domain/records/games';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';

const config: DailyChallengeConfig = { roundCount: 5, roundDurationMs: 15_000, choiceCount: 4 };

/** There is one challenge for everybody, from midnight to midnight UTC. */
export function readDailyChallengeStatus(database: Database, userId: string, now: Date): DailyChallengeStatus {
  const challengeId = now.toISOString().slice(0, 10);
  // Date.UTC carries a day past the month's end over, so January 32 becomes February 1.
  const nextResetAt = new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth(), now.getUTCDate() + 1)).toISOString();
  const attempt = database.get(
    query
      .selectFrom('dailyChallengeAttempt')
      .select(['state', 'totalScore'])
      .where((eb) => eb.and({ userId, challengeId })),
  );
  return {
    challengeId,
    playState: attempt?.state ?? 'not_started',
    nextResetAt,
    config,
    attempt: attempt && { totalScore: attempt.totalScore },
  };
}
