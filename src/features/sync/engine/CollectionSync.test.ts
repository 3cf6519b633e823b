/*
 * Runs the sync engine, its store and its scheduler together on a test database with fake timers,
 * while the test plays the service. Requests are held until `answer` settles them in the order
 * they went out, so a test can change the account, invalidate or start rival work meanwhile. What
 * went out is compared as strings of action and cursor, such as 'next 1'.
 */
import { useAuthStore } from '@/core/session/authStore';
import type { SessionRecord, SessionUser } from '@/core/session/types';
import type { CollectionSyncBatch } from '@/domain/records/collection';
import { batch, openTestDatabase } from '../store/batches.testing';
import { CollectionSyncScheduler } from './CollectionSyncScheduler';
import { CollectionSyncAuthenticationError, CollectionSyncCancelledError } from './errors';
import { holdRequests, settle } from './heldRequests.testing';
import { createCollectionSyncRuntime, getCollectionSyncRuntime } from './runtime';

const HAVE = { status: 'have' } as const;
/**
 * Half of the scheduler's 30,000 ms start spread, since `random` gives 0.5 in `setUp`.
 */
const START_WAIT_MS = 15_000;

const signIn = (id: string) => useAuthStore.getState().setSession({} as SessionRecord, { id } as SessionUser);
/**
 * Attached at once, the catch keeps a rejection from counting as unhandled while the test goes on.
 */
const failureOf = (work: Promise<unknown>) => work.catch((error: unknown) => error);

/**
 * A second runtime on the same database acts as another tab: the operations are its own, the
 * stored views shared.
 */
async function setUp(sharedDb?: Awaited<ReturnType<typeof openTestDatabase>>) {
  const db = sharedDb ?? (await openTestDatabase());
  const { request, sent, answer } = holdRequests();
  const scheduler = new CollectionSyncScheduler({ random: () => 0.5 });
  const { store, sync } = createCollectionSyncRuntime({ db, request, scheduler });
  const notices = jest.fn();
  sync.subscribe(notices);
  const readIds = async () => (await store.readAll('mina', 'have')).map(({ photocardId }) => photocardId);
  return { db, store, sync, sent, answer, notices, readIds };
}

beforeEach(() => {
  jest.useFakeTimers();
  signIn('mina');
});
afterEach(() => jest.useRealTimers());

// The stored view decides the first request. With nothing stored, even `next` begins with a
// refresh; with `hasMore` it finishes the interrupted transfer from cursor 0 before it asks for
// the page after cursor 2.
test.each<['refresh' | 'force' | 'next', Partial<CollectionSyncBatch> | undefined, string[]]>([
  ['refresh', undefined, ['refresh', 'refresh 1']],
  ['refresh', {}, ['refresh 0', 'refresh 1']],
  ['force', undefined, ['rebuild', 'rebuild 1']],
  ['force', {}, ['rebuild 0', 'rebuild 1']],
  ['next', undefined, ['refresh', 'refresh 1']],
  ['next', { hasNextPage: true }, ['next 0', 'next 1']],
  ['next', { hasMore: true }, ['refresh 0', 'refresh 1', 'next 2']],
])('%s on a view stored as %j sends %j', async (wanted, stored, requests) => {
  const { store, sync, sent, answer } = await setUp();
  if (stored) await store.apply('mina', HAVE, batch([], { ...stored, cursor: '0' }));

  const outcome =
    wanted === 'next' ? sync.next('mina', HAVE) : sync.refresh('mina', HAVE, { force: wanted === 'force' });
  // One answer per expected request, numbered from 1. Only the first says `hasMore`, so its action
  // is sent once more from cursor 1, and the final cursor equals the number of requests.
  await answer(...requests.map((_, index) => batch([], { cursor: String(index + 1), hasMore: index === 0 })));
  expect(sent).toEqual(requests);
  expect(await outcome).toMatchObject({ cursor: String(requests.length), hasMore: false });
});

test('callers of one view share an operation, whatever they ask for', async () => {
  const { sync, sent, answer } = await setUp();
  const first = sync.refresh('mina', { ...HAVE, albumIds: ['a', 'b'] });
  // The albums' order doesn't count in the view's key, so this joins the refresh; no 'next'
  // follows, though the answer has a next page.
  const second = sync.next('mina', { ...HAVE, albumIds: ['b', 'a'] });
  await answer(batch([], { hasNextPage: true }));
  expect(await second).toBe(await first);
  expect(sent).toEqual(['refresh']);
});

