import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { installNativeListContext, recordNativeListAction } from '@/core/errors/listContext';
import { playSelectionHaptic } from '@/platform/haptics';

const SCREEN = 'binder_detail';

/** Pages drawn ahead on either side, so that their pictures are there before they are turned to. */
const DRAW_DISTANCE = 2;

interface CarouselOptions {
  startIndex: number;
  itemCount: number;
  columnCount: number;
}

/** The place at which the binder lies open. It is kept when pages come or go: another page then stands there. */
export function useBinderPageCarousel({ startIndex, itemCount, columnCount }: CarouselOptions) {
  const [place, setPlace] = useState<{ index: number; previousIndex?: number }>({ index: startIndex });
  const { previousIndex } = place;
  // Not stored: the offline copy may lack the last pages, and gives way to the whole binder again.
  const index = Math.min(place.index, Math.max(0, itemCount - 1));

  const turnTo = useCallback(
    (next: number) => setPlace((now) => (next === now.index ? now : { index: next, previousIndex: now.index })),
    [],
  );

  useFocusEffect(
    useCallback(() => {
      if (itemCount === 0) return undefined;
      const list = { listType: 'flat_list', layout: 'horizontal_paged', itemCount, columnCount };
      return installNativeListContext({ screen: SCREEN, ...list });
    }, [itemCount, columnCount]),
  );

  return {
    currentPageIndex: index,
    hasTurned: previousIndex !== undefined,
    /** Also the page that was left: a long glide starts from it. */
    isDrawn: (position: number) => Math.abs(position - index) <= DRAW_DISTANCE || position === previousIndex,
    handleSettle: (reached: number) => {
      recordNativeListAction(SCREEN, 'page_changed');
      turnTo(reached);
    },
    handlePagePress: useCallback(
      (chosen: number) => {
        playSelectionHaptic();
        turnTo(chosen);
      },
      [turnTo],
    ),
  };
}
