import { useEffect } from 'react';
import type { OfflinePreparationProgress } from '../preparation/region';
import { inspectOfflineLibraryAvailability, prepareOfflineLibraryFromPage } from '../preparation/runtime';

/** A failure comes back as the state that the banner shows. */
const prepare = () => prepareOfflineLibraryFromPage().catch(() => {});

/** Brings the user's offline copy up to date as a page opens, and an unfinished one each time the page comes to the front. */
export function useCopyUpkeep(userId: string, copy: OfflinePreparationProgress | undefined, isInFront: boolean): void {
  useEffect(() => {
    let isMounted = true;
    void inspectOfflineLibraryAvailability(userId)
      .catch(() => {})
      .then(() => (isMounted ? prepare() : undefined));
    return () => {
      isMounted = false;
    };
  }, [userId]);

  const isUnfinished = copy !== undefined && copy.phase !== 'ready';
  useEffect(() => {
    if (isInFront && isUnfinished) void prepare();
  }, [isInFront, isUnfinished]);

  // A marked card may be confirmed only after the way back, which stops the run that has begun there.
  const wasStopped = copy?.phase === 'paused' && !copy.retryAt;
  useEffect(() => {
    if (isInFront && wasStopped) void prepare();
  }, [isInFront, wasStopped]);
}
