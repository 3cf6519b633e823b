import { useCallback, useSyncExternalStore } from 'react';
import { MAX_TIMER_MS } from '@/core/timers';

/** Whether the time is still to come. The component is drawn again once it has. */
export function useIsAhead(time: number | null | undefined): boolean {
  const subscribe = useCallback(
    (onReached: () => void) => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      const wait = () => {
        const remaining = (time ?? 0) - Date.now();
        if (remaining > 0) timer = setTimeout(wait, Math.min(remaining, MAX_TIMER_MS));
        else onReached();
      };
      wait();
      return () => clearTimeout(timer);
    },
    [time],
  );

  return useSyncExternalStore(subscribe, () => (time ?? 0) > Date.now());
}
