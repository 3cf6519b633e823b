import type { PhotocardViewerSource } from '@/core/navigation/photocardViewerLink';

type DetailOpening = { lastCompletedAt: number | null; photocardId: string; source: PhotocardViewerSource };
type SnapshotUse = { itemCount: number; lastCompletedAt: number; screen: 'library' | 'binder_detail' | 'collection' };

/** Reports each use of the offline copy once in a run of the app. The app keeps no copy yet, so nothing is reported. */
export const offlineUsageTracker = {
  async trackOfflineDetailOpenedOnce(_opening: DetailOpening): Promise<void> {},
  async trackSnapshotUsedOnce(_use: SnapshotUse): Promise<void> {},
};
