/*
 * Checks the order, the sections and the placing of a goal's cards with one letter for each card,
 * so that a whole list reads as a word.
 */
import type { Photocard } from '@/domain/records/photocards';
import { getGoalSections, partitionGoalCards, placeGoalCards } from './goalCards';

/** One card for each letter; capitals are owned. */
const toCards = (letters: string) => letters.split('').map((id) => ({ id, image: '', owned: id < 'a' }));

// In `aBc` only B is owned, so the order is `acB` and the owned section begins at 2. With two
// loaded, B isn't there yet and its section is left out.
test.each([
  ['aBc', 3, 'acB', { missing: 0, owned: 2 }],
  ['aBc', 2, 'acB', { missing: 0 }],
  ['AB', 2, 'AB', { owned: 0 }],
  ['ab', 0, 'ab', {}],
])('the cards %s, %i of them loaded, stand as %s under %p', (letters, loadedCount, order, starts) => {
  const { ids, ownedIds } = partitionGoalCards(toCards(letters));
  const sections = getGoalSections(toCards(order.slice(0, loadedCount)), ownedIds);
  expect(ids.join('')).toBe(order);
  expect(Object.fromEntries(sections.map(({ key, index }) => [key, index]))).toEqual(starts);
});

// For `acdefb` four cards are loaded, so the places are a, c, d and e; e isn't there yet, which
// leaves `acd`. In `xabcd` the unloaded x stands before a loaded a, and that is a gap.
test.each([
  ['as they came', 'abcdef', 'abcd', 'abcd', false],
  ['with one that has moved to the end', 'acdefb', 'abcd', 'acd', false],
  ['with a new one before them', 'xabcd', 'abcd', 'abc', true],
  ['with one that the goal no longer has', 'acdef', 'abcd', 'acd', false],
  ['with one that the service does not know', 'ab?cd', 'ab?c', 'abc', false],
])('loaded cards keep their places: %s', (_case, order, loaded, shown, hasGap) => {
  // The question mark is a card that came back without its photocard: it counts as loaded, but
  // isn't shown.
  const records = loaded.split('').map((id) => ({ id, photocard: id === '?' ? undefined : ({ id } as Photocard) }));
  const placed = placeGoalCards(order.split(''), records);
  expect([placed.photocards.map(({ id }) => id).join(''), placed.hasGap]).toEqual([shown, hasGap]);
});
