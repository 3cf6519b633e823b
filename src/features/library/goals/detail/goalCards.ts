import type { GoalCard } from '@/domain/records/goals';

/** The ids of a goal's cards, the missing ones first. */
export function partitionGoalCards(cards: readonly GoalCard[]) {
  const ownedIds = new Set(cards.filter(({ owned }) => owned).map(({ id }) => id));
  const missingIds = cards.filter(({ owned }) => !owned).map(({ id }) => id);
  return { ids: [...missingIds, ...ownedIds], ownedIds };
}

/** Where among the loaded cards each kind begins. A kind of which none has loaded has no section. */
export function getGoalSections(cards: readonly { id: string }[], ownedIds: ReadonlySet<string>) {
  return [
    { key: 'missing', titleKey: 'goals.missing', index: cards.findIndex(({ id }) => !ownedIds.has(id)) },
    { key: 'owned', titleKey: 'goals.ownedCards', index: cards.findIndex(({ id }) => ownedIds.has(id)) },
  ].filter(({ index }) => index >= 0);
}
