import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { ignoreDoubleTap } from '@/platform/second-tap';

const openSheets = new Set<() => void>();

export const isSheetOpen = (): boolean => openSheets.size > 0;

/** Closes whatever covers the screen that is showing. For when it is left, or when its page is opened anew. */
export function closeSheets(): void {
  for (const close of openSheets) close();
}

/**
 * Makes a sheet, or another cover that is drawn above all screens, go with the screen that it was opened on: it would
 * hide the page that a tapped notification or a link opens. Its owner's state, such as a draft, is there on return. A
 * double tap that opens or closes it presses nothing else.
 */
export function useCloseWithScreen(open: boolean, close: () => void): void {
  const closeSheet = useEffectEvent(close);

  useEffect(() => {
    if (!open) return;
    const closeOpenSheet = () => closeSheet();
    openSheets.add(closeOpenSheet);
    return () => void openSheets.delete(closeOpenSheet);
  }, [open]);

  useLayoutEffect(() => (open ? ignoreDoubleTap() : undefined), [open]);
}
