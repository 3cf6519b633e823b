/*
 * Pins down the pure helpers behind the grid: column counts, the split into rows, cards joining
 * the front, badge order and captions. Cards are written as single letters that become their ids,
 * so a string such as 'abc' stands for a row or a whole list.
 */
import type { CatalogueLink } from '@/domain/records/catalogue';
import { createPhotocard } from '../photocard.testing';
import { getNames } from './captions';
import { getPhotocardGridColumns, getPhotocardGridContentWidth } from './layout';
import { buildGridRows, countJoined } from './rows';
import { buildPhotocardGridStatusBadgesByPhotocardId } from './statusBadges';

// A column needs 220, so 879 still gives 3 and 880 gives 4. Beyond 6 × 220 = 1320 the grid stops
// growing, and an unknown width gets the fewest columns.
test.each([
  [Number.NaN, 3, '100%'],
  [879, 3, '100%'],
  [880, 4, '100%'],
  [1320, 6, '100%'],
  [1500, 6, 1320],
])('a width of %d has %i columns and a grid of %s', (width, columns, contentWidth) => {
  expect([getPhotocardGridColumns(width), getPhotocardGridContentWidth(width)]).toEqual([columns, contentWidth]);
});

const link = (name: string): CatalogueLink => ({ id: name, publicId: name, name });
const header = (index: number, title: string) => ({ key: title, index, title });

// A header ends the row before it, so 'ab' stays short. With 3 columns, a shift of 4 leaves (3 -
// 1) % 3 = 2 cards in the first row; a shift of -1 leaves (3 + 1) % 3 = 1, because the remainder
// keeps its sign.
test.each([
  { cards: 'abcde', options: {}, rows: ['abc', 'de'] },
  { cards: 'abcdef', options: { sectionHeaders: [header(2, 'Owned')] }, rows: ['ab', 'Owned', 'cde', 'f'] },
  { cards: 'ab', options: { sectionHeaders: [header(2, 'Beyond')] }, rows: ['ab'] },
  { cards: 'ab', options: { sectionHeaders: [header(0, 'First'), header(0, 'Second')] }, rows: ['Second', 'ab'] },
  { cards: '', options: { sectionHeaders: [header(0, 'Alone')] }, rows: [] },
  { cards: 'efghij', options: { shift: 4 }, rows: ['ef', 'ghi', 'j'] },
  { cards: 'xabcdef', options: { shift: -1 }, rows: ['x', 'abc', 'def'] },
])('$cards with $options stand as $rows', ({ cards, options, rows }) => {
  const built = buildGridRows(cards.split('').map(createPhotocard), 3, options);
  expect(built.map((row) => (row.type === 'card' ? row.photocards.map(({ id }) => id).join('') : row.title))).toEqual(
    rows,
  );
});

// In 'xaybzc' the first card is found at 1, but 'y' follows where 'b' should, so it counts as
// another list.
test.each([
  { before: 'abcd', after: 'xyabcd', joined: 2 },
  { before: 'abcd', after: 'abcdefg', joined: 0 },
  { before: 'abcd', after: 'bcd', joined: 0 },
  { before: 'abcd', after: 'dcba', joined: undefined },
  { before: 'abcd', after: 'xaybzc', joined: undefined },
])('from $before to $after, $joined cards have joined the front', ({ before, after, joined }) => {
  expect(countJoined(before.split('').map(createPhotocard), after.split('').map(createPhotocard))).toBe(joined);
});

test('badges stand in the order of the statuses, and only for what is held', () => {
  const [have, want] = [{ status: 'have', quantity: 1 } as const, { status: 'want', quantity: 2 } as const];
  const badges = buildPhotocardGridStatusBadgesByPhotocardId({
    a: [want, have, { status: 'trading', quantity: 0 }],
    b: null,
  });
  // Spreading the map into pairs also proves that 'b', whose statuses are null, has no entry.
  expect([...badges]).toEqual([['a', [have, want]]]);
});

// A missing member falls back to the artist; the two names are then equal, and no group is given.
test.each([
  [['Foxlight'], ['Nari', 'Sol'], { name: 'Nari', group: 'Foxlight' }],
  [['Nari'], ['Nari'], { name: 'Nari' }],
  [['Foxlight'], [], { name: 'Foxlight' }],
  [[], ['Nari'], { name: 'Nari' }],
  [[], [], { name: '' }],
])('artists %j and members %j are named %j', (artists, members, names) => {
  const photocard = { ...createPhotocard('a'), artists: artists.map(link), members: members.map(link) };
  expect(getNames(photocard)).toEqual(names);
});
