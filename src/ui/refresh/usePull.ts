import { useEffect, useEffectEvent, useState } from 'react';
import { clamp } from '@/domain/clamp';

/** Points of pull that start a refresh. */
const PULL_TO_START = 56;
const MAX_PULL = 88;

/** Follows a finger that pulls `scroller` down from its top. Gives how far the page's mark has come with it. */
export function usePull(scroller: HTMLElement | null, onPulled: () => void): number {
  const [pull, setPull] = useState(0);
  const finish = useEffectEvent(() => {
    if (pull >= PULL_TO_START) onPulled();
    setPull(0);
  });

  useEffect(() => {
    if (!scroller) return;
    let startY: number | undefined;
    const start = ({ touches: [touch] }: TouchEvent) => {
      startY = scroller.scrollTop <= 0 ? touch?.clientY : undefined;
    };
    const move = ({ touches: [touch] }: TouchEvent) => {
      if (startY !== undefined && touch) setPull(clamp((touch.clientY - startY) / 2, 0, MAX_PULL));
    };
    const cancel = () => setPull(0);

    const listeners = new AbortController();
    const options = { passive: true, signal: listeners.signal };
    scroller.addEventListener('touchstart', start, options);
    scroller.addEventListener('touchmove', move, options);
    scroller.addEventListener('touchend', () => finish(), options);
    scroller.addEventListener('touchcancel', cancel, options);
    return () => listeners.abort();
  }, [scroller]);

  return pull;
}
