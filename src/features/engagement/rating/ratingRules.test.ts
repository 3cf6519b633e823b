/*
 * Pins down the edges of the rating rules: the view threshold, the age and size of a collection,
 * the cooldown, and the pages where a prompt fits. Times are counted back from one fixed moment,
 * so the results don't depend on the clock.
 */
import {
  canAttemptAppRating,
  emptyAppRatingState,
  followTrail,
  hasCollectionMilestone,
  isMomentToAsk,
  recordPhotocardView,
  startTrail,
} from './ratingRules';

const now = Date.parse('2024-06-01T12:00Z');
const daysAgo = (days: number) => now - days * 86_400_000;

/**
 * Array.from fills the array with real undefined entries, which reduce visits; it would skip the
 * holes of a bare new Array(count).
 */
const views = (count: number) => Array.from({ length: count }).reduce(recordPhotocardView, emptyAppRatingState);

test('the fiftieth view makes eligible, and the count stops there', () => {
  expect(views(49).eligible).toBe(false);
  expect(views(50).eligible).toBe(true);
  expect(views(60)).toEqual(views(50));
});

// The text "some day" parses to NaN, and a comparison with NaN is false, so an unreadable date
// gives no milestone. An unknown number of cards counts as 0.
test.each([
  [10, new Date(daysAgo(7)).toISOString(), true],
  [9, new Date(daysAgo(300)), false],
  [200, new Date(daysAgo(6.9)), false],
  [200, 'some day', false],
  [undefined, new Date(daysAgo(300)), false],
])('%s cards on an account from %s are a milestone: %s', (ownedPhotocards, accountCreatedAt, expected) => {
  expect(hasCollectionMilestone({ ownedPhotocards, accountCreatedAt, now })).toBe(expected);
});

const askedAt = (lastAttemptAt: number) => ({ viewCount: 50, eligible: true, lastAttemptAt });

// The milestone doesn't lift the cooldown, which ends at exactly 120 days.
test('nobody is asked twice within 120 days', () => {
  expect(canAttemptAppRating(askedAt(daysAgo(119.9)), now, true)).toBe(false);
  expect(canAttemptAppRating(askedAt(daysAgo(120)), now)).toBe(true);
  expect(canAttemptAppRating(emptyAppRatingState, now)).toBe(false);
});

test.each([
  ['views', ['/photocards/1', '/albums/a'], true],
  ['views', ['/photocards/1', '/photocards/2'], false],
  ['views', ['/photocards/1', '/settings/icon'], false],
  ['views', ['/photocards/1', '/settings', '/search'], true],
  ['views', ['/library', '/'], false],
  ['milestone', ['/library'], false],
  ['milestone', ['/library', '/activity'], true],
  ['milestone', ['/library', '/artists/a'], false],
  ['milestone', ['/library', '/photocards/1', '/library'], true],
])('with enough %s, the way %j is a moment to ask: %s', (reason, paths, expected) => {
  // The walk starts at home. Arriving at "/library" sets no flag yet; the step after it does,
  // which is why "/library" alone fails and "/library", "/activity" passes.
  const trail = paths.reduce(followTrail, startTrail('/'));
  expect(isMomentToAsk(trail, { eligible: reason === 'views', hasMilestone: reason === 'milestone' })).toBe(expected);
});
