/*
 * Ranks a player by completed daily challenges, either within the current challenge or over the
 * calendar month. Both boards narrow the same grouped query and hand it to findStanding, which
 * loads the totals and compares them in memory. A player without a completed attempt in that range
 * gets null instead of a rank.
 */
import type { DailyLeaderboard, MonthlyLeaderboard } from '@/domain/records/games';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { dayOf } from '../../../days';
import { readCurrentChallenge } from './challenges';

/**
 * Points add up over all matching challenges, while daysPlayed counts distinct days: two
 * challenges completed on one day count as one.
 */
const totals = query
  .selectFrom('dailyChallengeAttempt')
  .innerJoin('dailyChallenge', 'id', 'challengeId')
  .select(({ fn }) => [
    'userId',
    fn.sum<number>('totalScore').as('totalScore'),
    fn.count<number>('day').distinct().as('daysPlayed'),
  ])
  .where('state', '=', 'completed')
  .groupBy('userId');

export function readDailyLeaderboard(database: Database, userId: string, now: Date): DailyLeaderboard {
  const players = totals.where('challengeId', '=', readCurrentChallenge(database, now).id);
  return { currentUserRank: findStanding(database, players, userId).currentUserRank };
}

export const readMonthlyLeaderboard = (database: Database, userId: string, now: Date): MonthlyLeaderboard =>
  findStanding(database, totals.where('day', 'like', `${dayOf(now).slice(0, 7)}-%`), userId);

/** Equal scores share a rank. */
function findStanding(database: Database, players: typeof totals, userId: string): MonthlyLeaderboard {
  const rows = database.all(players);
  const own = rows.find((row) => row.userId === userId);
  if (!own) return { currentUserRank: null, currentUser: null };
  const { totalScore, daysPlayed } = own;
  // The rank is one more than the number of strictly higher totals, so 3000, 3000 and 0 rank 1, 1
  // and 3.
  const ahead = rows.filter((row) => row.totalScore > totalScore);
  return { currentUserRank: ahead.length + 1, currentUser: { totalScore, daysPlayed } };
}
