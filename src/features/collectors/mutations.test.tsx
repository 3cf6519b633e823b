import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import { createMobileQueryClientOptions } from '@/core/query/accountClient';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionRecord, SessionUser } from '@/core/session/types';
import type { Profile } from '@/domain/records/profiles';
import { withStans } from './favourites';
import { useProfileActions } from './mutations';
import { profileApi } from './profileApi';

const stan = (artistId: string, rank: number) => ({ userId: 'ann', artistId, rank, createdAt: '2025-01-01' });
/** Not in the order of rank. */
const profile = { id: 'ann', stans: [stan('c', 2), stan('a', 0), stan('b', 1)], biases: [] as unknown } as Profile;

/** What the service holds, also when another device has changed it. */
let saved: Profile;
/**
 * Spied on once for the whole run, so `beforeEach` resets it to clear one-time outcomes a test has
 * left.
 */
const get = jest.spyOn(profileApi, 'get');
let requests: { ids: string[]; answer: PromiseWithResolvers<void> }[];

const settle = (action?: () => unknown) =>
  act(async () => {
    // The 10 ms of fake time let the chain of reads, sends and redraws that the action starts run
    // on.
    action?.();
    await jest.advanceTimersByTimeAsync(10);
  });

/** Answers the oldest open request. */
const answer = (outcome: 'resolve' | 'reject') =>
  settle(() => {
    const request = requests.shift();
    if (outcome === 'resolve' && request) saved = withStans(saved, request.ids);
    request?.answer[outcome]();
  });

/**
 * Each call has a fresh query client, so no cached profile passes between tests. `hearts` tests
 * the ids in alphabetical order, so its string says which are on, not their rank.
 */
async function renderActions() {
  const client = new QueryClient(createMobileQueryClientOptions());
  const { result } = await renderHook(useProfileActions, {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  });
  await settle();
  return { result, hearts: () => ['a', 'b', 'c', 'd', 'e'].filter(result.current.isStanning).join('') };
}

beforeEach(() => {
  jest.useFakeTimers();
  requests = [];
  saved = profile;
  // Reads `saved` at the time of the call, so a test can change it midway.
  get.mockReset().mockImplementation(async () => saved);
  jest.spyOn(profileApi, 'updateStans').mockImplementation((ids) => {
    const request = { ids, answer: Promise.withResolvers<void>() };
    requests.push(request);
    return request.answer.promise;
  });
  useAuthStore.getState().setSession({ id: 's' } as SessionRecord, { id: 'ann' } as SessionUser);
});

afterEach(() => jest.useRealTimers());

// The profile lists c, a, b, but the first request is a, c, by rank and without `b`. The second
// waits for that answer and then builds on it: a, c, d.
test('quick toggles show at once, and go out in rank order one after the other', async () => {
  const { result, hearts } = await renderActions();
  await settle(() => {
    result.current.toggleStan('b');
    result.current.toggleStan('d');
  });
  expect(hearts()).toBe('acd');
  expect(requests.map(({ ids }) => ids)).toEqual([['a', 'c']]);
  await answer('resolve');
  expect(requests.map(({ ids }) => ids)).toEqual([['a', 'c', 'd']]);
  await answer('resolve');
  expect(hearts()).toBe('acd');
  expect(result.current.isLoading).toBe(false);
});

// The first tap takes `b` off, the second adds `d`. If only the first fails, `b` stays and `d`
// joins: abcd.
test.each([
  { outcomes: ['reject', 'reject'], expected: 'abc' },
  { outcomes: ['resolve', 'reject'], expected: 'ac' },
  { outcomes: ['reject', 'resolve'], expected: 'abcd' },
] as const)('after $outcomes the hearts are those that the service holds', async ({ outcomes, expected }) => {
  const { result, hearts } = await renderActions();
  await settle(() => result.current.toggleStan('b'));
  await settle(() => result.current.toggleStan('d'));
  for (const outcome of outcomes) await answer(outcome);
  expect(hearts()).toBe(expected);
});

test('a heart leaves alone what another device has changed meanwhile', async () => {
  const { result, hearts } = await renderActions();
  // Changed after the first read, so the screen still knows a, b, c. The toggle has to start from
  // a new read, or it would bring `c` back and lose `e`.
  saved = withStans(profile, ['e', 'a', 'b']);
  await settle(() => result.current.toggleStan('d'));
  expect(requests[0]?.ids).toEqual(['e', 'a', 'b', 'd']);
  await answer('resolve');
  expect(hearts()).toBe('abde');
});

test('no list is sent for whoever has signed in meanwhile', async () => {
  const { result } = await renderActions();
  const read = Promise.withResolvers<Profile>();
  // Holds the read that the toggle starts, so the account can change between the tap and the
  // sending.
  get.mockReturnValueOnce(read.promise);
  await settle(() => result.current.toggleStan('d'));
  await settle(() => {
    useAuthStore.getState().setSession({ id: 't' } as SessionRecord, { id: 'ben' } as SessionUser);
    read.resolve(profile);
  });
  expect(requests).toEqual([]);
});

// With no profile known, a tap on `a` can't tell adding from removing. The new read shows that `a`
// is already a favourite, and no update goes out.
test('after a failed read of the profile, a tap reads it again instead of guessing', async () => {
  get.mockRejectedValueOnce(Object.assign(new Error('Forbidden'), { status: 403 }));
  const { result, hearts } = await renderActions();
  expect(hearts()).toBe('');
  await settle(() => result.current.toggleStan('a'));
  expect(hearts()).toBe('abc');
  expect(requests).toEqual([]);
});
