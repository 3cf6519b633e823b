/*
 * Settles which free-play games and daily challenges count as completed, and derives the played
 * days from both.
 */
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { dayOf } from '../../days';

export const selectCompletedAttempts = (userId: string) =>
  query.selectFrom('gameAttempt').where('userId', '=', userId).where('completedAt', 'is not', null);

export const selectCompletedChallenges = (userId: string) =>
  query.selectFrom('dailyChallengeAttempt').where('userId', '=', userId).where('state', '=', 'completed');

/** The days on which a collector has completed a game or a challenge. */
export function readPlayedDays(database: Database, userId: string): Set<string> {
  // Several results on one day are several rows here; the set reduces them to one day.
  const times = selectCompletedAttempts(userId)
    .select('completedAt')
    .unionAll(selectCompletedChallenges(userId).select('completedAt'))
    .$narrowType<{ completedAt: string }>();
  return new Set(database.column(times).map(dayOf));
}
