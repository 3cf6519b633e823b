import { useLayoutEffect } from 'react';

/**
 * A long press opens a sheet while the finger is still down. The browser would make a click of its lifting, on whatever
 * lies there by then: a row of the sheet, or the backdrop that closes it.
 */
export function useIgnoreOpeningTouch(open: boolean): void {
  useLayoutEffect(() => {
    if (!open) return;
    const listening = new AbortController();
    const options = { capture: true, signal: listening.signal };
    document.addEventListener('touchstart', () => listening.abort(), options);
    document.addEventListener('touchend', (event) => event.cancelable && event.preventDefault(), options);
    return () => listening.abort();
  }, [open]);
}
