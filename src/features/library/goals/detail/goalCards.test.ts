import { getGoalSections, partitionGoalCards } from './goalCards';

/** One card for each letter; capitals are owned. */
const toCards = (letters: string) => letters.split('').map((id) => ({ id, image: '', owned: id < 'a' }));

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
