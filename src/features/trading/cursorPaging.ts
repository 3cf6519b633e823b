import type { TradingPage } from '@/domain/records/trading';

/** How every trading list moves from page to page. */
export const cursorPaging = {
  initialPageParam: undefined as string | undefined,
  getNextPageParam: ({ nextCursor }: TradingPage<unknown>) => nextCursor,
};
