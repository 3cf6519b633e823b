import type { Page } from '@/domain/records/page';

/** One page of a list that is at hand as a whole. */
export function pageOf<Item>(
  items: readonly Item[],
  { page, pageSize }: { page: number; pageSize: number },
): Page<Item> {
  const data = items.slice(page * pageSize, (page + 1) * pageSize);
  return { data, page, pageSize, total: items.length, totalPages: Math.ceil(items.length / pageSize) };
}
