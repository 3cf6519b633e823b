export type GoalCard = { id: string; image: string; owned: boolean };

export type CollectionGoal = {
  id: string;
  name: string;
  /** The cards that still count. */
  total: number;
  owned: number;
  /** Chosen cards that have left the catalogue. */
  removedCount: number;
  /** Chosen cards that the catalogue has merged into others. */
  mergedCount: number;
  cards: GoalCard[];
};

/** The cards of a goal that are neither owned nor wanted. */
export type GoalWantPreview = { cards: Omit<GoalCard, 'owned'>[] };

export type GoalWantResult = { wantedCards: { photocardId: string; quantity: number }[] };
