/*
 * Checks the order and the removal of duplicates in `buildMatchRows`, within one section and
 * across both.
 */
import { buildMatchRows } from './matchRows';

const page = (...userIds: string[]) => ({
  items: userIds.map((userId) => ({ userId, viewerWantsFromCandidate: [], candidateWantsFromViewer: [] })),
});

// `a` and `c` repeat within their sections; `b` is in both and has to stay mutual.
test('mutual matches come first, and every collector once', () => {
  const rows = buildMatchRows({ mutual: [page('a'), page('a', 'b')], partial: [page('c', 'b'), page('c', 'd')] });
  expect(rows.map(({ candidate, section }) => `${candidate.userId} ${section}`)).toEqual([
    'a mutual',
    'b mutual',
    'c partial',
    'd partial',
  ]);
});
