import { useState } from 'react';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';

const TYPING_PAUSE_MS = 400;

/** The text of a search field, and the same text as it stood at the last pause in typing. */
export function useSearchText(initialQuery = '') {
  const [query, setQuery] = useState(initialQuery);
  return { query, setQuery, debouncedQuery: useDebouncedValue(query, TYPING_PAUSE_MS) };
}
