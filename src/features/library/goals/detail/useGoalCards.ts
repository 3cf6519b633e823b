import { keepPreviousData, useInfiniteQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { CollectionGoal } from '@/domain/records/goals';
import { goalCardsQueryOptions, useGoalOwnerId } from '../queries';
import { getGoalSections, partitionGoalCards } from './goalCards';

/** A goal's cards as far as they have loaded, under their headings. */
export function useGoalCards(goal: CollectionGoal) {
  const { t } = useAppTranslation();
  const { ids, ownedIds } = useMemo(() => partitionGoalCards(goal.cards), [goal.cards]);
  const query = useInfiniteQuery({
    ...goalCardsQueryOptions(useGoalOwnerId(), goal.id, ids),
    // A card that becomes owned starts a new query. Until it answers, the cards at hand stand in the new order.
    placeholderData: keepPreviousData,
  });

  const pages = query.data?.pages;
  const photocards = useMemo(() => {
    const loaded = new Map(pages?.flatMap(({ items }) => items).map((photocard) => [photocard.id, photocard]));
    return ids.flatMap((id) => loaded.get(id) ?? []);
  }, [pages, ids]);

  const sectionHeaders = useMemo(
    () => getGoalSections(photocards, ownedIds).map(({ titleKey, ...section }) => ({ ...section, title: t(titleKey) })),
    [photocards, ownedIds, t],
  );

  return { query, photocards, sectionHeaders };
}
