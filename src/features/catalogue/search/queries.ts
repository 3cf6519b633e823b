/*
 * Asks the service for what a search shows: suggestions that need no text, and hits for a text and
 * a filter. Neither hook decides by itself when to ask; the caller does so through `enabled`, and
 * a text that is too short is not held back here.
 */
import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import { SEARCH_LIMIT_DEFAULT, SEARCH_LIMIT_MAX } from '@/domain/enums/search';
import type { GlobalSearchAnswer, SearchResultsByType } from '@/domain/records/search';
import { limitSearchText } from '../searchText';
import type { SearchFilter } from './kinds';

export function useSearchSuggestions(enabled: boolean) {
  return useQuery({
    queryKey: queryKeysV3.search.suggestions(),
    queryFn: async () => (await apiClient.get<SearchResultsByType>('/search/suggestions')).data,
    staleTime: 5 * 60_000,
    enabled,
  });
}

/** Each text and filter has an entry of its own, so a late answer can't show under a newer text. */
export function useGlobalSearch(query: string, filter: SearchFilter, enabled: boolean) {
  // The shortened text goes into the key as well as the request, so two pastes that differ only
  // after the hundredth character share one entry.
  const q = limitSearchText(query);
  const limit = filter === 'all' ? SEARCH_LIMIT_DEFAULT : SEARCH_LIMIT_MAX;
  return useQuery({
    queryKey: queryKeysV3.search.global(q, filter, limit, true),
    queryFn: async () => {
      const params = { q, limit, type: filter === 'all' ? undefined : filter, includeProposed: true };
      return (await apiClient.get<GlobalSearchAnswer>('/search/global', { params })).data;
    },
    enabled,
  });
}
