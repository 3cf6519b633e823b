/*
 * Measures runs of consecutive days in a set of days.
 */
import { addDays } from '../../days';

function countBackFrom(days: ReadonlySet<string>, last: string): number {
  let length = 0;
  while (days.has(addDays(last, -length))) length++;
  return length;
}

/** A streak that reaches yesterday still stands: today isn't over. */
export const currentStreak = (days: ReadonlySet<string>, today: string): number =>
  countBackFrom(days, days.has(today) ? today : addDays(today, -1));

export function longestStreak(days: ReadonlySet<string>): number {
  // Keeps the last day of each run, so a run is counted once. The 0 below answers for an empty
  // set.
  const lastDays = [...days].filter((day) => !days.has(addDays(day, 1)));
  return Math.max(0, ...lastDays.map((day) => countBackFrom(days, day)));
}