test('a forced refresh replaces the running one, whose late answer is dropped', async () => {
  const { sync, sent, answer, readIds } = await setUp();
  const replaced = failureOf(sync.refresh('mina', HAVE));
  await settle();
  const forced = sync.refresh('mina', HAVE, { force: true });
  await answer(batch(['late']));
  // The replaced run's cleanup compares controllers, so it leaves the forced operation registered
  // for this call to join.
  expect(sync.refresh('mina', HAVE)).toBe(forced);
  await answer(batch(['a']));

  expect(await replaced).toBeInstanceOf(CollectionSyncCancelledError);
  expect(sent).toEqual(['refresh', 'rebuild']);
  expect(await readIds()).toEqual(['a']);
});

test('a transfer that is lost twice keeps its batches, and the next goes on from them', async () => {
  const { sync, sent, answer, readIds } = await setUp();
  const failure = new Error('No connection');
  const failed = failureOf(sync.refresh('mina', HAVE));
  // A failure without a status is repeated once by the scheduler, hence two failures to end the
  // operation; cursor 1 stays stored, and the next refresh starts there.
  await answer(batch(['a'], { cursor: '1', hasMore: true }), failure, failure);
  expect(await failed).toBe(failure);

  void sync.refresh('mina', HAVE);
  await answer(batch(['b']));
  expect(sent).toEqual(['refresh', 'refresh 1', 'refresh 1', 'refresh 1']);
  expect(await readIds()).toEqual(['a', 'b']);
});

test('of two tabs that begin the same view, the later follows the earlier', async () => {
  const first = await setUp();
  const second = await setUp(first.db);
  const outcomes = [first, second].map(({ sync }) => sync.refresh('mina', HAVE, { force: true }));
  await first.answer(batch(['a'], { reset: true, cursor: '1', hasMore: true }));
  // This rebuild went out without a cursor and the store now stands at 1, so its batch isn't
  // stored; the second tab goes on with 'refresh 1' instead of rebuilding again.
  await second.answer(batch(['a'], { reset: true, generation: 'second', cursor: 'other', hasMore: true }));
  await second.answer(batch(['b'], { cursor: '2' }));
  // The store has moved to 2, so the answer to 'rebuild 1' is dropped as well, and an empty
  // 'refresh 2' ends the first tab's operation.
  await first.answer(batch(['b'], { cursor: '2' }), batch([], { cursor: '2' }));

  expect(await Promise.all(outcomes)).toMatchObject([{ cursor: '2' }, { cursor: '2' }]);
  expect(first.sent).toEqual(['rebuild', 'rebuild 1', 'refresh 2']);
  expect(second.sent).toEqual(['rebuild', 'refresh 1']);
  expect(await first.readIds()).toEqual(['a', 'b']);
});

describe('an invalidation', () => {
  test.each([
    ['answer', batch(['late'])],
    ['failure', new Error('Aborted')],
  ])('wins over the %s of a request on its way, and drops those that wait', async (_, late) => {
    const { sync, sent, answer, readIds } = await setUp();
    // Interactive requests take turns, so only the first view's goes out and the other waits in
    // the queue.
    const failures = [HAVE, { status: 'want' } as const].map((filters) => failureOf(sync.refresh('mina', filters)));
    await settle();
    sync.invalidate('mina');
    await answer(late);

    for (const failure of failures) expect(await failure).toBeInstanceOf(CollectionSyncCancelledError);
    expect([sent, await readIds()]).toEqual([['refresh'], []]);
  });

  test("leaves another user's work alone", async () => {
    const { sync, answer, readIds } = await setUp();
    void sync.refresh('mina', HAVE);
    // A prefix of 'mina': user ids must be compared whole, though the operations' keys begin with
    // them.
    sync.invalidate('min');
    await answer(batch(['a']));
    expect(await readIds()).toEqual(['a']);
  });

  test('is announced once and in time, whatever arrives meanwhile', async () => {
    const { sync, answer, notices } = await setUp();
    sync.invalidate('mina');
    await jest.advanceTimersByTimeAsync(200);
    void sync.refresh('mina', HAVE);
    await answer(batch(['a']));
    // 200 + 50 makes the 250 ms that a notice waits. The batch stored in between neither puts it
    // off nor gets a notice of its own.
    await jest.advanceTimersByTimeAsync(50);
    expect(notices).toHaveBeenCalledTimes(1);
    await jest.runAllTimersAsync();
    expect(notices.mock.calls).toEqual([['mina', true]]);
  });
});

