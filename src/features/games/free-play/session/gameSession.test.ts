/*
 * Checks the pure session functions without a store or a service: how difficulty follows verdicts
 * and round sizes, what stays on show during feedback, and when a score is known. It also pins the
 * order of choices and the check on stored sessions.
 */
import { createAttempt, createRound } from '../attempt.testing';
import { choicesForDifficulty } from './choiceOrder';
import {
  answerCurrentRound,
  continueAfterFeedback,
  createGameSession,
  gameResultScore,
  getDisplayedGameDifficulty,
  getDisplayedGameRoundIndex,
  synchronizeGameSession,
} from './gameSession';
import { readStoredSession } from './storedSession';

// Two right answers reach difficulty 3, which needs 5 choices. A third round with 4 choices caps
// it at 2; with no third round there is nothing to cap, and the game waits to be sent.
test.each([
  [[5, 5, 5], { difficulty: 3, status: 'playing' }],
  [[5, 5, 4], { difficulty: 2, status: 'playing' }],
  [[5, 5], { difficulty: 3, status: 'pending_sync' }],
])('after two right answers, rounds with %j options go on as %j', (capacities, expected) => {
  const session = createGameSession(createAttempt(capacities, [true, true]));
  expect(session).toMatchObject({ ...expected, currentRoundIndex: 2, score: 2, completedAt: null });
});

test('an answered round stays on show and takes no second answer', () => {
  // The requested difficulty 3 is capped at 2 by the second round's 4 choices, while the display
  // stays on round 0 at difficulty 1.
  const session = answerCurrentRound(createGameSession(createAttempt([5, 4])), 'c1', true, 3);
  expect(session).toMatchObject({ difficulty: 2, score: 1, completedAt: null });
  expect([getDisplayedGameRoundIndex(session), getDisplayedGameDifficulty(session)]).toEqual([0, 1]);
  // `toBe` asks for the same object: an ignored answer must not produce a changed copy.
  expect(answerCurrentRound(session, 'c2', false)).toBe(session);
});

test('an unjudged answer keeps the difficulty, and the score waits for the service', () => {
  const started = createGameSession(createAttempt([5, 5], [true]));
  // The undefined argument falls back to the session's own difficulty, and the fixed date makes
  // completedAt predictable.
  const answered = answerCurrentRound(started, 'c1', null, undefined, new Date(0));
  expect(answered).toMatchObject({ status: 'feedback', difficulty: 2, completedAt: '1970-01-01T00:00:00.000Z' });

  const waiting = continueAfterFeedback(answered);
  const completed = { ...createAttempt([5, 5], [true, true]), score: 2 };
  expect(gameResultScore(waiting)).toBeNull();
  expect(gameResultScore(synchronizeGameSession(waiting, completed))).toBe(2);
  expect(synchronizeGameSession(waiting, { ...completed, id: 'other' })).toBe(waiting);
  expect(synchronizeGameSession(started, completed)).toBe(started);
});

test('the order of the choices is the same on every device', () => {
  const { difficultyConfig } = createAttempt();
  const order = (difficulty: number) =>
    choicesForDifficulty(createRound('r7', 5), difficulty, difficultyConfig).map(({ id }) => id);
  // The choices are cut to the tier's count before sorting, so difficulty 1 shows c1 to c3 only.
  // Difficulty is part of the hashed key, which is why c2 and c3 swap at difficulty 2. A change to
  // the hash or its key breaks these lists.
  expect(order(1)).toEqual(['c1', 'c2', 'c3']);
  expect(order(2)).toEqual(['c1', 'c3', 'c2', 'c4']);
});

test('only a session that can be played is read from storage', () => {
  const session = createGameSession(createAttempt(), 'mina');
  expect(readStoredSession({ session })).toEqual(session);
  // In turn: an attempt without rounds, a missing list of answers, and a playing session whose
  // index 2 lies behind its two rounds.
  for (const damage of [{ attempt: { id: 'attempt' } }, { answers: null }, { currentRoundIndex: 2 }]) {
    expect(readStoredSession({ session: { ...session, ...damage } })).toBeNull();
  }
});
