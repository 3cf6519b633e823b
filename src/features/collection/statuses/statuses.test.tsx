/*
 * Runs the status hooks against a real query cache, with the HTTP client's `get` and `post` spied
 * on and the device's sync runtime mocked. Unless a test says otherwise, the device has no answer
 * and reads fail, so each successful read is set up by hand. Requests that change something stay
 * open in `posts` until the test answers or fails them, which leaves room for taps, reads and
 * sign-ins in between. The clock is fake, so steps go through `settle`, which moves it before
 * anything is checked.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, cleanup, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { apiClient } from '@/core/api/client';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionUser } from '@/core/session/types';
import { useUserPhotocardChanges } from './mutations';
import { toUserPhotocardStatuses } from './quantities';
import { useStatusesFollowCollection, useUserPhotocardStatuses, useUserPhotocardStatusesBatch } from './queries';

jest.mock('@/core/session/authClient', () => ({ authClient: {} }));

/**
 * The prefix `mock` is required: Jest lifts `jest.mock` above the imports and lets its factory
 * refer only to outer variables named so. The factory reads this one when the runtime is asked
 * for, not while the modules load.
 */
const mockRuntime = {
  store: { readStatusQuantities: jest.fn(), applyQuantity: jest.fn(), readProgress: jest.fn() },
  sync: { subscribe: jest.fn(() => () => {}), invalidate: jest.fn(), refresh: jest.fn(), prepare: jest.fn() },
};
jest.mock('@/features/sync/engine/runtime', () => ({ getCollectionSyncRuntime: () => mockRuntime }));

const CARD = { photocardId: 'card', status: 'have' } as const;

/** The requests that have gone out, for the test to end. */
let posts: { body: unknown; answer: (data: unknown) => Promise<void>; fail: () => Promise<void> }[];
let queryClient: QueryClient;
const get = jest.spyOn(apiClient, 'get');

const record = (quantity: number) => ({ status: 200, data: toUserPhotocardStatuses('card', [{ ...CARD, quantity }]) });
/**
 * The service answers with the whole quantity after the change, not with the difference.
 */
const changedTo = (quantity: number) => ({ ...CARD, quantity, active: quantity > 0 });
const signIn = (id: string) => useAuthStore.setState({ isAuthenticated: true, user: { id } as SessionUser });
const settle = (step: () => unknown) =>
  act(async () => {
    // Not awaited: a step that waits on a timer could not end before the clock is moved below.
    step();
    // TanStack Query delivers its notifications through timers, which stand still until the fake
    // clock advances.
    await jest.advanceTimersByTimeAsync(20);
  });

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

/** A card of which the service has `quantity` copies, or can't be read; after the first read it never can. */
async function renderCard(quantity?: number) {
  if (quantity !== undefined) get.mockResolvedValueOnce(record(quantity));
  const { result, unmount } = await renderHook(
    () => ({ statuses: useUserPhotocardStatuses('card'), ...useUserPhotocardChanges('card') }),
    { wrapper },
  );
  // Also false after a failed read, so a card that can't be read gets past this point too.
  await waitFor(() => expect(result.current.statuses.isLoading).toBe(false));
  const callbacks = { onSuccess: jest.fn(), onError: jest.fn() };
  return {
    ...callbacks,
    unmount,
    shown: () => result.current.statuses.data?.quantities.have,
    isKnown: () => result.current.statuses.isKnown,
    readAnew: () => settle(() => result.current.statuses.readAnew()),
    add: () => settle(() => result.current.addCopy('have', callbacks)),
    take: () => settle(() => result.current.takeCopy('have', callbacks)),
  };
}

async function renderBatch(initialProps: string[]) {
  // The array itself is the hook's argument, so a rerender with another array builds the queries
  // anew.
  const view = await renderHook(useUserPhotocardStatusesBatch, { wrapper, initialProps });
  await settle(() => {});
  return view;
}

