/*
 * Checks the status of the daily challenge against a stored result, with the time passed in so
 * that the change of day can be tested exactly.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { query } from '../../database/query';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import { readDailyChallengeStatus } from './dailyChallenge';

const service = setUpService();

test('an attempt counts for its player until midnight UTC', async () => {
  const { database } = service;
  const attempt = {
    userId: userIdOf('mina'),
    challengeId: '2024-12-31',
    totalScore: 420,
    startedAt: '2024-12-31T08:00:00.000Z',
  };
  await database.write(() =>
    database.run(query.insertInto('dailyChallengeAttempt').values({ ...attempt, state: 'completed' })),
  );

  // Each case gives the player, the time, and then the expected state, score and next reset. One
  // second after 23:59:59 Mina's result no longer counts, and Jun never sees it.
  const cases = [
    ['mina', '2024-12-31T23:59:59Z', 'completed', 420, '2025-01-01T00:00:00.000Z'],
    ['mina', '2025-01-01T00:00:00Z', 'not_started', undefined, '2025-01-02T00:00:00.000Z'],
    ['jun', '2024-12-31T12:00:00Z', 'not_started', undefined, '2025-01-01T00:00:00.000Z'],
  ] as const;
  for (const [username, time, ...expected] of cases) {
    const status = readDailyChallengeStatus(database, userIdOf(username), new Date(time));
    assert.deepEqual([status.playState, status.attempt?.totalScore, status.nextResetAt], expected);
  }
});
