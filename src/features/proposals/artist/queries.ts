/*
 * Fetches the labels that match a search. The text is trimmed and limited before it enters both
 * key and request, so ' kite' and 'kite' share a cache entry.
 */
import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import type { Label } from '@/domain/records/catalogue';
import type { Page } from '@/domain/records/page';
import { limitSearchText } from '@/features/catalogue/searchText';

/**
 * Just one page of 100 is read; labels beyond it are reached by a narrower search.
 */
const LIST = { page: 0, pageSize: 100, sortBy: 'name', sortOrder: 'asc', includeProposed: true };

/** The first labels by name, pending ones included. */
export function useLabelOptions(search: string) {
  const name = limitSearchText(search.trim());
  return useQuery({
    queryKey: ['labels', 'catalogue-proposal', name],
    queryFn: async ({ signal }) =>
      (await apiClient.get<Page<Label>>('/labels', { params: { ...LIST, name }, signal })).data.data,
  });
}
