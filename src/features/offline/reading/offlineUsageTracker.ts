import {
  createOfflineObservability,
  type DetailOpening,
  type OfflineObservability,
  type SnapshotUse,
} from '../preparation/observability';

export function createOfflineUsageTracker({ observability }: { observability: OfflineObservability }) {
  const reported = new Set<string>();

  async function once(key: string, report: () => Promise<void>): Promise<void> {
    if (reported.has(key)) return;
    reported.add(key);
    await report();
  }

  return {
    trackOfflineDetailOpenedOnce: (opening: DetailOpening) =>
      once(`detail:${opening.source}:${opening.photocardId}:${opening.lastCompletedAt ?? 'none'}`, () =>
        observability.trackOfflineDetailOpened(opening),
      ),
    trackSnapshotUsedOnce: (use: SnapshotUse) =>
      once(`snapshot:${use.screen}:${use.lastCompletedAt}`, () => observability.trackSnapshotUsed(use)),
  };
}

/** Reports each use of the offline copy once in a run of the app. With a newer copy every use counts again. */
export const offlineUsageTracker = createOfflineUsageTracker({ observability: createOfflineObservability() });
