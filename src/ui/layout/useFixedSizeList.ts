import type { LegendListRef } from '@legendapp/list/react-native';
import { useLayoutEffect, useRef } from 'react';

/**
 * The `ref` of a list with `getFixedItemSize`. The list asks for each size only once: without this, its rows overlap
 * as soon as the window or the text size makes them higher.
 */
export function useFixedSizeList(itemSize: number) {
  const list = useRef<LegendListRef>(null);
  const knownSize = useRef(itemSize);
  useLayoutEffect(() => {
    if (knownSize.current === itemSize) return;
    knownSize.current = itemSize;
    list.current?.clearCaches();
  }, [itemSize]);
  return list;
}
