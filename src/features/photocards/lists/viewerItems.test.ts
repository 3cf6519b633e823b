/*
 * Checks how slots of several pages merge into one list and how viewer items get their places in
 * the whole list. `toSlots` writes a list as short keys: "A:K A:L B" is card A for members K and
 * L, then card B without a member.
 */
import { createPhotocard } from '../photocard.testing';
import { flattenPhotocardSlots, getPhotocardSlotViewerItemKey, type PhotocardSlot } from './slots';
import { buildViewerItemsFromSlots } from './viewerItems';

const toSlots = (keys: string): PhotocardSlot[] =>
  keys.split(' ').map((key) => {
    const [id = '', memberId] = key.split(':');
    return { photocard: createPhotocard(id), slotContext: memberId ? { memberId } : undefined };
  });

test('a card on two pages is listed once, a card of two members twice', () => {
  const slots = flattenPhotocardSlots([{ data: toSlots('A:K A:L B') }, { data: toSlots('B A:K C') }]);
  expect(slots.map(getPhotocardSlotViewerItemKey)).toEqual(['A:K', 'A:L', 'B', 'C']);
});

// The anchor has place 41 and the rest count from it: A:L has index 2, so X gets 41 - 2 = 39. A
// bare "A" takes the first slot of that card, index 1, so X gets 40. Places stop at `totalCount -
// 1`, and at 0 for an empty total.
test.each([
  { initialSlotKey: 'A:L', totalCount: 50, places: [39, 40, 41, 42] },
  { initialSlotKey: 'A', totalCount: 50, places: [40, 41, 42, 43] },
  { initialSlotKey: 'A:L', totalCount: 42, places: [39, 40, 41, 41] },
  { initialSlotKey: 'A:L', totalCount: 0, places: [0, 0, 0, 0] },
  { initialSlotKey: 'A:M', totalCount: 50, places: [undefined, undefined, undefined, undefined] },
])('with $initialSlotKey at 41 of $totalCount the places are $places', ({ places, ...list }) => {
  const slots = toSlots('X A:K A:L Y');
  const items = buildViewerItemsFromSlots({ ...list, slots, initialAbsoluteIndex: 41, initialPhotocardId: 'A' });
  expect(items.map((item) => item.absoluteIndex)).toEqual(places);
});
