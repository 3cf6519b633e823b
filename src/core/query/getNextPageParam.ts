import type { Page } from '@/domain/records/page';

/** The next-page rule of every list that is read by page number. */
export function getNextPageParam({ page, totalPages }: Pick<Page<unknown>, 'page' | 'totalPages'>): number | undefined {
  return page + 1 < totalPages ? page + 1 : undefined;
}
