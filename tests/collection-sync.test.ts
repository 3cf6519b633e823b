/*
 * Runs the app's sync engine and store against the local service and compares what the device
 * would list with what the service holds. createDevice joins an engine and a test database to the
 * signed-in client, while setQuantity changes the collection past the engine, as another device
 * would. The tests share one service, which is reset, with mina signed in again, before each of
 * them.
 */
import { runInThisContext } from 'node:vm';
import type { CollectionSyncFilters } from '@/domain/collection/filters';
import { ALL_CARD_STATUSES } from '@/domain/enums/photocards';
import { USER_PHOTOCARD_SORT_OPTIONS } from '@/domain/enums/sorting';
import type { CollectionSyncRequest } from '@/features/sync/engine/CollectionSync';
import { createCollectionSyncRuntime } from '@/features/sync/engine/runtime';
import { openTestDatabase } from '@/features/sync/store/batches.testing';
import { TestService } from '../e2e/service';
import { TestClient } from '../service/testing/TestClient';

// The app's engine and store against the local service: the two sides of the protocol are written apart.

// The global one is Expo's, which needs a phone.
globalThis.fetch = runInThisContext('fetch');

const HAVE = { status: 'have' } as const;
const NOW = { priority: 'interactive' } as const;

let service: TestService;
let client: TestClient;

beforeAll(async () => {
  service = await TestService.start();
}, 60_000);
beforeEach(async () => {
  await service.reset();
  client = new TestClient(service.origin);
  await client.signIn('mina');
});
afterAll(() => service.stop());

async function createDevice() {
  /** How many more requests get through. */
  const connection = { requestsLeft: Infinity };
  // The user id is not passed on. `client` is signed in as mina, so the tests must hand the engine
  // that same name.
  const request: CollectionSyncRequest = async (_userId, json) => {
    // Compares first and then counts down: with 2 left, two requests pass and the third throws.
    // Infinity stays Infinity, so a new device is never cut off by itself.
    if (connection.requestsLeft-- <= 0) throw new Error('No connection');
    const { status, text, body } = await client.request('/api/collection-sync', { json });
    // Any other status becomes an exception, so the engine never takes an error body for a page.
    if (status !== 200) throw new Error(`${status} ${text}`);
    return body;
  };
  const { store, sync } = createCollectionSyncRuntime({
    db: await openTestDatabase(),
    isAuthenticated: () => true,
    request,
  });
  // A view that the store doesn't have reads as an empty list, the same as a view without cards.
  const readIds = async (filters: CollectionSyncFilters = HAVE) =>
    (await store.read('mina', filters))?.entries.map(({ photocardId }) => photocardId) ?? [];
  return { store, sync, connection, readIds };
}

/**
 * A quantity of 0 takes the card out of the "have" view. The status is checked here so that a
 * failed change isn't mistaken for a fault of the sync.
 */
async function setQuantity(photocardId: string | undefined, quantity: number) {
  const json = { photocardId, status: 'have', quantity };
  expect((await client.request('/api/user-photocards/quantity', { json })).status).toBe(200);
}

test('pages join without a gap, and changes made elsewhere arrive with the next refresh', async () => {
  const { store, sync, readIds } = await createDevice();
  await sync.refresh('mina', HAVE);
  await sync.next('mina', HAVE);
  const before = await readIds();
  // Two pages of 120: one from the refresh, one from `next`.
  expect(before).toHaveLength(240);

  // Positions 5 and 130 and 200 lie on both pages, so the refresh has to reach beyond the first
  // one.
  const [removed, raised, returned] = [before[5], before[130], before[200]];
  await setQuantity(removed, 0);
  await setQuantity(raised, 7);
  await setQuantity(returned, 0);
  await setQuantity(returned, 1);
  await sync.refresh('mina', HAVE);

  // The card that left and came back moves to the front, the raised one keeps its place, and the
  // removed one is gone: 239 of the 240 remain.
  expect(await readIds()).toEqual([returned, ...before.filter((id) => id !== removed && id !== returned)]);
  expect(await store.getPhotocard('mina', raised!)).toMatchObject({ quantity: 7 });
});

test('a rebuild that is cut off loses no card, and goes on later with what has changed meanwhile', async () => {
  const { store, sync, connection, readIds } = await createDevice();
  await sync.refresh('mina', HAVE);
  await sync.next('mina', HAVE);
  const before = await readIds();

  // Enough to start the forced rebuild but not to finish it. The old list must stay readable until
  // the new one is complete.
  connection.requestsLeft = 2;
  await expect(sync.refresh('mina', HAVE, { force: true })).rejects.toThrow('No connection');
  expect(await readIds()).toEqual(before);

  await setQuantity(before[5], 0);
  // Too few to begin again.
  connection.requestsLeft = 3;
  await sync.refresh('mina', HAVE);
  expect(await readIds()).toEqual(before.filter((id) => id !== before[5]));
  expect(await store.readProgress('mina', HAVE)).toMatchObject({ hasMore: false, hasNextPage: true });
});

test('a view from before the service lost its data is replaced', async () => {
  const { sync, readIds } = await createDevice();
  await sync.refresh('mina', HAVE);
  const original = await readIds();
  await setQuantity(original[5], 0);
  await sync.refresh('mina', HAVE);
  expect(await readIds()).toHaveLength(119);

  // The device keeps its copy without the sixth card, while the service starts over with that card
  // in place. The refresh must notice that its copy no longer continues the service's data.
  await service.reset();
  await client.signIn('mina');
  await sync.refresh('mina', HAVE);
  expect(await readIds()).toEqual(original);
});

test('a whole collection answers on the device as the service would', async () => {
  const { store, sync, readIds } = await createDevice();
  for (const status of ALL_CARD_STATUSES) {
    const progress = await sync.prepare('mina', status, NOW);
    expect(await readIds({ status })).toHaveLength(progress!.total);
  }

  const photocardIds = (await readIds({ status: 'trading' })).slice(0, 200);
  const { body } = await client.request('/api/user-photocards/statuses/batch', { json: { photocardIds } });
  expect(await store.readStatusQuantities('mina', photocardIds)).toEqual(body);

  const artistId = (await store.readProgress('mina', { status: 'want' }))?.filters?.artists[0]?.id;
  for (const sort of USER_PHOTOCARD_SORT_OPTIONS) {
    const filters = { status: 'want', artistId, sort } as const;
    // Read before this filter and sort were ever fetched: the store works the list out from the
    // whole "want" collection that `prepare` has brought.
    const derived = await readIds(filters);
    let progress = await sync.refresh('mina', filters);
    // Fetches the service's own pages to the end, so that its order can be compared with the
    // derived one.
    while (progress?.hasNextPage) progress = await sync.next('mina', filters);
    // With fewer than two cards any sort order would pass.
    expect(derived.length).toBeGreaterThan(1);
    expect(await readIds(filters)).toEqual(derived);
  }
});
