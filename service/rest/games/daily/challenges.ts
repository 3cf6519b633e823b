/*
 * Decides which daily challenge is running at a given moment and how one player stands in it. A
 * day can hold several numbered challenges, and the highest stored number is the current one.
 * Reading stores nothing: until a row exists, the day's first challenge is made up in memory, with
 * the same id each time.
 */
import type { Selectable } from 'kysely';
import type { DailyChallengeStatus } from '@/domain/records/games';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import type { Tables } from '../../../database/tables';
import { addDays, dayOf } from '../../../days';
import { CHOICE_COUNT, ROUND_COUNT, ROUND_DURATION_MS } from './rules';

export type Challenge = Selectable<Tables['dailyChallenge']>;

export const firstChallengeOf = (day: string): Challenge => ({
  id: day,
  day,
  number: 1,
  roundDurationMs: ROUND_DURATION_MS,
});

/** There is one challenge for everybody, from midnight to midnight UTC. It is stored when its first player starts. */
export function readCurrentChallenge(database: Database, now: Date): Challenge {
  const day = dayOf(now);
  const latest = query.selectFrom('dailyChallenge').selectAll().where('day', '=', day).orderBy('number', 'desc');
  // Without a row for the day this falls back to number 1, so callers get a challenge in either
  // case.
  return database.get(latest) ?? firstChallengeOf(day);
}

/** Ends the current challenge as midnight would, but within the day. */
export function beginNextChallenge(database: Database, now: Date, roundDurationMs = ROUND_DURATION_MS) {
  const { day, number } = readCurrentChallenge(database, now);
  // The first id is the bare day and later ones add their number: after 2030-05-01 comes
  // 2030-05-01-2. This holds even if number 1 was never stored.
  const next = { id: `${day}-${number + 1}`, day, number: number + 1, roundDurationMs };
  database.run(query.insertInto('dailyChallenge').values(next));
  return describeChallenge(next);
}

export const describeChallenge = ({ id, day, roundDurationMs }: Challenge) => ({
  challengeId: id,
  nextResetAt: new Date(addDays(day, 1)).toISOString(),
  config: { roundCount: ROUND_COUNT, roundDurationMs, choiceCount: CHOICE_COUNT },
});

export const findProgress = (database: Database, userId: string, challengeId: string) =>
  database.get(
    query
      .selectFrom('dailyChallengeAttempt')
      .select(['state', 'totalScore', 'startedAt', 'currentRoundStartedAt', 'completedAt'])
      .where((eb) => eb.and({ userId, challengeId })),
  );

export function readChallengeStatus(database: Database, userId: string, now: Date): DailyChallengeStatus {
  const challenge = readCurrentChallenge(database, now);
  const attempt = findProgress(database, userId, challenge.id);
  // No attempt row means that the player has not started, and attempt then stays undefined.
  return { ...describeChallenge(challenge), playState: attempt?.state ?? 'not_started', attempt };
}
