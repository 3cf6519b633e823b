/*
 * Checks the release texts against a fixed "now", so that the outcome doesn't depend on the day of
 * the run.
 */
import { i18n } from '@/core/i18n/i18n';
import { getReleaseTime } from './releaseTime';

const MORNING_OF_5_MARCH = new Date(2026, 2, 5, 8);

// The 7th is two calendar days ahead, but from 8 in the morning of the 5th to its start are only
// 40 hours, which is one whole day.
test.each([
  ['2026-03-05', 'Today'],
  ['2026-03-06', 'Tomorrow'],
  ['2026-03-07', 'In 1 day'],
  ['2026-03-09', 'In 3 days'],
  ['2026-03-04', 'Mar 4, 2026'],
])('a release on %s reads "%s"', (releaseDate, text) => {
  expect(getReleaseTime(releaseDate, i18n.t, MORNING_OF_5_MARCH)).toBe(text);
});
