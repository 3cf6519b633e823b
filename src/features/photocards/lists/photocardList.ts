import type { UseInfiniteQueryResult } from '@tanstack/react-query';
import type { PhotocardListContext } from '@/core/navigation/photocardViewerLink';
import type { PhotocardSlot } from './slots';

/** Reduced records carry what a tile shows and no more. */
export type HydrationMode = 'full' | 'reduced';

/** Which list to read, and how. */
export interface PhotocardListRequest {
  context: PhotocardListContext;
  pageSize: number;
  /** The card, and the member's slot of it, that the first page must hold. */
  initialPhotocardId?: string;
  initialMemberId?: string;
  /** Beyond it, the page at the other end is dropped. */
  maxPages?: number;
  hydrationMode: HydrationMode;
}

export interface ByContextV3Page {
  data: PhotocardSlot[];
  /** Where in `data` the initial card stands; 0 without one. */
  currentIndex: number;
  /** The place of the initial card in the whole list. One page at most knows it. */
  absoluteCurrentIndex?: number;
  /** Of the whole list. The service tells it with the first page only; the others say 0. */
  total: number;
  hasNext: boolean;
  hasPrevious: boolean;
  nextCursor: string | null;
  prevCursor: string | null;
}

/** A paged list of cards, whether it comes from the service or from the device. */
export type PhotocardList = Pick<
  UseInfiniteQueryResult,
  | 'error'
  | 'errorUpdatedAt'
  | 'hasNextPage'
  | 'hasPreviousPage'
  | 'isError'
  | 'isFetching'
  | 'isFetchingNextPage'
  | 'isFetchingPreviousPage'
  | 'isFetchNextPageError'
  | 'isFetchPreviousPageError'
  | 'isLoading'
  | 'isPaused'
  | 'isPending'
  | 'isPlaceholderData'
> & {
  data: { pages: ByContextV3Page[] } | undefined;
  /** None of the three fails: a failure shows in `error`. */
  fetchNextPage: () => Promise<unknown>;
  fetchPreviousPage: () => Promise<unknown>;
  refetch: () => Promise<unknown>;
};
