import { useEffect, useState } from 'react';

/** Whether the mouse is within `height` of the upper edge of `scroller` while its beginning is in view. */
export function useMouseAtTop(scroller: HTMLElement | null, height: number): boolean {
  const [isAtTop, setIsAtTop] = useState(false);

  useEffect(() => {
    if (!scroller) return;
    const listeners = new AbortController();
    const options = { passive: true, signal: listeners.signal };
    const follow = ({ pointerType, clientY }: PointerEvent) =>
      setIsAtTop(
        pointerType === 'mouse' && scroller.scrollTop < 8 && clientY - scroller.getBoundingClientRect().top < height,
      );
    const leave = () => setIsAtTop(false);
    scroller.addEventListener('pointermove', follow, options);
    scroller.addEventListener('pointerleave', leave, options);
    scroller.addEventListener('scroll', leave, options);
    return () => listeners.abort();
  }, [scroller, height]);

  return isAtTop;
}
