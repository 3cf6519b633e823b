import { useSyncExternalStore } from 'react';
import { onForeground } from '@/core/network/onForeground';

const INTERVAL_MS = 30_000;

const listeners = new Set<() => void>();
let stopClock: (() => void) | undefined;

const tick = () => {
  for (const listener of listeners) listener();
};

function startClock(): () => void {
  const timer = setInterval(tick, INTERVAL_MS);
  // A phone's timers stand still in the background.
  const stopListening = onForeground(tick);
  return () => {
    clearInterval(timer);
    stopListening();
  };
}

/** All texts follow one clock, which runs while there are any. */
function subscribeToClock(listener: () => void): () => void {
  listeners.add(listener);
  stopClock ??= startClock();
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    stopClock?.();
    stopClock = undefined;
  };
}

/**
 * A text that depends on the time, such as "5 minutes ago", on a screen that may stay open for long. It is drawn again
 * only once it reads differently.
 */
export const useTimedText = (write: () => string): string => useSyncExternalStore(subscribeToClock, write, write);
