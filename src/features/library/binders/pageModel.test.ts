/*
 * Checks the pure helpers behind a binder's pages: their order and swaps, the lookup and count of
 * slots, the page indicator and the layout. Nothing is rendered; `page` and `slot` build the
 * records, and only the indicator needs translations.
 */
import { i18n } from '@/core/i18n/i18n';
import {
  buildIndexedBinderSlots,
  countFilledSlots,
  getBinderPageIndicator,
  getBinderPageLayout,
  moveBinderPage,
  orderBinderPagesByIds,
} from './pageModel';

const page = (id: string, position: number) => ({ id, position, name: null, slots: [] });
const slot = (slotIndex: number, photocardId: string | null, isPlaceholder = false) => ({
  pageId: 'a',
  slotIndex,
  photocardId,
  isPlaceholder,
});

test.each([
  [[], 'abc'],
  [['c', 'gone'], 'cab'],
  [['b', 'a', 'b'], 'bac'],
])('the order %j shows the pages as %s', (order, expected) => {
  // The pages go in against their positions, so "abc" for an empty order proves the sort. An
  // unknown id is skipped, and a repeated one counts at its first place.
  const pages = orderBinderPagesByIds([page('c', 2), page('b', 1), page('a', 0)], order);
  expect(pages.map(({ id }) => id).join('')).toBe(expected);
});

test('a page changes places with its neighbour; where it has none, the same list comes back', () => {
  const order = ['a', 'b', 'c'];
  expect(moveBinderPage(order, 'b', 1)).toEqual(['a', 'c', 'b']);
  expect(moveBinderPage(order, 'b', -1)).toEqual(['b', 'a', 'c']);
  // `toBe` asks for the very same array; an equal copy would fail.
  expect(moveBinderPage(order, 'a', -1)).toBe(order);
  expect(moveBinderPage(order, 'c', 1)).toBe(order);
  // The missing id has index -1, and one step on lies index 0, which does hold a page. Only the
  // check for -1 stops this swap.
  expect(moveBinderPage(order, 'gone', 1)).toBe(order);
});

test('slots outside the page are ignored, and of two with one index the later shows', () => {
  // Four slots have the indexes 0 to 3, so -1 and 4 lie just outside on either side.
  const slots = buildIndexedBinderSlots([slot(-1, 'x'), slot(4, 'x'), slot(1, 'old'), slot(1, 'new')], 4);
  expect(slots.map((record) => record?.photocardId)).toEqual([undefined, 'new', undefined, undefined]);
});

test('a placeholder fills a slot, a record without a card does not', () => {
  const slots = [slot(0, 'x'), slot(1, 'y', true), slot(2, null)];
  expect(countFilledSlots({ pages: [{ ...page('a', 0), slots }, page('b', 1)] })).toBe(2);
});

// Index 3 of 3 pages is the place for a new page: the smaller of 3 + 1 and 3 keeps the text at
// page 3.
test.each([
  [0, 3, 'Page 1 of 3'],
  [3, 3, 'Page 3 of 3'],
  [0, 0, ''],
])('item %i of %i pages reads "%s"', (index, count, expected) => {
  expect(getBinderPageIndicator(index, count, i18n.t)).toBe(expected);
});

// In the first case two gaps of 12 and the margins of 32 take 56, which leaves (350 - 56) / 3 = 98
// for a slot's width. In the third the height is the limit: (300 - 56) / 3 = 81.333 high, times 63
// / 88 gives 58.227 wide. Without any room the slots stop at 0 and only the 56 remain.
test.each([
  { size: 3, maxWidth: 350, maxHeight: 556, expected: [350, 466.667, 98, 136.889] },
  { size: 2, maxWidth: 350, maxHeight: 556, expected: [350, 471.429, 153, 213.714] },
  { size: 3, maxWidth: 350, maxHeight: 300, expected: [230.682, 300, 58.227, 81.333] },
  { size: 3, maxWidth: 0, maxHeight: 0, expected: [56, 56, 0, 0] },
])('a page of $size by $size within $maxWidth x $maxHeight', ({ size, expected, ...bounds }) => {
  const layout = getBinderPageLayout({ gap: 12, gridCols: size, gridRows: size, ...bounds });
  const { pageWidth, pageHeight, slotWidth, slotHeight } = layout;
  expect([pageWidth, pageHeight, slotWidth, slotHeight]).toEqual(expected.map((length) => expect.closeTo(length)));
});
