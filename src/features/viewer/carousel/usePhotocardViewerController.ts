import { useEffect, useMemo, useRef, useState } from 'react';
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

/** Where the user is: the item as it was last listed, and its index at that time. */
type Place = { item: PhotocardViewerItem; index: number };

/** The items, with the user's own still among them when the list has let go of it. */
function keepItem(items: PhotocardViewerItem[], { item, index }: Place): PhotocardViewerItem[] {
  if (items.some(({ key }) => key === item.key)) return items;
  // Other cards may have come in front meanwhile, so its place in the whole list says more than the index.
  const { absoluteIndex } = item;
  const next =
    absoluteIndex === undefined ? index : items.findIndex((other) => (other.absoluteIndex ?? 0) >= absoluteIndex);
  const position = next < 0 ? items.length : next;
  return [...items.slice(0, position), item, ...items.slice(position)];
}

function createPhotocardViewerControllerState(
  items: PhotocardViewerItem[],
  sourceCurrentIndex: number,
  paging: Paging,
) {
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
      (sourceCurrentIndex >= items.length - 1 && paging.isFetchingNextPage),
  };
}

export type PhotocardViewerController = ReturnType<typeof usePhotocardViewerController>;

/**
 * Where the user is among the items, the slides around them, and the fetching of the pages that they approach. Only the
 * user goes to another item, whatever becomes of the list.
 */
export function usePhotocardViewerController(listed: PhotocardViewerItem[], initialIndex: number, paging: Paging) {
  const [place, setPlace] = useState<Place>();
  const [swipes, setSwipes] = useState(0);
  const items = useMemo(() => (place ? keepItem(listed, place) : listed), [listed, place]);
  const index = place ? items.findIndex(({ key }) => key === place.item.key) : initialIndex;
  const state = createPhotocardViewerControllerState(items, index, paging);
  const { activeItem } = state;
  if (activeItem && (activeItem !== place?.item || index !== place.index)) setPlace({ item: activeItem, index });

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
      void paging.fetchPreviousPage();
    } else if (next && next !== made.current.next) {
      made.current.next = next;
      void paging.fetchNextPage();
    }
  }, [previous, next, paging]);

  const countSwipe = () => setSwipes((count) => count + 1);
  return {
    ...state,
    /** The current card, once the list has let go of it: its item stays as it was last listed. */
    unlistedId: items === listed ? undefined : activeItem?.photocardId,
    /** Takes an index within the window. */
    setCurrentIndex: (windowIndex: number) => {
      const item = state.items[windowIndex];
      if (item) setPlace({ item, index: state.windowStartIndex + windowIndex });
      countSwipe();
    },
    /** For a swipe that found no slide to go to. */
    retryPage: countSwipe,
  };
}
