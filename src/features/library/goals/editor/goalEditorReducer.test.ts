/*
 * Runs the reducer on made-up goals, whose cards are numbered from 0.
 */
import { createGoalEditorState, goalEditorReducer } from './goalEditorReducer';

const card = (number: number) => ({ id: `card-${number}`, image: 'picture' });
const edit = (count: number) =>
  createGoalEditorState({ name: '', cards: Array.from({ length: count }, (_, number) => card(number)) });

// A refusal is checked with `toBe`: the very same state has to come back, not an equal copy.
test('a card is chosen once, and a full goal takes another only after a removal', () => {
  const one = edit(1);
  expect(goalEditorReducer(one, { type: 'add', card: card(0) })).toBe(one);

  const full = edit(1000);
  const add = { type: 'add', card: card(1000) } as const;
  expect(goalEditorReducer(full, add)).toBe(full);

  // Without card 1 there are 999 cards, so card 2 moves to place 1 and card 1000 fits in at the
  // end.
  const { cards } = goalEditorReducer(goalEditorReducer(full, { type: 'remove', id: 'card-1' }), add);
  expect([cards.length, cards[1], cards.at(-1)]).toEqual([1000, card(2), card(1000)]);
});

test("a card that is taken out counts as the goal's own, one that is added does not", () => {
  const actions = [
    { type: 'add', card: card(2) },
    { type: 'remove', id: 'card-2' },
    { type: 'remove', id: 'card-0' },
    { type: 'remove', id: 'card-1' },
    { type: 'add', card: card(1) },
  ] as const;
  // The original ids go from 0, 1 through 0, 1, 2 and 1, 2, 0 to 2, 0, 1, and the last addition
  // takes 1 out.
  expect(actions.reduce(goalEditorReducer, edit(2)).originalIds).toEqual(['card-2', 'card-0']);
});
