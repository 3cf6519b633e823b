import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import type { CollectionSyncEntry } from '@/domain/records/collection';
import { createCollectionSyncRuntime } from '@/features/sync/engine/runtime';

const STORED_ENTRIES = 5000;
/** As the service sends them. */
const BATCH_SIZE = 60;

const { store, sync } = createCollectionSyncRuntime({ isAuthenticated: () => true });

async function time(work: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

/** Stores copies of real entries as the first sync of another account would. */
function timeStoring(models: CollectionSyncEntry[]): Promise<number> {
  const entries = Array.from({ length: STORED_ENTRIES }, (_, index) => ({
    ...(models[index % models.length] as CollectionSyncEntry),
    photocardId: crypto.randomUUID(),
  }));
  return time(async () => {
    for (let start = 0; start < entries.length; start += BATCH_SIZE) {
      const end = start + BATCH_SIZE;
      await store.apply(
        'other',
        { status: 'have' },
        {
          entries: entries.slice(start, end),
          reset: start === 0,
          generation: 'first',
          cursor: String(end),
          hasMore: end < entries.length,
          hasNextPage: false,
          total: entries.length,
          revision: '1',
        },
      );
    }
  });
}

async function measure() {
  const openMs = await time(() => store.initialize());
  const syncMs = await time(() => sync.prepare('mina', 'have', { priority: 'interactive' }));
  const readsMs = [];
  for (let run = 0; run < 5; run++) readsMs.push(await time(() => store.readAll('mina', 'have')));
  const entries = await store.readAll('mina', 'have');
  return { openMs, syncMs, readsMs, cardCount: entries.length, storeMs: await timeStoring(entries) };
}

/** The app's store and engine without a screen. Shows its figures once it has them all. */
export default function DatabaseApp() {
  const [result, setResult] = useState<object>();
  useEffect(() => {
    measure().then(setResult, (error: unknown) => setResult({ error: String(error) }));
  }, []);
  return result ? <Text testID="result">{JSON.stringify(result)}</Text> : null;
}
