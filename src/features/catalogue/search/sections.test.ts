/*
 * Checks that rows made from the history get distinct ids even when only the kind tells two
 * records apart: one header and two results give three ids.
 */
import { buildRecentSections, flattenSearchSections } from './sections';

test('an artist and a member with the same public id are two rows of the recent searches', () => {
  const history = (['ARTIST', 'MEMBER'] as const).map((type) => {
    return { type, publicId: 'yeoul', name: 'Yeoul', key: `${type}_yeoul`, timestamp: 0 };
  });
  const rows = flattenSearchSections(buildRecentSections(history));
  expect(rows.map(({ kind }) => kind)).toEqual(['section-header', 'result', 'result']);
  expect(new Set(rows.map(({ id }) => id)).size).toBe(3);
});
