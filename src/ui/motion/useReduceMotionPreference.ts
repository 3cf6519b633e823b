import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

const listeners = new Set<() => void>();
let isReduced = true;
let subscription: { remove(): void } | undefined;

function announce(answer: boolean) {
  isReduced = answer;
  for (const listener of listeners) listener();
}

/** One subscription serves all: the browser's form tells its listeners apart by their source text, and loses equal ones. */
function subscribe(listener: () => void) {
  if (listeners.size === 0) {
    subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', announce);
    // Without an answer nothing moves.
    AccessibilityInfo.isReduceMotionEnabled().then(announce, () => {});
  }
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    subscription?.remove();
    isReduced = true;
  };
}

/** Whether the system asks for less motion. True until the system has answered, so nothing moves by mistake. */
export const useReduceMotionPreference = (): boolean => useSyncExternalStore(subscribe, () => isReduced);
