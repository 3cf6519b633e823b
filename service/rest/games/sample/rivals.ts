import { picksFor } from '../../../art/picks';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { collectors, userIdOf } from '../../../sampleData/collectors';
import type { Challenge } from '../daily/challenges';
import { MAXIMUM_SCORE } from '../daily/rules';

const rivalIds = collectors.slice(7, 19).map(({ username }) => userIdOf(username));

/** A dozen collectors play every challenge, also those after the sample data was made, so that ranks mean something. */
export function addRivalResults(database: Database, { id: challengeId }: Challenge, time: Date): void {
  const playedAt = time.toISOString();
  // Their accounts can be deleted like any other.
  const userIds = database.column(query.selectFrom('user').select('id').where('id', 'in', rivalIds));
  const results = userIds.map((userId) => ({
    userId,
    challengeId,
    state: 'completed' as const,
    totalScore: Math.round(picksFor(`${challengeId}:${userId}`).between(0.18, 0.95) * MAXIMUM_SCORE),
    startedAt: playedAt,
    completedAt: playedAt,
  }));
  if (results.length > 0) database.run(query.insertInto('dailyChallengeAttempt').orIgnore().values(results));
}