afterEach(async () => {
  await cleanup();
  queryClient.clear();
  jest.useRealTimers();
});

beforeEach(() => {
  jest.useFakeTimers();
  // Clears the recorded calls but keeps the implementations, so those that tests replace are set
  // again below.
  jest.clearAllMocks();
  signIn('mina');
  posts = [];
  // With retries, a failed read would stay in its loading state through the pauses between
  // attempts.
  queryClient = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: Infinity } } });
  get.mockReset().mockRejectedValue(new Error('Failed to fetch'));
  jest.spyOn(apiClient, 'post').mockImplementation(
    (_path, body) =>
      new Promise((resolve, reject) => {
        const answer = (data: unknown) => settle(() => resolve({ status: 200, data }));
        posts.push({ body, answer, fail: () => settle(() => reject(new Error('Failed to fetch'))) });
      }),
  );
  // An empty map means that the device can't answer, which sends reads to the service.
  mockRuntime.store.readStatusQuantities.mockResolvedValue({});
  // True means that the stored view held the card, so no refresh follows a change.
  mockRuntime.store.applyQuantity.mockResolvedValue(true);
  mockRuntime.store.readProgress.mockReset();
});

describe('changes', () => {
  test('quick taps show at once, go out one by one, and no re-read in between sets the number back', async () => {
    const card = await renderCard(1);
    await card.add();
    await card.add();
    // The second tap is reckoned from the 2 that the first expects. Its request waits, as both
    // changes share one scope.
    expect([card.shown(), posts.length]).toEqual([3, 1]);

    // For the re-read that follows the first answer. It brings 2, but the waiting change still
    // lays its 3 over it.
    get.mockResolvedValueOnce(record(2));
    await posts[0]!.answer(changedTo(2));
    expect(get).toHaveBeenCalledTimes(2);
    expect([card.shown(), posts.length]).toEqual([3, 2]);

    await posts[1]!.answer(changedTo(3));
    expect(card.shown()).toBe(3);
  });

  test('a copy is taken from what the service holds now, not from what is on screen', async () => {
    const card = await renderCard(1);
    // Used by the read that `takeCopy` makes before it sends: 5 - 1 = 4 goes out, while the screen
    // expects 1 - 1 = 0 until the answer.
    get.mockResolvedValueOnce(record(5));
    await card.take();
    expect([card.shown(), posts[0]?.body]).toEqual([0, { ...CARD, quantity: 4 }]);
    await posts[0]!.answer(changedTo(4));
    expect(card.shown()).toBe(4);
  });

  test('after several failures in a row the true number stands', async () => {
    const card = await renderCard(7);
    await card.add();
    await card.add();
    await posts[0]!.fail();
    expect(card.shown()).toBe(9);
    await posts[1]!.fail();
    // Nothing had to be undone: the cache held 7 throughout, and shows again once no change waits.
    expect(card.shown()).toBe(7);
    expect(card.onError).toHaveBeenCalledTimes(2);
    expect(mockRuntime.sync.invalidate).toHaveBeenCalledWith('mina');
  });

  test('a card that could not be read stays unknown, whatever becomes of a change', async () => {
    const card = await renderCard();
    await card.add();
    expect([card.shown(), card.isKnown()]).toEqual([1, false]);
    await posts[0]!.fail();
    expect([card.shown(), card.isKnown()]).toEqual([undefined, false]);

    await card.add();
    await posts[1]!.answer(changedTo(8));
    // The answer makes a partial record: its 8 is real, but the zeros of the other statuses are
    // guesses.
    expect([card.shown(), card.isKnown()]).toEqual([8, false]);

    get.mockResolvedValueOnce(record(8));
    await settle(() => queryClient.invalidateQueries());
    expect(card.isKnown()).toBe(true);
  });

  test('a read that arrives behind an early tap is shown, but nothing is reckoned until the answer', async () => {
    const card = await renderCard();
    await card.add();
    get.mockResolvedValueOnce(record(7));
    await settle(() => queryClient.invalidateQueries());
    // The tap had guessed 0 + 1 = 1. That isn't above the 7 just read, so the guess is left out,
    // yet it keeps `isKnown` false while it waits.
    expect([card.shown(), card.isKnown()]).toEqual([7, false]);
    await posts[0]!.answer(changedTo(8));
    expect([card.shown(), card.isKnown()]).toEqual([8, true]);
  });

  test('a slow read from before the answer does not bring the old number back', async () => {
    const card = await renderCard(1);
    let answerRead: ((answer: ReturnType<typeof record>) => void) | undefined;
    get.mockReturnValueOnce(new Promise((resolve) => (answerRead = resolve)));
    await card.add();
    // Starts the slow read while the change is still waiting for its answer.
    await settle(() => queryClient.invalidateQueries());
    await posts[0]!.answer(changedTo(2));
    // The answer to the change has cancelled this read, so its 1 is dropped instead of replacing
    // the 2.
    await settle(() => answerRead!(record(1)));
    expect(card.shown()).toBe(2);
  });

  test('the outcome is told after the control has gone', async () => {
    const card = await renderCard(0);
    await card.add();
    // The callbacks hang on the promise of `mutateAsync`, which outlives the component.
    await card.unmount();
    await posts[0]!.fail();
    expect(card.onError).toHaveBeenCalledTimes(1);
  });

  test('after a change of account a waiting change is not sent, and a late answer reaches only the device', async () => {
    const card = await renderCard(1);
    await card.add();
    await card.add();
    await settle(() => signIn('jun'));
    expect(card.shown()).toBeUndefined();
    await posts[0]!.answer(changedTo(2));
    // The second change got its turn only now, and `post` throws before sending because another
    // user is signed in.
    expect(posts).toHaveLength(1);
    expect(mockRuntime.store.applyQuantity.mock.calls).toEqual([['mina', 'card', 'have', 2]]);
    expect([card.shown(), card.onSuccess.mock.calls, card.onError.mock.calls]).toEqual([undefined, [], []]);
  });

  // `holdsCard` is what `applyQuantity` reports, and `progress` stands for a stored view; an empty
  // object will do, since only its presence is tested.
  test.each([
    { holdsCard: false, progress: {}, refreshes: [['mina', { status: 'have' }, { priority: 'background' }]] },
    { holdsCard: false, progress: undefined, refreshes: [] },
    { holdsCard: true, progress: {}, refreshes: [] },
  ])('only a stored view that lacks the card is refreshed: %j', async ({ holdsCard, progress, refreshes }) => {
    mockRuntime.store.applyQuantity.mockResolvedValue(holdsCard);
    mockRuntime.store.readProgress.mockResolvedValue(progress);
    await (await renderCard(0)).add();
    await posts[0]!.answer(changedTo(1));
    expect(mockRuntime.sync.refresh.mock.calls).toEqual(refreshes);
  });

  test('a device that fails fails neither a read nor a change', async () => {
    mockRuntime.store.readStatusQuantities.mockRejectedValue(new Error('No database'));
    mockRuntime.store.applyQuantity.mockRejectedValue(new Error('No database'));
    const card = await renderCard(4);
    await card.add();
    await posts[0]!.answer(changedTo(5));
    expect([card.shown(), card.onSuccess.mock.calls.length]).toEqual([5, 1]);
  });
});

