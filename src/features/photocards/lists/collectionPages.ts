import { clamp } from '@/domain/clamp';
import type { Photocard } from '@/domain/records/photocards';
import type { ByContextV3Page } from './photocardList';

/** The pages of a collection that are handed out at one time. `endPage` is the first one beyond them. */
type CollectionPageWindow = { startPage: number; endPage: number; pageCount: number };

interface WindowRequest {
  entryCount: number;
  /** -1 without an initial card, or while it isn't among the entries. */
  initialIndex: number;
  pageSize: number;
  maxPages?: number;
  /** Without it, the window has the initial card in its middle. */
  requestedStartPage?: number;
}

export function getCollectionPageWindow({
  entryCount,
  initialIndex,
  pageSize,
  maxPages,
  requestedStartPage,
}: WindowRequest): CollectionPageWindow {
  const pageCount = Math.max(1, Math.ceil(entryCount / pageSize));
  const length = Math.max(1, maxPages ?? pageCount);
  const anchoredStart = Math.floor(initialIndex / pageSize) - Math.floor(length / 2);
  const startPage = clamp(requestedStartPage ?? anchoredStart, 0, pageCount - length);
  return { startPage, endPage: Math.min(pageCount, startPage + length), pageCount };
}

interface CollectionView {
  entries: readonly { photocard: Photocard }[];
  total: number;
  hasNextPage: boolean;
}

/** Cuts the window out of a view on the device, as pages like those of the service. */
export function cutCollectionPages(
  view: CollectionView,
  { startPage, endPage, pageCount }: CollectionPageWindow,
  { initialIndex, pageSize }: Pick<WindowRequest, 'initialIndex' | 'pageSize'>,
): ByContextV3Page[] {
  return Array.from({ length: endPage - startPage }, (_, offset) => {
    const page = startPage + offset;
    return {
      data: view.entries.slice(page * pageSize, (page + 1) * pageSize).map(({ photocard }) => ({ photocard })),
      currentIndex: Math.floor(initialIndex / pageSize) === page ? initialIndex % pageSize : 0,
      absoluteCurrentIndex: offset === 0 && initialIndex >= 0 ? initialIndex : undefined,
      total: view.total,
      hasNext: page === endPage - 1 && (endPage < pageCount || view.hasNextPage),
      hasPrevious: offset === 0 && startPage > 0,
      nextCursor: null,
      prevCursor: null,
    };
  });
}
