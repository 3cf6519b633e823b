/** How the read of a page's cards stands. */
export type CardsState = { isLoading: boolean; isPaused: boolean; isError: boolean };

export type CardsNoticeType = 'loading' | 'paused' | 'error' | 'empty';
export type CardsNoticeRow = { [Type in CardsNoticeType]: { type: Type; id: Type } }[CardsNoticeType];

/** What a list says in place of its cards, or above them. Only a read that has ended well may say that there are none. */
export function getCardsNotice(state: CardsState, hasCards: boolean): CardsNoticeRow | undefined {
  if (!hasCards && state.isPaused) return { type: 'paused', id: 'paused' };
  if (!hasCards && state.isLoading) return { type: 'loading', id: 'loading' };
  if (state.isError) return { type: 'error', id: 'error' };
  return hasCards ? undefined : { type: 'empty', id: 'empty' };
}