describe('a device whose collection is old', () => {
  const ONE = { card: [{ status: 'have', quantity: 1 }] };

  test('answers at once, and is brought up to date', async () => {
    mockRuntime.store.readStatusQuantities.mockResolvedValue(ONE);
    // Six minutes is beyond the one minute for which a view counts as fresh. The other statuses
    // report the present time, so `want` alone is prepared.
    const updatedAt = Date.now() - 6 * 60_000;
    mockRuntime.store.readProgress.mockImplementation(async (_userId, { status }) => ({
      updatedAt: status === 'want' ? updatedAt : Date.now(),
    }));
    expect((await renderCard()).shown()).toBe(1);
    expect(mockRuntime.sync.prepare.mock.calls).toEqual([['mina', 'want', { priority: 'interactive' }]]);
  });

  test('is asked no more, once the service has been found to know better', async () => {
    mockRuntime.store.readStatusQuantities.mockResolvedValue(ONE);
    const card = await renderCard();
    // The first answer agrees with the device's 1 and leaves it trusted; the 5 differs and marks
    // it stale.
    get.mockResolvedValueOnce(record(1)).mockResolvedValueOnce(record(5));
    await card.readAnew();
    expect(mockRuntime.sync.invalidate).not.toHaveBeenCalled();
    await card.readAnew();
    expect(card.shown()).toBe(5);
    expect(mockRuntime.sync.invalidate).toHaveBeenCalledWith('mina');
  });

  test('sends its grids to the service once, when a sync has found changes of another device', async () => {
    mockRuntime.store.readStatusQuantities.mockResolvedValue(ONE);
    await renderHook(() => useStatusesFollowCollection('mina'), { wrapper });
    const { result } = await renderBatch(['card']);
    expect(result.current.data).toEqual(ONE);

    const [[tell]] = mockRuntime.sync.subscribe.mock.calls as unknown as [[(userId: string, isStale: boolean) => void]];
    // From here the device can't answer. The first notice still passes, since it could until then;
    // the second brings no news and is dropped.
    mockRuntime.store.readStatusQuantities.mockResolvedValue({});
    await settle(() => tell('mina', false));
    await settle(() => tell('mina', false));
    expect(posts).toHaveLength(1);
    await posts[0]!.answer({ card: [{ status: 'have', quantity: 3 }] });
    expect(result.current.data).toEqual({ card: [{ status: 'have', quantity: 3 }] });
  });
});

