/*
 * Runs the hook against a real sync runtime over a test database, while every request to the
 * service is held until the test gives its outcome. That makes the states between asking and
 * answering visible, such as stored cards that show while a refresh is still open. A test calls
 * `setUp`, which may fill the store before the first draw, and then steers by `answer`,
 * `rerender`, the fake clock and `mockFront.come`. What it checks is the cards shown and the list
 * of requests in `sent`.
 */
import { act, renderHook } from '@testing-library/react-native';
import type * as React from 'react';
import { publishOfflineImageChange } from '@/core/offline/imageChanges';
import type { CollectionSyncFilters } from '@/domain/collection/filters';
import { holdRequests, settle } from '@/features/sync/engine/heldRequests.testing';
import * as runtimes from '@/features/sync/engine/runtime';
import { batch, entry, openTestDatabase } from '@/features/sync/store/batches.testing';
import { useSyncedCollection } from './useSyncedCollection';

/**
 * Holds the callback of whichever hook drew last, so a test can bring that screen to the front by
 * hand. The name has to begin with `mock`, or Jest refuses to let the hoisted factory below use
 * it.
 */
const mockFront = { come: () => {} };
jest.mock('@/core/navigation/useInFront', () => ({
  useInFront: (callback: () => void) => {
    mockFront.come = callback;
    // Mounting counts as coming to the front, and so does a new callback. React is required here
    // because the factory is hoisted above the imports.
    require<typeof React>('react').useEffect(callback, [callback]);
  },
}));

const HAVE = { status: 'have' } as const;

type Inputs = { userId?: string; filters?: CollectionSyncFilters; enabled?: boolean; networkOnline?: boolean };

/**
 * `stored` always goes in for collector `mina` under the status `have`, whatever the initial props
 * ask for. Tests of filtered views rely on that. The runtime has to be in place of the shared one
 * before the hook draws, since the hook fetches it while drawing.
 */
async function setUp(stored?: ReturnType<typeof batch>, initialProps: Inputs = {}) {
  const service = holdRequests();
  const db = await openTestDatabase();
  const runtime = runtimes.createCollectionSyncRuntime({ db, request: service.request, isAuthenticated: () => true });
  jest.spyOn(runtimes, 'getCollectionSyncRuntime').mockReturnValue(runtime);
  if (stored) await runtime.store.apply('mina', HAVE, stored);

  // Keeps the result of each draw, so a wrong state that lasts for a single draw is caught too.
  // `result.current` shows only the last.
  const draws: ReturnType<typeof useSyncedCollection>[] = [];
  const { result, rerender } = await renderHook(
    ({ userId = 'mina', filters = HAVE, ...options }: Inputs) => {
      const synced = useSyncedCollection(userId, filters, options);
      draws.push(synced);
      return synced;
    },
    { initialProps },
  );
  await act(settle);
  return {
    ...runtime,
    result,
    draws,
    rerender,
    sent: service.sent,
    // Wrapped in `act`, so the draws that follow from the outcomes are done before the next check.
    answer: (...outcomes: Parameters<typeof service.answer>) => act(() => service.answer(...outcomes)),
    getIds: () => result.current.photocards.map(({ id }) => id),
  };
}

/** An answer, unlike a lost request, which would be sent again. */
const refusal = Object.assign(new Error('Service down'), { status: 503 });

/**
 * Lets delayed notices of a changed store reach the hook. Only the fake clock moves.
 */
const waitForNotice = () => act(() => jest.advanceTimersByTimeAsync(250));

beforeEach(() => jest.useFakeTimers());
// Puts the real `getCollectionSyncRuntime` back, so no test meets the runtime and database of the
// one before.
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

