/*
 * Checks both functions together, above all where they part: 199 of 200 rounds to 100 percent
 * without being complete.
 */
import { getGoalPercentage, isGoalComplete } from './progress';

test.each([
  [0, 0, 0, false],
  [2, 3, 67, false],
  [199, 200, 100, false],
  [200, 200, 100, true],
])('%i of %i is %i percent; complete: %p', (owned, total, percentage, isComplete) => {
  expect([getGoalPercentage({ owned, total }), isGoalComplete({ owned, total })]).toEqual([percentage, isComplete]);
});
