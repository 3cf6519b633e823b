import { useEffect, useEffectEvent, useRef } from 'react';
import type { OfflinePreparationProgress } from '../preparation/region';
import { inspectOfflineLibraryAvailability, prepareOfflineLibraryFromPage } from '../preparation/runtime';
import { useIsAhead } from './useIsAhead';

const FIRST_PAUSE_MS = 30_000;
const NO_STOP = { completed: -1, fruitless: 0 };

/** Brings the user's offline copy up to date as a page opens, and goes on with what has stopped while it is in front. */
export function useCopyUpkeep(userId: string, copy: OfflinePreparationProgress | undefined, isInFront: boolean): void {
  const isWaiting = useIsAhead(copy?.retryAt ?? null);
  const isComplete = copy?.phase === 'ready';
  const hasFailed = copy?.phase === 'error';
  const isUnfinished = (hasFailed || copy?.phase === 'paused') && !isWaiting;

  // Failures of either step come back as the state that is shown here.
  useEffect(() => {
    let isMounted = true;
    inspectOfflineLibraryAvailability(userId)
      .catch(() => {})
      .then(() => (isMounted ? prepareOfflineLibraryFromPage() : undefined))
      .catch(() => {});
    return () => {
      isMounted = false;
    };
  }, [userId]);

  const lastStop = useRef(NO_STOP);
  /** None for a pause, unless the run before has come as far. */
  const getPatience = useEffectEvent(() => {
    const completed = copy?.completed ?? 0;
    const { completed: farthest, fruitless } = lastStop.current;
    lastStop.current =
      completed > farthest ? { completed, fruitless: 0 } : { completed: farthest, fruitless: fruitless + 1 };
    const pauses = lastStop.current.fruitless + (hasFailed ? 1 : 0);
    return pauses === 0 ? 0 : FIRST_PAUSE_MS * 2 ** (pauses - 1);
  });

  // Whoever stays on the page need not ask for it. What stops at the same place every time is tried ever more seldom.
  useEffect(() => {
    if (!isInFront || isComplete) lastStop.current = NO_STOP;
    if (!isInFront || !isUnfinished) return;
    const timer = setTimeout(() => prepareOfflineLibraryFromPage().catch(() => {}), getPatience());
    return () => clearTimeout(timer);
  }, [isComplete, isInFront, isUnfinished]);
}
