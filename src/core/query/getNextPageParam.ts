import type { Page } from '@/domain/records/page';

/** The next-page rule of the lists whose pages tell how many pages there are. */
export function getNextPageParam({ page, totalPages }: Pick<Page<unknown>, 'page' | 'totalPages'>): number | undefined {
  return page + 1 < totalPages ? page + 1 : undefined;
}

/** The rule of the lists whose pages tell only how many entries there are in all. */
export function getNextPageParamByTotal(
  lastPage: Pick<Page<unknown>, 'data' | 'total'>,
  pages: readonly Pick<Page<unknown>, 'data'>[],
): number | undefined {
  const loaded = pages.reduce((count, page) => count + page.data.length, 0);
  // Entries that came meanwhile raise the total without ever filling a later page.
  return lastPage.data.length > 0 && loaded < lastPage.total ? pages.length : undefined;
}
