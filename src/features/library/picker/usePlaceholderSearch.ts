/*
 * Holds the text of the catalogue search and runs its paged query once typing has paused. The raw
 * text drives the field and the hints, while the debounced one drives the request.
 */
import { useMemo, useState } from 'react';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import { flattenPhotocardSlots } from '@/features/photocards/lists/slots';
import { usePhotocardsByContext } from '@/features/photocards/lists/usePhotocardsByContext';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';

/**
 * Counted after trimming, so " a " has length 1 and is too short.
 */
const MIN_LENGTH = 2;
const DEBOUNCE_MS = 350;
const PAGE_SIZE = 20;

export type PlaceholderSearch = ReturnType<typeof usePlaceholderSearch>;

/** The search of the whole catalogue for a card to keep a slot for. The last results stay while the next ones load. */
export function usePlaceholderSearch(enabled: boolean) {
  const [text, setText] = useState('');
  const typed = text.trim();
  const query = useDebouncedValue(typed, DEBOUNCE_MS);
  const isEnabled = enabled && query.length >= MIN_LENGTH;
  // Judged on the text as typed, not the debounced one. Cutting "abc" to "a" clears the cards at
  // once, although `query` stays "abc" until the delay of 350 ms has passed.
  const isTooShort = typed.length < MIN_LENGTH;

  const results = usePhotocardsByContext({
    context: { type: 'search', query },
    pageSize: PAGE_SIZE,
    enabled: isEnabled,
    retainPreviousData: true,
  });
  const pages = isTooShort ? undefined : results.data?.pages;
  const photocards = useMemo(() => flattenPhotocardSlots(pages).map(({ photocard }) => photocard), [pages]);

  return {
    text,
    setText,
    results,
    photocards,
    isTooShort,
    isTyping: typed !== query,
    isFirstLoad: isEnabled && !isTooShort && results.isLoading,
    isSearching: results.isFetching && !results.isFetchingNextPage,
    fetchNextPageSafely: useSafeFetchNextPage(results),
  };
}
