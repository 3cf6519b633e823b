import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { useReduceMotionPreference } from '@/ui/motion/useReduceMotionPreference';
import type { PagerProps } from './types';

/** Keeps a strip of pages on the active one, and tells its owner where a swipe has ended. */
export function useActivePage<Item>(
  { items, getKey, width, activeKey, glide = false, onSettle }: PagerProps<Item>,
  scrollTo: (offset: number, animated: boolean) => void,
) {
  const isMotionReduced = useReduceMotionPreference();
  const indexOf = (key: string) => items.findIndex((item) => getKey(item) === key);
  const index = indexOf(activeKey);
  /** The page that the strip stands on or glides to. */
  const shownKey = useRef(activeKey);
  const isGliding = useRef(false);

  function showActive() {
    if (index >= 0) scrollTo(index * width, isGliding.current);
  }

  const moveTo = useEffectEvent((key: string, offset: number) => {
    const from = indexOf(shownKey.current);
    shownKey.current = key;
    isGliding.current = glide && !isMotionReduced && from >= 0 && from !== index;
    // The window may have shifted under the page that the glide starts from.
    if (isGliding.current) scrollTo(from * width, false);
    scrollTo(offset, isGliding.current);
  });
  // Also by the key: in a moving window the index stays the same while the pages shift.
  useLayoutEffect(() => {
    if (index >= 0) moveTo(activeKey, index * width);
  }, [activeKey, index, width]);

  function handleRest(offset: number) {
    const reached = Math.round(offset / width);
    const item = items[reached];
    if (reached === index) isGliding.current = false;
    // The jump to a glide's start is reported as a rest too.
    if (item === undefined || reached === index || isGliding.current) return;
    shownKey.current = getKey(item);
    onSettle(item, reached);
  }

  /** A hand on the strip ends a glide: wherever it comes to rest now, the user has chosen. */
  function handleGrab() {
    isGliding.current = false;
  }

  return { index, showActive, handleRest, handleGrab };
}
