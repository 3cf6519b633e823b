import { keepPreviousData, useInfiniteQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import type { Artist } from '@/domain/records/catalogue';
import type { Page } from '@/domain/records/page';

interface ArtistsOptions {
  limit?: number;
  /** A field and a direction, as in "name:asc". */
  sort?: string;
  search?: string;
  enabled?: boolean;
}

/** The catalogue's artists, page by page. */
export function useArtists({ limit = 50, sort = 'name:asc', search, enabled = true }: ArtistsOptions = {}) {
  const [sortBy = 'name', sortOrder = 'asc'] = sort.split(':');
  return useInfiniteQuery({
    queryKey: ['artists', { limit, sort, search }],
    queryFn: async ({ pageParam, signal }) => {
      const params = { page: pageParam, pageSize: limit, sortBy, sortOrder, name: search };
      const { data } = await apiClient.get<Page<Artist>>('/artists', { params, signal });
      return data;
    },
    initialPageParam: 0,
    getNextPageParam: ({ page, totalPages }, pages) => (page + 1 < totalPages ? pages.length : undefined),
    // While a new search runs, the last answer stays on screen.
    placeholderData: keepPreviousData,
    enabled,
  });
}
