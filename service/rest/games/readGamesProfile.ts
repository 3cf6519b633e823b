/*
 * Gathers a collector's games profile from completed free-play games and daily challenges: streak,
 * best scores, badges and latest results. The time is passed in, and only the streak depends on
 * it. Nothing is written.
 */
import { sql } from 'kysely';
import type { GamesProfile, RecentGameAttempt } from '@/domain/records/games';
import type { Database } from '../../database/Database';
import { dayOf } from '../../days';
import { measures } from '../badges/measures';
import { listUserBadges } from '../badges/userBadges';
import { MAXIMUM_SCORE } from './daily/rules';
import { readPlayedDays, selectCompletedAttempts, selectCompletedChallenges } from './results';
import { currentStreak } from './streaks';

const RECENT_ATTEMPTS = 10;

export function readGamesProfile(database: Database, userId: string, now: Date): GamesProfile {
  // One row for each mode that has a completed game; other modes are absent from personalBests.
  const bests = database.all(
    selectCompletedAttempts(userId)
      .select(({ fn }) => ['mode', fn.max('score').as('best')])
      .groupBy('mode'),
  );
  // Only its keys matter here: they tell which badge codes belong to games.
  const gameBadges = measures.games(database, userId);
  return {
    playStreak: currentStreak(readPlayedDays(database, userId), dayOf(now)),
    personalBests: Object.fromEntries(bests.map(({ mode, best }) => [mode, best])),
    badges: listUserBadges(database, userId).filter(
      ({ badge, currentTier }) => badge.code in gameBadges && currentTier > 0,
    ),
    recentAttempts: listRecentAttempts(database, userId),
  };
}

function listRecentAttempts(database: Database, userId: string): RecentGameAttempt[] {
  // A union matches columns by position, so these must stay in the order of the columns selected
  // from the attempts below.
  const challenges = selectCompletedChallenges(userId).select([
    'challengeId as id',
    sql.lit('daily_challenge').as('mode'),
    'completedAt',
    'totalScore as score',
    sql.lit(MAXIMUM_SCORE).as('maximumScore'),
  ]);
  // Order and limit apply to the whole union, so these are the ten newest of both kinds together.
  return database.all(
    selectCompletedAttempts(userId)
      .select(['id', 'mode', 'completedAt', 'score', 'maximumScore'])
      .$castTo<RecentGameAttempt>()
      .unionAll(challenges.$castTo<RecentGameAttempt>())
      .orderBy('completedAt', 'desc')
      .limit(RECENT_ATTEMPTS),
  );
}
