/*
 * Finds the POBs that already have a typed name: the service searches by name, and the exact
 * comparison is then made on its answer.
 */
import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import type { PobDetail } from '@/domain/records/catalogue';
import type { Page } from '@/domain/records/page';
import { limitSearchText, MIN_SEARCH_LENGTH } from '@/features/catalogue/searchText';
import { DUPLICATES_KEY } from '../frame/duplicates/queries';

/** The POBs, pending ones included, that have this very name in upper or lower case. */
export function usePobProposalDuplicates(typed: string) {
  const name = typed.trim();
  return useQuery({
    queryKey: [DUPLICATES_KEY, 'pob', name],
    queryFn: async ({ signal }) => {
      const params = { name: limitSearchText(name), includeProposed: true, page: 0, pageSize: 100 };
      const { data } = await apiClient.get<Page<PobDetail>>('/pobs', { params, signal });
      // With 'accent', case is ignored but accents count: "CAFÉ" equals "café", and "cafe"
      // doesn't. The comparison takes the whole trimmed name, not the text prepared for the
      // request.
      const collator = new Intl.Collator(undefined, { sensitivity: 'accent' });
      return data.data.filter((pob) => collator.compare(pob.name, name) === 0);
    },
    enabled: name.length >= MIN_SEARCH_LENGTH,
  });
}
