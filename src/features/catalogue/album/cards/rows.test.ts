/*
 * Checks the order, grouping, captions and notices of an album's list rows. Most cases reduce the
 * rows to short strings, so that an expected list can be read at a glance.
 */
import type { Photocard } from '@/domain/records/photocards';
import type { PhotocardSlot } from '@/features/photocards/lists/slots';
import { card, link, LOADED } from '../../detail/records.testing';
import { buildAlbumPhotocardRows } from './rows';

/**
 * The state of a read that ended well; cases override single flags of it.
 */
const READ = { ...LOADED, hasRefreshFailed: false };
const layout = { columns: 2, noPobLabel: 'No POB' };

const slot = (id: string, memberId: string, isPob = false, fields: Partial<Photocard> = {}): PhotocardSlot => ({
  photocard: card(id, { members: [link(memberId)], ...fields }),
  isPob,
  slotContext: { memberId },
});

/**
 * Turns a tile row into its card ids, a member divider into "@" and the name, and other rows into
 * their type. It also asserts that no two rows share an id, so each case that uses it tests this
 * too.
 */
function outline(slots: PhotocardSlot[], state: Partial<typeof READ> = {}) {
  const rows = buildAlbumPhotocardRows({ ...READ, ...state }, slots, layout);
  expect(new Set(rows.map(({ id }) => id)).size).toBe(rows.length);
  return rows.map((row) => {
    if (row.type === 'slot-row') return row.cells.map((cell) => cell.slot.photocard.id).join(' ');
    return row.type === 'member-divider' ? `@${row.member?.name ?? ''}` : row.type;
  });
}

// Card 1 stands under both A and B, and A returns after B. The second run of A gets a divider of
// its own, and its row ids must still differ from those of the first.
test('each run of a member has its divider, and its benefits come after its other cards', () => {
  const slots = [
    slot('1', 'A'),
    slot('2', 'A', true),
    slot('3', 'A'),
    slot('4', 'A'),
    slot('1', 'B', true),
    slot('5', 'A'),
  ];
  expect(outline(slots).join(' | ')).toBe('@A | 1 3 | 4 | pob-divider | 2 | @B | pob-divider | 1 | @A | 5');
});

// The blank member id of card 2 is trimmed away, so its first member A counts and it joins card 1.
// Cards 3 and 4 name nobody and don't share a group, although they are neighbours.
test("a slot without a member goes to its card's first one, or stands alone", () => {
  const blank = slot('2', ' ', false, { members: [link('A'), link('B')] });
  const slots = [slot('1', 'A'), blank, { photocard: card('3') }, { photocard: card('4') }];
  expect(outline(slots)).toEqual(['@A', '1 2', '@', '3', '@', '4']);
});

// The tile row comes last in each case, after one divider or two. Names appear once and sorted; a
// benefit without a seller takes the given label, even if the card has versions.
test.each([
  [true, { pobs: ['Shop B', 'Shop A', 'Shop B'].map((name) => ({ id: name, name })) }, 'Shop A • Shop B'],
  [true, { versions: [{ id: 'a', version: 'Day' }] }, 'No POB'],
  [false, { versions: ['Night', 'Day'].map((version) => ({ id: version, version })) }, 'Day • Night'],
  [false, {}, ''],
])('caption %#', (isPob, fields, primary) => {
  const rows = buildAlbumPhotocardRows(READ, [slot('1', 'A', isPob, fields)], layout);
  expect(rows.at(-1)).toMatchObject({ cells: [{ primary }] });
});

// An error beside loaded cards adds a row only when the refresh flag is set. With no cards the
// same flag must not lead to a second error row.
test.each([
  [{ isLoading: true }, [], ['loading']],
  [{ isPaused: true }, [], ['paused']],
  [{ isError: true }, [], ['error']],
  [{}, [], ['empty']],
  [{ isError: true }, [slot('1', 'A')], ['@A', '1']],
  [{ isError: true, hasRefreshFailed: true }, [slot('1', 'A')], ['error', '@A', '1']],
  [{ isError: true, hasRefreshFailed: true }, [], ['error']],
  [{ isPaused: true }, [slot('1', 'A')], ['@A', '1']],
])('only a read that ended well says that there is nothing: %j', (state, slots, rows) => {
  expect(outline(slots, state)).toEqual(rows);
});