// The answer holds only `b`, yet `a` keeps its quantity of 1: a refresh without `reset` adds to
// what is stored.
test('the stored view shows while it is refreshed, and stays when a refresh fails', async () => {
  const { result, answer, getIds } = await setUp(batch(['a']));
  expect(getIds()).toEqual(['a']);
  expect(result.current).toMatchObject({ isLoading: false, isFetching: true });

  await answer(batch([entry('b', { quantity: 3 })]));
  expect(result.current.quantityByPhotocardId).toEqual({ a: 1, b: 3 });

  // Not awaited, because the request it sends is answered only in the next step. `errorUpdatedAt`
  // can be compared exactly below thanks to the fake clock.
  await act(async () => void result.current.refresh());
  await answer(refusal);
  expect(getIds()).toEqual(['a', 'b']);
  expect(result.current).toMatchObject({
    error: refusal,
    errorUpdatedAt: Date.now(),
    isError: true,
    isFetching: false,
  });
});

// Image changes are announced once during the first sync and once after its failure. Neither may
// make a store that holds nothing pass for an empty collection, and the last check looks for that
// in every draw.
test('a view that is not stored yet is loading or has failed, never empty', async () => {
  const { result, draws, answer } = await setUp();
  await act(async () => publishOfflineImageChange('mina'));
  await answer(refusal);
  await act(async () => publishOfflineImageChange('mina'));
  await act(settle);
  expect(result.current).toMatchObject({ isLoading: false, isError: true });
  expect(draws.filter(({ isLoading, isError }) => !isLoading && !isError)).toEqual([]);
});

test.each<Inputs>([{ filters: { status: 'want' } }, { userId: 'jun' }])(
  'after a switch to %j nothing of the first view shows, late answers included',
  async (inputs) => {
    const { draws, rerender, answer, getIds } = await setUp(batch(['a']));
    // Emptied in place, since the hook's callback goes on pushing to this same array. From here
    // `draws[0]` is the first draw after the switch.
    draws.length = 0;
    await rerender(inputs);
    expect(draws[0]).toMatchObject({ data: undefined, isLoading: true });

    // The first outcome is for the view that was left, the second for the one now shown. With
    // `want` the entry needs that status to belong to the view; for `jun` it stays as the helper
    // builds it.
    await answer(batch(['late']), batch([entry('own', inputs.filters && { status: 'want' })]));
    await waitForNotice();
    expect(getIds()).toEqual(['own']);
    expect(draws.flatMap(({ photocards }) => photocards).filter(({ id }) => id !== 'own')).toEqual([]);
  },
);

// `albumIds: ['dawn']` and `albumId: 'dawn'` give the same view key, so the loader stays the same
// one through both draws and the single `refresh` remains the only request.
test('filters that select the same view, and a change of the connection, load nothing anew', async () => {
  const { rerender, answer, sent, getIds } = await setUp(undefined, { filters: { ...HAVE, albumIds: ['dawn'] } });
  await answer(batch(['a']));
  await rerender({ filters: { ...HAVE, albumId: 'dawn' }, networkOnline: false });
  await rerender({ filters: { ...HAVE, albumId: 'dawn' }, networkOnline: true });
  await act(settle);
  expect([sent, getIds()]).toEqual([['refresh'], ['a']]);
});

// Only the whole `have` status is stored. The album view is picked from it on the device, which
// leaves `b`, as `a` has no such album. Nothing is stored for `want`, so there is nothing to pick
// from.
test('offline, a filtered view comes from the status view, and a status that is not stored fails', async () => {
  const stored = batch(['a', entry('b', {}, { albums: [{ id: 'dawn' }] })]);
  const offline = { networkOnline: false };
  const { result, rerender, sent, getIds } = await setUp(stored, { ...offline, filters: { ...HAVE, albumId: 'dawn' } });
  expect(getIds()).toEqual(['b']);

  await rerender({ ...offline, filters: { status: 'want' } });
  await act(settle);
  expect(result.current).toMatchObject({ isLoading: false, error: new Error('Collection unavailable offline') });
  expect(sent).toEqual([]);
});

/**
 * Mounts a second hook while the first stays mounted. The empty `albumIds` makes the filters a
 * different object that still selects the same view.
 */
async function openAbove() {
  const above = await renderHook(() => useSyncedCollection('mina', { ...HAVE, albumIds: [] }));
  await act(settle);
  return above;
}

