/** How the read of a page's cards stands. */
export type CardsState = { isLoading: boolean; isPaused: boolean; isError: boolean };

export type CardsNoticeType = 'loading' | 'paused' | 'error' | 'empty';
export type CardsNoticeRow = { [Type in CardsNoticeType]: { type: Type; id: Type } }[CardsNoticeType];

/**
 * What a list says in place of its cards. Cards that were read stay, whatever a later read does: the footer tells of
 * that. Only a read that has ended well may say that there are none.
 */
export function getCardsNotice(state: CardsState, hasCards: boolean): CardsNoticeRow | undefined {
  if (hasCards) return undefined;
  if (state.isPaused) return { type: 'paused', id: 'paused' };
  if (state.isLoading) return { type: 'loading', id: 'loading' };
  return state.isError ? { type: 'error', id: 'error' } : { type: 'empty', id: 'empty' };
}
