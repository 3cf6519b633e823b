/*
 * Joins the card query of a catalogue page with the column count for the current screen width and
 * a small state object that fits `getCardsNotice`.
 */
import { useMemo } from 'react';
import type { PhotocardContext } from '@/domain/schemas/photocardContext';
import { getPhotocardGridColumns } from '@/features/photocards/grid/layout';
import { usePhotocardCollectionSection } from '@/features/photocards/lists/usePhotocardCollectionSection';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import type { CardsState } from './cardsNotice';

export type CardSection = ReturnType<typeof useCardSection>;

/** The cards of a catalogue page, with what it takes to cut them into rows. */
export function useCardSection(context: PhotocardContext, enabled = true) {
  const section = usePhotocardCollectionSection({ context, enabled });
  const columns = getPhotocardGridColumns(useScreenSize().width);
  const { isLoading, isPaused, isError } = section;
  // Memoised on the three flags, so that the object changes only when one of them does and can
  // serve as a dependency.
  const state: CardsState = useMemo(() => ({ isLoading, isPaused, isError }), [isLoading, isPaused, isError]);
  return { ...section, columns, state };
}
