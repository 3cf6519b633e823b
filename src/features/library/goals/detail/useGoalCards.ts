/*
 * Joins the order of a goal's cards, worked out from the goal, with the pages of cards that have
 * loaded. The ids go into the query, the pages come back through `placeGoalCards`, and the
 * headings are found in what is left to show.
 */
import { useInfiniteQuery } from '@tanstack/react-query';
import { useEffect, useMemo } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import type { CollectionGoal } from '@/domain/records/goals';
import { CARDS_PER_PAGE, goalCardsQueryOptions, useGoalOwnerId } from '../queries';
import { getGoalSections, partitionGoalCards, placeGoalCards } from './goalCards';

/** A goal's cards as far as they have loaded, under their headings. */
export function useGoalCards(goal: CollectionGoal) {
  const { t } = useAppTranslation();
  const { ids, ownedIds } = useMemo(() => partitionGoalCards(goal.cards), [goal.cards]);
  const query = useInfiniteQuery(goalCardsQueryOptions(useGoalOwnerId(), goal.id, ids));
  const { data, isError } = query;
  const loadMore = useSafeFetchNextPage(query, !isError);

  const { photocards, hasGap } = useMemo(() => placeGoalCards(ids, data?.pages.flat() ?? []), [data, ids]);
  // A list that doesn't fill the screen never reports its end.
  const isShort = photocards.length < CARDS_PER_PAGE;
  // A gap is closed by loading on without waiting for a scroll. A goal with less than a page of
  // cards stays short for good, so it is up to `loadMore` to end this.
  useEffect(() => {
    if (hasGap || isShort) void loadMore();
  }, [hasGap, isShort, loadMore]);

  // Counted over the cards on show and not over `ids`, since each `index` has to be a place in the
  // grid's data.
  const sectionHeaders = useMemo(
    () => getGoalSections(photocards, ownedIds).map(({ titleKey, ...section }) => ({ ...section, title: t(titleKey) })),
    [photocards, ownedIds, t],
  );

  return { query, photocards, sectionHeaders, loadMore };
}
