/*
 * Compares a time with a clock held in state, which a timer moves on once that time has passed.
 */
import { useEffect, useState } from 'react';
import { MAX_TIMER_MS } from '@/core/timers';

/** Turns false by itself when the time has come. */
export function useIsAhead(time: number | null): boolean {
  const [clock, setClock] = useState(() => Date.now());
  useEffect(() => {
    if (time === null || time <= clock) return;
    // A wait beyond the longest timer is cut short; the new clock value then runs the effect again
    // for what remains.
    const timer = setTimeout(() => setClock(Date.now()), Math.min(Math.max(0, time - Date.now()) + 1, MAX_TIMER_MS));
    return () => clearTimeout(timer);
  }, [time, clock]);
  return time !== null && time > clock;
}
