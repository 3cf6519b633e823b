/*
 * Searches the catalogue for records that may already exist under a typed name. The first page of
 * answers is narrowed to the asked kind, then filled, because the match details slice an album's
 * date.
 */
import { useQuery } from '@tanstack/react-query';
import { fetchSearchCatalogPage } from '@/features/catalogue/fetchSearchCatalogPage';
import { MIN_SEARCH_LENGTH } from '@/features/catalogue/searchText';
import { fillRecord } from '../queries';
import { type DuplicateEntity, isOfKind, type MatchRecord } from './matchDetails';

export const DUPLICATES_KEY = 'catalogue-proposal-duplicates';

/** The records, pending ones included, whose name holds this one. */
export function useCatalogueProposalDuplicates(entity: DuplicateEntity, name: string) {
  // Trimmed before it enters the key and the length check, so "Dawn" and "Dawn " share one cached
  // answer.
  const query = name.trim();
  return useQuery({
    queryKey: [DUPLICATES_KEY, entity, query, true],
    queryFn: async (): Promise<MatchRecord[]> => {
      const { data } = await fetchSearchCatalogPage({ entity, query, page: 0, includeProposed: true });
      return data.filter((record) => isOfKind(entity, record)).map(fillRecord);
    },
    enabled: query.length >= MIN_SEARCH_LENGTH,
  });
}
