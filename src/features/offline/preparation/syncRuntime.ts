/*
 * Decides whether a request may run, queues it behind the same user's current run, and reports how
 * that run went. A request passes the rules first, then the user's single flight, and only when
 * its turn comes does the observed sync begin. Users have separate flights, so their runs don't
 * wait for each other here.
 */
import { createOfflineSyncSingleFlight, type OfflineSyncSingleFlight } from './concurrency';
import { isOfflineSyncStop } from './errors';
import type { OfflineObservability } from './observability';
import type { OfflineSyncCounts } from './OfflineSyncService';
import { type OfflinePreparationRequest, type OfflineSyncTrigger, shouldRunOfflineSync } from './runRules';

export type OfflineSyncResult = { status: 'completed' | 'skipped'; trigger: OfflineSyncTrigger };

type Options = {
  observability: OfflineObservability;
  sync: (request: OfflinePreparationRequest) => Promise<OfflineSyncCounts>;
};

/** Turns requests into runs: one at a time for each user, with one more behind it, each with its usage events. */
export function createOfflineLibrarySyncRuntime({ observability, sync }: Options) {
  // An entry stays after its run has ended, so later requests of that user meet the same queue.
  const flights = new Map<string, OfflineSyncSingleFlight<OfflineSyncResult>>();

  async function runObservedSync(request: OfflinePreparationRequest): Promise<OfflineSyncResult> {
    // Taken when the run begins, so time spent waiting in the queue isn't part of the duration.
    const startedAt = Date.now();
    void observability.trackSyncStarted(request);
    try {
      const counts = await sync(request);
      void observability.trackSyncCompleted({ ...request, ...counts, durationMs: Date.now() - startedAt });
      return { status: 'completed', trigger: request.trigger };
    } catch (cause) {
      // A paused or cancelled run sends neither a completed nor a failed event, but its caller
      // still gets the rejection.
      if (!isOfflineSyncStop(cause)) {
        const error = cause instanceof Error ? cause : new Error('Offline sync failed');
        void observability.trackSyncFailed({ ...request, error, durationMs: Date.now() - startedAt });
      }
      throw cause;
    }
  }

  return {
    /** Whether a run of the user stands behind the one that is under way. */
    isWaiting: (userId: string) => flights.get(userId)?.isWaiting() === true,

    async requestSync(request: OfflinePreparationRequest): Promise<OfflineSyncResult> {
      // Judged when the request arrives; it isn't judged again here when a queued task gets its
      // turn.
      if (!shouldRunOfflineSync(request)) return { status: 'skipped', trigger: request.trigger };
      const flight = flights.get(request.userId) ?? createOfflineSyncSingleFlight();
      flights.set(request.userId, flight);
      // If B and C arrive while A runs, only C's task follows, and B's caller receives C's result,
      // with C's trigger.
      return flight.run(() => runObservedSync(request));
    },
  };
}