test('a run of batches is announced once, after the last', async () => {
  const { sync, answer, notices } = await setUp();
  void sync.refresh('mina', HAVE);
  // Batches come 100 ms apart, and each starts the 250 ms wait anew; otherwise the first would be
  // announced before the last arrives.
  for (const hasMore of [true, true, true, false]) {
    await jest.advanceTimersByTimeAsync(100);
    await answer(batch([], { hasMore }));
  }
  await jest.advanceTimersByTimeAsync(249);
  expect(notices).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(notices.mock.calls).toEqual([['mina', false]]);
});

describe('preparing a status', () => {
  const pages = ['1', '2', '3'].map((cursor) => batch([cursor], { cursor, hasNextPage: cursor !== '3' }));

  test('waits in the background until a screen joins, then loads every page without a pause', async () => {
    const { sync, sent, answer } = await setUp();
    const prepared = sync.prepare('mina', 'have');
    await jest.advanceTimersByTimeAsync(START_WAIT_MS / 2);
    expect(sent).toEqual([]);

    // Joining turns the shared priority context interactive and wakes the scheduler, so the later
    // pages skip the background's distance too.
    void sync.refresh('mina', HAVE);
    await answer(...pages);
    expect(sent).toEqual(['refresh', 'next 1', 'next 2']);
    expect(await prepared).toMatchObject({ cursor: '3', hasNextPage: false });
  });

  test.each([
    ['its caller has lost interest', CollectionSyncCancelledError],
    ['somebody else has signed in', CollectionSyncAuthenticationError],
  ])('sends nothing when by its turn %s', async (_, error) => {
    const { sync, sent } = await setUp();
    let isWanted = true;
    const failure = failureOf(sync.prepare('mina', 'have', { shouldContinue: () => isWanted }));
    // Lets the operation get under way while it is still wanted and mina is signed in, so that
    // only the change below can stop it.
    await settle();
    if (error === CollectionSyncCancelledError) isWanted = false;
    else signIn('jun');
    await jest.advanceTimersByTimeAsync(START_WAIT_MS);
    expect(await failure).toBeInstanceOf(error);
    expect(sent).toEqual([]);
  });

  test('ends with an invalidation between two pages', async () => {
    const { sync, sent, answer } = await setUp();
    // Registered before `prepare` joins, this callback runs first when the refresh ends. No
    // operation is left to cancel by then, so only the raised invalidation count stops the next
    // page.
    void sync.refresh('mina', HAVE).then(() => sync.invalidate('mina'));
    const failure = failureOf(sync.prepare('mina', 'have'));
    await answer(pages[0]!);
    expect(await failure).toBeInstanceOf(CollectionSyncCancelledError);
    expect(sent).toEqual(['refresh']);
  });
});

test('an answer that arrives after a change of account is not stored', async () => {
  const { sync, answer, readIds } = await setUp();
  const failure = failureOf(sync.refresh('mina', HAVE));
  await settle();
  signIn('jun');
  await answer(batch(['a']));
  expect(await failure).toBeInstanceOf(CollectionSyncAuthenticationError);
  expect(await readIds()).toEqual([]);
});

test('a background task runs only for the user who is signed in, then and at its turn', async () => {
  const { sync } = await setUp();
  const task = jest.fn(async () => 'done');
  expect(() => sync.runBackground('jun', task)).toThrow(CollectionSyncAuthenticationError);

  const outcomes = [sync.runBackground('mina', task), failureOf(sync.runBackground('mina', task))];
  // The first task starts at 15,000 and the second is due 100 ms later, so the session ends
  // between them.
  await jest.advanceTimersByTimeAsync(START_WAIT_MS);
  useAuthStore.getState().removeSession();
  await jest.runAllTimersAsync();
  expect(await Promise.all(outcomes)).toEqual(['done', new CollectionSyncAuthenticationError()]);
});

test("the app's runtime invalidates whoever leaves and whoever comes", () => {
  const invalidate = jest.spyOn(getCollectionSyncRuntime().sync, 'invalidate').mockImplementation(() => {});
  // `beforeEach` has signed mina in already, so this changes nobody and adds no call.
  signIn('mina');
  signIn('jun');
  useAuthStore.getState().removeSession();
  signIn('sora');
  expect(invalidate.mock.calls.flat()).toEqual(['mina', 'jun', 'jun', 'sora']);
});
