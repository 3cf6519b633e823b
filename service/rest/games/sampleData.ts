/*
 * Fills the sample data with challenges, rivals' results and Mina's own results of the past days.
 * Times are counted back from the sample's present, so her streak looks current whenever the data
 * is made. Each challenge is added before the results that refer to it.
 */
import { dayOf } from '../../days';
import { userIdOf } from '../../sampleData/collectors';
import type { Sample } from '../../sampleData/Sample';
import { stableId } from '../../sampleData/stableId';
import { firstChallengeOf } from './daily/challenges';
import { ROUND_COUNT } from './free-play/rules';
import { addRivalResults } from './sample/rivals';

const userId = userIdOf('mina');

/** Her scores from today backwards, null where she didn't play. With her games they make a streak of five days. */
const challengeScores = [null, 2480, 1735, null, 2610, 890, null, 2215, 1660, null, 2540];

/**
 * Day 3 has no challenge score, so the game here closes that gap: days 1 to 5 are all played, and
 * day 6 is not.
 */
const games = [
  { mode: 'guess_album', score: 7, daysAgo: 1 },
  { mode: 'chronology', score: 8, daysAgo: 2 },
  { mode: 'guess_album', score: 9, daysAgo: 3 },
  { mode: 'chronology', score: 5, daysAgo: 4 },
  { mode: 'guess_album', score: 6, daysAgo: 8 },
] as const;

/** Results only: nothing shows the rounds of a past game. */
export function addGames(sample: Sample): void {
  challengeScores.forEach((totalScore, daysAgo) => {
    const time = sample.daysAgo(daysAgo);
    const challenge = firstChallengeOf(dayOf(time));
    sample.add('dailyChallenge', challenge);
    addRivalResults(sample.database, challenge, new Date(time));
    // The challenge and its rivals are already stored, so a day that she missed still has a
    // leaderboard.
    if (totalScore === null) return;
    const result = { state: 'completed', totalScore, startedAt: time, completedAt: time } as const;
    sample.add('dailyChallengeAttempt', { ...result, userId, challengeId: challenge.id });
  });
  for (const { daysAgo, ...game } of games) {
    const time = sample.daysAgo(daysAgo);
    sample.add('gameAttempt', {
      ...game,
      id: stableId(`game:${daysAgo}`),
      userId,
      scope: { type: 'all' },
      maximumScore: ROUND_COUNT,
      startedAt: time,
      completedAt: time,
    });
  }
}
