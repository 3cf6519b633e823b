import { useInfiniteQuery } from '@tanstack/react-query';
import type { SearchCatalogType } from '@/core/navigation/routes';
import { getNextPageParam } from '@/core/query/getNextPageParam';
import { queryKeysV3 } from '@/core/query/keys';
import { fetchSearchCatalogPage } from '../../fetchSearchCatalogPage';
import { limitSearchText, MIN_SEARCH_LENGTH } from '../../searchText';
import { mergeCatalogPages } from './catalogItems';

/** The records of one kind whose name holds a text, page by page; all of them while the text is too short. */
export function useSearchCatalog(entity: SearchCatalogType, text: string) {
  const query = text.length >= MIN_SEARCH_LENGTH ? limitSearchText(text) : '';
  const includeProposed = entity !== 'LABEL' && entity !== 'USER';
  return useInfiniteQuery({
    queryKey: [...queryKeysV3.search.catalog(), entity, query, includeProposed],
    queryFn: ({ pageParam }) => fetchSearchCatalogPage({ entity, query, page: pageParam, includeProposed }),
    initialPageParam: 0,
    getNextPageParam: (page) => getNextPageParam(page),
    select: mergeCatalogPages,
  });
}
