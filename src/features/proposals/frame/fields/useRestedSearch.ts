import { useState } from 'react';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';

export const SEARCH_DELAY_MS = 300;

/** The search box of a select: `field` is what it shows, `rested` what the service is asked for. */
export function useRestedSearch() {
  const [searchValue, onSearchChange] = useState('');
  return { field: { searchValue, onSearchChange }, rested: useDebouncedValue(searchValue, SEARCH_DELAY_MS) };
}
