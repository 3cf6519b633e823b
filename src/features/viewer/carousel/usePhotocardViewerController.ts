import { useEffect, useRef, useState } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { clamp } from '@/domain/clamp';
import type { PhotocardList } from '@/features/photocards/lists/photocardList';
import type { PhotocardViewerItem } from '@/features/photocards/lists/viewerItems';

/** Slides kept on each side of the current one. */
const WINDOW_RADIUS = 5;
/** So many items at each end ask for the page beyond them. */
const PREFETCH_DISTANCE = 3;

export type Paging = Pick<
  PhotocardList,
  | 'hasNextPage'
  | 'hasPreviousPage'
  | 'isFetchingNextPage'
  | 'isFetchingPreviousPage'
  | 'fetchNextPage'
  | 'fetchPreviousPage'
>;

type Position = { key?: string; index: number };

/** The key holds the user on their card while pages come and go; the index steps in when the card itself goes. */
function createPhotocardViewerControllerState(items: PhotocardViewerItem[], held: Position, paging: Paging) {
  const last = items.length - 1;
  const indexByKey = items.findIndex(({ key }) => key === held.key);
  const sourceCurrentIndex = indexByKey >= 0 ? indexByKey : clamp(held.index, 0, last);
  const windowStartIndex = Math.max(0, sourceCurrentIndex - WINDOW_RADIUS);
  const activeItem = items[sourceCurrentIndex];
  return {
    sourceCurrentIndex,
    windowStartIndex,
    /** The window. */
    items: items.slice(windowStartIndex, sourceCurrentIndex + WINDOW_RADIUS + 1),
    /** Within the window. */
    currentIndex: sourceCurrentIndex - windowStartIndex,
    activeItem,
    absoluteCurrentIndex: activeItem?.absoluteIndex ?? sourceCurrentIndex,
    isEdgeLoading:
      (sourceCurrentIndex === 0 && paging.isFetchingPreviousPage) ||
      (sourceCurrentIndex >= last && paging.isFetchingNextPage),
  };
}

export type PhotocardViewerController = ReturnType<typeof usePhotocardViewerController>;

/** Where the user is among the items, the slides around them, and the fetching of the pages that they approach. */
export function usePhotocardViewerController(items: PhotocardViewerItem[], initialIndex: number, paging: Paging) {
  const [held, setHeld] = useState<Position>();
  const [swipes, setSwipes] = useState(0);
  const state = createPhotocardViewerControllerState(items, held ?? { index: initialIndex }, paging);
  const { activeItem, sourceCurrentIndex: index } = state;
  if (activeItem && (activeItem.key !== held?.key || index !== held.index)) setHeld({ key: activeItem.key, index });

  // A request is named by the swipe and the end that it extends, and made once: a failed one waits for the next swipe.
  const nameRequest = (end: PhotocardViewerItem | undefined) => end && `${swipes}:${end.key}`;
  const previous = paging.hasPreviousPage && index < PREFETCH_DISTANCE && nameRequest(items[0]);
  const next = paging.hasNextPage && index >= items.length - PREFETCH_DISTANCE && nameRequest(items.at(-1));
  const made = useRef<{ previous?: string; next?: string }>({});

  useEffect(() => {
    // One at a time: a second fetch of the same list would cancel the first.
    if (paging.isFetchingNextPage || paging.isFetchingPreviousPage) {
      if (previous && paging.isFetchingPreviousPage) made.current.previous = previous;
      if (next && paging.isFetchingNextPage) made.current.next = next;
    } else if (previous && previous !== made.current.previous) {
      made.current.previous = previous;
      handleAsyncAction(paging.fetchPreviousPage, 'carousel.previous_page')();
    } else if (next && next !== made.current.next) {
      made.current.next = next;
      handleAsyncAction(paging.fetchNextPage, 'carousel.next_page')();
    }
  }, [previous, next, paging]);

  const countSwipe = () => setSwipes((count) => count + 1);
  return {
    ...state,
    /** Takes an index within the window. */
    setCurrentIndex: (windowIndex: number) => {
      const item = state.items[windowIndex];
      if (item) setHeld({ key: item.key, index: state.windowStartIndex + windowIndex });
      countSwipe();
    },
    /** For a swipe that found no slide to go to. */
    retryPage: countSwipe,
  };
}
