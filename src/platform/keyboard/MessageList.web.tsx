import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import type { MessageListProps } from './types';

/** By then a slow browser too has measured what came in front. */
const SETTLING_FRAMES = 10;

export function MessageList<Item>({ ref, data, ...props }: MessageListProps<Item>) {
  const list = useRef<LegendListRef>(null);
  useImperativeHandle(ref, () => list.current!, []);
  const rows = useSteadyRows(data, props.keyExtractor, list);
  // Messages are no controls: without a stop of its own, a keyboard couldn't scroll the list.
  return <LegendList tabIndex={0} {...props} ref={list} data={rows} />;
}

/**
 * The rows to show: the given ones, a moment later. What is being read has to be noted before others come in front of it,
 * since the list loses the place when its scroll events overtake its measurements.
 */
function useSteadyRows<Item>(
  data: readonly Item[],
  getKey: (item: Item) => string,
  list: RefObject<LegendListRef | null>,
): readonly Item[] {
  const [rows, setRows] = useState(data);
  const letGo = useRef<() => void>(undefined);

  useLayoutEffect(() => {
    if (rows === data) return;
    const [first] = rows;
    const [newFirst] = data;
    const isExtended = first && newFirst && getKey(first) !== getKey(newFirst);
    const place = isExtended ? list.current?.anchorVisibleContent({ hold: false }) : undefined;
    // oxlint-disable-next-line react/set-state-in-effect -- the place is known only between the two draws
    setRows(data);
    if (!list.current || !place) return;
    letGo.current?.();
    letGo.current = holdPlace(list.current, place);
  }, [data, getKey, list, rows]);

  return rows;
}

/** Keeps a row where it is until the sizes have settled or the reader moves on. */
function holdPlace(list: LegendListRef, { key, offset }: { key: string; offset: number }): () => void {
  const end = new AbortController();
  const letGo = () => end.abort();
  const scroller: HTMLElement = list.getScrollableNode();
  for (const event of ['wheel', 'touchmove', 'pointerdown', 'keydown']) {
    scroller.addEventListener(event, letGo, { signal: end.signal, passive: true });
  }

  let framesLeft = SETTLING_FRAMES;
  const correct = () => {
    if (end.signal.aborted) return;
    const drift = (list.anchorVisibleContent({ key, hold: false })?.offset ?? offset) - offset;
    if (Math.abs(drift) >= 1) void list.scrollToOffset({ offset: list.getState().scroll - drift, animated: false });
    if (--framesLeft > 0) requestAnimationFrame(correct);
    else letGo();
  };
  requestAnimationFrame(correct);
  return letGo;
}