describe('many cards', () => {
  const TWO = [{ status: 'have', quantity: 2 }];

  test('the device answers without a request', async () => {
    mockRuntime.store.readStatusQuantities.mockResolvedValue({ a: TWO, b: [] });
    const { result } = await renderBatch(['a', 'b']);
    expect([result.current.data, posts]).toEqual([{ a: TWO, b: [] }, []]);
  });

  test('a card that cannot be read alone is as the open grid has read it', async () => {
    // This grid has to stay mounted, because only active batch queries are searched for a card's
    // initial data.
    await renderBatch(['card']);
    await posts[0]!.answer({ card: TWO });
    expect((await renderCard()).shown()).toBe(2);
  });

  test('each id is asked for once, in chunks, and a failed chunk leaves the others', async () => {
    const ids = Array.from({ length: 450 }, (_, index) => `card-${index}`);
    const { result } = await renderBatch([...ids, ...ids]);
    // The 900 ids hold 450 different ones, which make three chunks.
    expect(posts.map(({ body }) => (body as { photocardIds: string[] }).photocardIds.length)).toEqual([200, 200, 50]);
    // A null and an id left out of the answer both become an empty list.
    await posts[0]!.answer({ 'card-0': TWO, 'card-1': null });
    await posts[1]!.fail();
    expect(result.current).toMatchObject({ isError: true, data: { 'card-0': TWO, 'card-1': [], 'card-2': [] } });
  });

  test('what is known stays while the list grows', async () => {
    const { result, rerender } = await renderBatch(['a']);
    await posts[0]!.answer({ a: TWO });
    await rerender(['a', 'b']);
    await settle(() => {});
    // The longer list has a new key without data, so the last shown entries are kept until it is
    // read.
    expect(result.current.data).toEqual({ a: TWO });
    await posts[1]!.answer({ b: TWO });
    // Once every chunk has been read, the new data replaces the old whole: `a` is absent from this
    // answer, so its 2 gives way to an empty list.
    expect(result.current.data).toEqual({ a: [], b: TWO });
  });
});
