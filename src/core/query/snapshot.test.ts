/*
 * Checks the two halves of persisting the query cache: which queries may go into the snapshot, and
 * how many of them the stored text holds. Queries and snapshots are plain objects with just the
 * fields that the functions read. A query's key is its age, so an expected array shows both which
 * queries were kept and in which order.
 */
import type { Query } from '@tanstack/react-query';
import type { PersistedClient } from '@tanstack/react-query-persist-client';
import { queryKeysV3 } from './keys';
import { recoverPersistedClientAfterWriteFailure, serializePersistedClient, shouldDehydrateQuery } from './snapshot';

const createQuery = (queryKey: readonly unknown[], data: unknown, status = 'success') =>
  ({ queryKey, state: { data, status } }) as unknown as Query;

/**
 * JSON.stringify throws on an object that holds itself, which has to count as not fitting instead
 * of reaching the cache.
 */
const cyclic: { self?: unknown } = {};
cyclic.self = cyclic;

// The limit counts JSON text: 84,998 characters and two quotes make exactly 85,000 and still fit,
// and one more doesn't. A key has to match a whole prefix, element by element, and hold no
// excluded word such as 'infinite'.
test.each<[persisted: boolean, name: string, query: Query]>([
  [true, 'preferences', createQuery(queryKeysV3.notifications.preferences('u1'), { push: true })],
  [true, 'the version policy', createQuery(queryKeysV3.appVersion.mobilePolicy(), {})],
  [true, 'birthdays', createQuery(queryKeysV3.members.birthdays(5, 12), [])],
  [true, 'suggestions', createQuery(queryKeysV3.search.suggestions(), [])],
  [true, 'a photocard of the largest size', createQuery(queryKeysV3.photocard.detail('p1'), 'x'.repeat(84_998))],
  [false, 'a photocard that is too large', createQuery(queryKeysV3.photocard.detail('p1'), 'x'.repeat(84_999))],
  [false, 'data that is no JSON', createQuery(queryKeysV3.photocard.detail('p1'), cyclic)],
  [false, 'a failed query', createQuery(queryKeysV3.photocard.detail('p1'), {}, 'error')],
  [false, 'a paged list', createQuery([...queryKeysV3.photocard.detail('p1'), 'infinite'], {})],
  [false, 'other members data', createQuery(queryKeysV3.members.albums('m1'), [])],
  [false, 'a shorter key', createQuery(queryKeysV3.photocard.all(), [])],
])('persisted: %s for %s', (persisted, _name, query) => {
  expect(shouldDehydrateQuery(query)).toBe(persisted);
});

/** Queries named after their age: 0 is the newest. They arrive oldest first. */
const createSnapshot = (sizes: number[]): PersistedClient => {
  const queries = sizes.map((size, age) => ({
    queryKey: [age],
    queryHash: `${age}`,
    state: { data: 'x'.repeat(size), dataUpdatedAt: 1000 - age, status: 'success' },
  }));
  // Reversed, so that a snapshot in the right order can only come from sorting by dataUpdatedAt.
  return { buster: 'b', timestamp: 1, clientState: { mutations: [{}], queries: queries.toReversed() } } as never;
};

const getAges = (snapshot: PersistedClient | undefined) =>
  snapshot?.clientState.queries.map(({ queryKey }) => queryKey[0]);

test('a snapshot holds the 45 newest queries and no mutations', () => {
  const stored = JSON.parse(serializePersistedClient(createSnapshot(Array(50).fill(1)))) as PersistedClient;
  expect(getAges(stored)).toEqual([...Array(45).keys()]);
  expect(stored.clientState.mutations).toEqual([]);
});

test('a snapshot ends before the query that takes it over its size, whatever follows', () => {
  // Four queries take a little over 320,000 characters and a fifth would pass 350,000. The last
  // one would still fit, but is left out, because the loop stops there and doesn't skip.
  const text = serializePersistedClient(createSnapshot([80_000, 80_000, 80_000, 80_000, 80_000, 1]));
  expect(getAges(JSON.parse(text) as PersistedClient)).toEqual([0, 1, 2, 3]);

  // Each added x makes the text one character longer, so the first fill lands exactly on the
  // limit. That holds only if the running sum counts the commas between queries too. With one
  // more, the fourth query drops out.
  const spare = 350_000 - text.length;
  const fill = (size: number) => serializePersistedClient(createSnapshot([80_000 + size, 80_000, 80_000, 80_000]));
  expect(fill(spare)).toHaveLength(350_000);
  expect(fill(spare + 1).length).toBeLessThan(350_000);
});

test('after a failed write the snapshot shrinks, then the write is given up', () => {
  const persistedClient = createSnapshot(Array(7).fill(1));
  const recover = (errorCount: number) =>
    getAges(recoverPersistedClientAfterWriteFailure({ persistedClient, errorCount }));
  // Half of seven is rounded down to three, the second failure leaves no queries, and the third
  // gives up.
  expect([1, 2, 3].map(recover)).toEqual([[0, 1, 2], [], undefined]);
});
