import { useEffect } from 'react';
import { offlineUsageTracker } from '@/features/offline/reading/offlineUsageTracker';

/** Reports that a screen shows the offline copy. `itemCount` is undefined while it shows nothing of it. */
export function useTrackSnapshotUse(
  screen: 'library' | 'binder_detail',
  itemCount: number | undefined,
  lastCompletedAt: number | null | undefined,
): void {
  useEffect(() => {
    if (itemCount === undefined || !lastCompletedAt) return;
    void offlineUsageTracker.trackSnapshotUsedOnce({ itemCount, lastCompletedAt, screen });
  }, [screen, itemCount, lastCompletedAt]);
}
