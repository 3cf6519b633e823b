import type { GoalCardPicture } from '../GoalCardTile';

const MAX_GOAL_CARDS = 1000;

/** The name as typed, and the cards in the order in which they were chosen. */
export type GoalFields = { name: string; cards: readonly GoalCardPicture[] };

export type GoalEditorState = GoalFields & {
  isRenamed: boolean;
  /**
   * What a save gives as the goal's cards before the changes: the service then adds and removes only what differs. So a
   * card that was added is never among them, and one that was taken out always is, whatever an earlier save, of which only
   * the answer was lost, has done.
   */
  originalIds: readonly string[];
};

type GoalEditorAction =
  | { type: 'rename'; name: string }
  | { type: 'add'; card: GoalCardPicture }
  | { type: 'remove'; id: string };

export const createGoalEditorState = ({ name, cards }: GoalFields): GoalEditorState => ({
  name,
  cards,
  isRenamed: false,
  originalIds: cards.map(({ id }) => id),
});

export function goalEditorReducer(state: GoalEditorState, action: GoalEditorAction): GoalEditorState {
  const originalIdsWithout = (cardId: string) => state.originalIds.filter((id) => id !== cardId);
  switch (action.type) {
    case 'rename':
      return { ...state, name: action.name, isRenamed: true };
    case 'add': {
      const { card } = action;
      const isRefused = state.cards.length >= MAX_GOAL_CARDS || state.cards.some(({ id }) => id === card.id);
      if (isRefused) return state;
      return { ...state, cards: [...state.cards, card], originalIds: originalIdsWithout(card.id) };
    }
    case 'remove': {
      const { id } = action;
      // The service takes no longer list. What is cut off is still chosen, and so merely added anew.
      const originalIds = [...originalIdsWithout(id), id].slice(-MAX_GOAL_CARDS);
      return { ...state, cards: state.cards.filter((card) => card.id !== id), originalIds };
    }
  }
}
