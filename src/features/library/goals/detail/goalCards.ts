import type { GoalCard } from '@/domain/records/goals';
import type { GoalCardRecord } from '../queries';

/** The ids of a goal's cards, the missing ones first. */
export function partitionGoalCards(cards: readonly GoalCard[]) {
  const ownedIds = new Set(cards.filter(({ owned }) => owned).map(({ id }) => id));
  const missingIds = cards.filter(({ owned }) => !owned).map(({ id }) => id);
  return { ids: [...missingIds, ...ownedIds], ownedIds };
}

/**
 * The cards to show of those that have loaded, which may have been in another order: as many places of the list as were
 * filled before. `hasGap` tells that a card is still missing between them.
 */
export function placeGoalCards(ids: readonly string[], records: readonly GoalCardRecord[]) {
  const loaded = new Map(records.map(({ id, photocard }) => [id, photocard]));
  const places = ids.slice(0, ids.filter((id) => loaded.has(id)).length);
  return {
    photocards: places.flatMap((id) => loaded.get(id) ?? []),
    hasGap: places.some((id, index) => loaded.has(id) && index > 0 && !loaded.has(places[index - 1]!)),
  };
}

/** Where among the loaded cards each kind begins. A kind of which none has loaded has no section. */
export function getGoalSections(cards: readonly { id: string }[], ownedIds: ReadonlySet<string>) {
  return [
    { key: 'missing', titleKey: 'goals.missing', index: cards.findIndex(({ id }) => !ownedIds.has(id)) },
    { key: 'owned', titleKey: 'goals.ownedCards', index: cards.findIndex(({ id }) => ownedIds.has(id)) },
  ].filter(({ index }) => index >= 0);
}
