/*
 * Tells the signed-in user how they stand in today's challenge, by looking up their attempt under
 * the current UTC date.
 */
import { Hono } from 'hono';
import type { Database } from '../database/Database';
import { currentUser, type SignedIn } from '../http/session';

const config = { roundCount: 5, roundDurationMs: 15_000, choiceCount: 4 };

export const dailyChallengeRoutes = (database: Database) =>
  new Hono<SignedIn>().get('/gamification/daily-challenge/status', (c) => {
    const now = new Date();
    // One challenge for everybody, from midnight to midnight UTC.
    const challengeId = now.toISOString().slice(0, 10);
    // `Date.UTC` carries a day past the month's end over: 31 January plus one gives 1 February.
    const nextResetAt = new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth(), now.getUTCDate() + 1)).toISOString();
    const attempt = database.get<{ state: string; totalScore: number }>(
      'select state, totalScore from dailyChallengeAttempt where userId = ? and challengeId = ?',
      currentUser(c).id,
      challengeId,
    );
    // Without an attempt the `attempt` field is absent, since spreading undefined adds nothing.
    return c.json({
      challengeId,
      playState: attempt?.state ?? 'not_started',
      nextResetAt,
      config,
      ...(attempt && { attempt: { totalScore: attempt.totalScore } }),
    });
  });
