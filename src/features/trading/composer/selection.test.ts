/*
 * Fixes how lot pages are merged and how quantities are stepped, dropped and carried into a
 * counterproposal.
 */
import { emptySelection, getSelectedItems, mergeTradingLotPages, selectWhatIsLeft, stepQuantity } from './selection';

const card = (photocardId: string, quantity = 1) => ({ photocardId, quantity });
const item = (ownerId: string, photocardId: string, quantity: number) => ({ ownerId, photocardId, quantity });

// A `Map` keeps the first position of a key but takes its last value: z stays in front with 2
// instead of 3.
test('a card of the proposal that comes again on a later page keeps its place and takes the later quantity', () => {
  const pages = [
    { selectedItems: [card('z', 3)], items: [card('a')] },
    { selectedItems: [card('ignored')], items: [card('b'), card('z', 2)] },
  ];
  expect(mergeTradingLotPages(pages)).toEqual([card('z', 2), card('a'), card('b')]);
});

test('quantities are kept by owner and within the lot, and a card taken back is not sent', () => {
  // The step of 5 is cut to the 2 in the lot.
  let selection = stepQuantity(emptySelection, 'me', card('a', 2), 5);
  selection = stepQuantity(selection, 'you', card('a'), 1);
  selection = stepQuantity(selection, 'you', card('b'), 1);
  // 1 - 4 stops at 0, which `getSelectedItems` filters out.
  selection = stepQuantity(selection, 'you', card('b'), -4);
  expect(getSelectedItems(selection)).toEqual([item('me', 'a', 2), item('you', 'a', 1)]);
});

test('a counterproposal starts with what each owner still has of the proposal', () => {
  const lots = { candidateId: 'you', viewerItems: [card('a', 2), card('b')], candidateItems: [card('c', 5)] };
  // b is dropped because it is looked up in its owner's lot alone.
  const proposal = [item('you', 'c', 1), item('me', 'a', 3), item('you', 'b', 1)];
  expect(getSelectedItems(selectWhatIsLeft(proposal, lots))).toEqual([item('you', 'c', 1), item('me', 'a', 2)]);
});
