import { goalEditorReducer } from './goalEditorReducer';

const card = (number: number) => ({ id: `card-${number}`, image: 'picture' });

test('a card is chosen once, and a full goal takes another only after a removal', () => {
  const one = { name: '', cards: [card(0)] };
  expect(goalEditorReducer(one, { type: 'add', card: card(0) })).toBe(one);

  const full = { name: '', cards: Array.from({ length: 1000 }, (_, number) => card(number)) };
  const add = { type: 'add', card: card(1000) } as const;
  expect(goalEditorReducer(full, add)).toBe(full);

  const { cards } = goalEditorReducer(goalEditorReducer(full, { type: 'remove', id: 'card-1' }), add);
  expect([cards.length, cards[1], cards.at(-1)]).toEqual([1000, card(2), card(1000)]);
});
