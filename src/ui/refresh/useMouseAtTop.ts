import { useEffect, useState } from 'react';

/** Whether the mouse is over `scroller` while its beginning is in view. */
export function useMouseAtTop(scroller: HTMLElement | null): boolean {
  const [isAtTop, setIsAtTop] = useState(true);
  const [isInside, setIsInside] = useState(false);

  useEffect(() => {
    if (!scroller) return;
    const listeners = new AbortController();
    const options = { passive: true, signal: listeners.signal };
    scroller.addEventListener('mouseenter', () => setIsInside(true), options);
    scroller.addEventListener('mouseleave', () => setIsInside(false), options);
    scroller.addEventListener('scroll', () => setIsAtTop(scroller.scrollTop < 8), options);
    return () => listeners.abort();
  }, [scroller]);

  return isAtTop && isInside;
}