test('a screen above one with the same view opens with its cards, and syncs them only when they are old', async () => {
  const { answer, sent, getIds } = await setUp(batch(['a']));
  await answer(batch(['b']));
  const above = await openAbove();
  expect([above.result.current.photocards.length, sent.length]).toEqual([2, 1]);
  await above.unmount();

  // Just after a sync the second screen sent nothing. After 61 seconds the view counts as old, and
  // opening it sends the second request.
  await act(() => jest.advanceTimersByTimeAsync(61_000));
  await openAbove();
  expect(sent).toHaveLength(2);
  await answer(batch(['c']));
  expect(getIds()).toEqual(['a', 'b', 'c']);
});

// Coming to the front right after a sync sends nothing, which the count of 1 shows. After nine
// hours it does.
test('a screen that comes back to the front after a night syncs its view', async () => {
  const { answer, sent, getIds } = await setUp(batch(['a']));
  await answer(batch([]));
  await act(async () => mockFront.come());
  expect(sent).toHaveLength(1);

  await act(() => jest.advanceTimersByTimeAsync(9 * 3_600_000));
  await act(async () => mockFront.come());
  await answer(batch(['b']));
  expect(getIds()).toEqual(['a', 'b']);
});

// Covers both ways to miss a sync: mounted offline, and brought to the front offline after nine
// hours. In the second the count stays at 1 until the connection is back, and only then is `c`
// fetched.
test('a view that could not be synced in front is synced once the connection is back', async () => {
  const { rerender, sent, answer, getIds } = await setUp(batch(['a']), { networkOnline: false });
  await rerender({ networkOnline: true });
  await answer(batch(['b']));
  expect(getIds()).toEqual(['a', 'b']);

  await rerender({ networkOnline: false });
  await act(() => jest.advanceTimersByTimeAsync(9 * 3_600_000));
  await act(async () => mockFront.come());
  expect(sent).toHaveLength(1);
  await rerender({ networkOnline: true });
  await answer(batch(['c']));
  expect(getIds()).toEqual(['a', 'b', 'c']);
});

test('a change of the collection shows from the device before the refresh has answered', async () => {
  const { store, sync, sent, answer, getIds } = await setUp(batch(['a', 'b']));
  await answer(batch([]));
  await waitForNotice();
  // The writes of a sync must not set off another one.
  expect(sent).toHaveLength(1);

  sync.invalidate('mina');
  // Quantity 0 takes `a` out of the stored view. The refresh is still held at this point, so the
  // `['b']` below can only come from the device.
  await store.applyQuantity('mina', 'a', 'have', 0);
  await waitForNotice();
  expect(getIds()).toEqual(['b']);
  await answer(batch(['c']));
  expect(getIds()).toEqual(['b', 'c']);
});

const ofDawn = (id: string) => entry(id, {}, { albums: [{ id: 'dawn' }] });

describe('nothing shrinks while it syncs', () => {
  // The filtered view sends no request of its own: `refresh 1` goes on from the cursor stored with
  // the whole status. `c` lies outside the album and never shows.
  test('a filtered view follows its status, once all of that is on the device', async () => {
    const { answer, sent, getIds } = await setUp(batch([ofDawn('a'), ofDawn('b'), 'c'], { cursor: '1' }), {
      filters: { ...HAVE, albumId: 'dawn' },
    });
    expect([getIds(), sent]).toEqual([['a', 'b'], ['refresh 1']]);
    await answer(batch([ofDawn('d')]));
    expect(getIds()).toEqual(['a', 'b', 'd']);
  });

  // Three cards were loaded, and the new generation starts with two. The old three stand until
  // `next 2`, sent without being asked for, brings the count to four. Only then does `c`
  // disappear.
  test('a view that the service begins anew is loaded as far as before, and stands until then', async () => {
    const { answer, sent, getIds } = await setUp(batch(['a', 'b', 'c'], { total: 9, hasNextPage: true, cursor: '1' }));
    const second = { generation: 'second', total: 9, hasNextPage: true };
    await answer(batch(['a', 'b'], { ...second, reset: true, cursor: '2' }));
    await waitForNotice();
    expect(getIds()).toEqual(['a', 'b', 'c']);
    await answer(batch(['x', 'y'], second));
    expect(getIds()).toEqual(['a', 'b', 'x', 'y']);
    expect(sent).toEqual(['refresh 1', 'next 2']);
  });
});

