/*
 * Runs the usage tracker against a `track` that always rejects and then looks at which calls
 * reached it.
 */
import { createOfflineObservability } from '../preparation/observability';
import { createOfflineUsageTracker } from './offlineUsageTracker';

test('a use is reported once for each copy, even when its report fails', async () => {
  // A rejection that got through to the tracker's caller would fail the test at the first await.
  const track = jest.fn().mockRejectedValue(new Error('No analytics'));
  const tracker = createOfflineUsageTracker({ observability: createOfflineObservability({ track }) });

  await tracker.trackSnapshotUsedOnce({ screen: 'library', itemCount: 2, lastCompletedAt: 1 });
  // The item count isn't part of the key, so this is a repeat; the next call has another
  // `lastCompletedAt` and is reported.
  await tracker.trackSnapshotUsedOnce({ screen: 'library', itemCount: 3, lastCompletedAt: 1 });
  await tracker.trackSnapshotUsedOnce({ screen: 'library', itemCount: 4, lastCompletedAt: 2 });
  await tracker.trackOfflineDetailOpenedOnce({ source: 'binder', photocardId: 'a', lastCompletedAt: null });
  await tracker.trackOfflineDetailOpenedOnce({ source: 'binder', photocardId: 'a', lastCompletedAt: null });

  // The lists must match in length, so three rows also prove that two of the five calls were
  // dropped.
  expect(track.mock.calls.map(([{ event_name, properties }]) => [event_name, JSON.parse(properties)])).toMatchObject([
    ['offline_snapshot_used', { item_count: 2, screen: 'library' }],
    ['offline_snapshot_used', { item_count: 4, last_completed_at: 2 }],
    ['offline_detail_opened', { photocard_id: 'a', source: 'binder' }],
  ]);
});
