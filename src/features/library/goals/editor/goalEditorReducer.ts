import type { GoalCardPicture } from '../GoalCardTile';

const MAX_GOAL_CARDS = 1000;

/** The name as typed, and the cards in the order in which they were chosen. */
export type GoalEditorState = { name: string; cards: readonly GoalCardPicture[] };

type GoalEditorAction =
  | { type: 'rename'; name: string }
  | { type: 'add'; card: GoalCardPicture }
  | { type: 'remove'; id: string };

export function goalEditorReducer(state: GoalEditorState, action: GoalEditorAction): GoalEditorState {
  switch (action.type) {
    case 'rename':
      return { ...state, name: action.name };
    case 'add': {
      const isRefused = state.cards.length >= MAX_GOAL_CARDS || state.cards.some(({ id }) => id === action.card.id);
      return isRefused ? state : { ...state, cards: [...state.cards, action.card] };
    }
    case 'remove':
      return { ...state, cards: state.cards.filter(({ id }) => id !== action.id) };
  }
}