// `hasMore` says that this refresh has further parts, so it is still running after `b`. The
// refusal meets its second request.
test('a refresh that fails after its first cards has failed', async () => {
  const { result, answer } = await setUp(batch(['a']));
  await answer(batch(['b'], { cursor: '2', hasMore: true }));
  await waitForNotice();
  await answer(refusal);
  expect(result.current).toMatchObject({ isError: true, isFetching: false });
});

// The forced refresh overtakes the sync that mounting began. The answer to that first one is
// thrown away, and the view has to keep loading instead of ending with neither cards nor an error.
test('a first sync that was cancelled runs again', async () => {
  const { result, sync, answer, getIds } = await setUp();
  void sync.refresh('mina', HAVE, { force: true });
  await answer(batch(['dropped']));
  expect(result.current).toMatchObject({ isLoading: true, isFetching: true });
  await answer(batch(['a']));
  expect(getIds()).toEqual(['a']);
  expect(result.current).toMatchObject({ isLoading: false, isFetching: false, isError: false });
});

async function setUpFirstPage() {
  const screen = await setUp();
  await screen.answer(batch(['a'], { cursor: '1', hasNextPage: true }));
  // Asks twice in the same step, as a list may do at its end. Only one request may come of it.
  const askForPage = () =>
    act(async () => {
      void screen.result.current.fetchNextPageSafely();
      void screen.result.current.fetchNextPageSafely();
      await settle();
    });
  return { ...screen, askForPage };
}

describe('paging', () => {
  // The first `next 1` is refused, so the second asks from the same cursor. The third call sends
  // nothing, because the page with `b` announced no further one.
  test('asks once for a page, again after a failure, and not beyond the last', async () => {
    const { result, askForPage, answer, sent, getIds } = await setUpFirstPage();
    await askForPage();
    await answer(refusal);
    expect(result.current).toMatchObject({ isFetchNextPageError: true, isFetchingNextPage: false });

    await askForPage();
    await answer(batch(['b']));
    await askForPage();
    expect(result.current).toMatchObject({ isFetchNextPageError: false, isError: false });
    expect(sent).toEqual(['refresh', 'next 1', 'next 1']);
    expect(getIds()).toEqual(['a', 'b']);
  });

  // The page under way is dropped, as its cursor belongs to the state before. Once the refresh or
  // rebuild has brought cursor 2, `next 2` goes out although nobody asked again.
  test.each(['a rebuild', 'a change'])('goes on by itself after %s in the middle of a page', async (cause) => {
    const { result, sync, askForPage, answer, sent } = await setUpFirstPage();
    await askForPage();
    if (cause === 'a change') sync.invalidate('mina');
    else await act(async () => void result.current.refresh({ force: true }));
    await answer(batch(['dropped']), batch(['a'], { cursor: '2', hasNextPage: true }));
    await waitForNotice();
    await answer(batch(['b'], { cursor: '3', hasNextPage: true }));
    expect(sent).toEqual(['refresh', 'next 1', cause === 'a change' ? 'refresh 1' : 'rebuild 1', 'next 2']);
  });

  // The 61 seconds make the view old, so coming to the front would sync it if no page were under
  // way.
  test('a return to the screen in the middle of a page brings no second one', async () => {
    const { askForPage, answer, sent } = await setUpFirstPage();
    await act(() => jest.advanceTimersByTimeAsync(61_000));
    await askForPage();
    await act(async () => mockFront.come());
    await answer(batch(['b'], { cursor: '2', hasNextPage: true }));
    expect(sent).toEqual(['refresh', 'next 1']);
  });
});

// Without a loader the hook falls back to its idle state, so the stored `a` is hidden and the
// invalidation sends no second request.
test('disabled, it shows nothing and follows nothing', async () => {
  const { result, sync, sent, rerender, answer } = await setUp(batch(['a']));
  await answer(batch([]));
  await rerender({ enabled: false });
  sync.invalidate('mina');
  await waitForNotice();
  expect(result.current).toMatchObject({ data: undefined, isLoading: false, photocards: [] });
  expect(sent).toHaveLength(1);
});
