import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import { createMobileQueryClientOptions } from '@/core/query/accountClient';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionRecord, SessionUser } from '@/core/session/types';
import type { Profile } from '@/domain/records/profiles';
import { useProfileActions } from './mutations';
import { profileApi } from './profileApi';

const stan = (artistId: string, rank: number) => ({ userId: 'ann', artistId, rank, createdAt: '2025-01-01' });
/** Not in the order of rank. */
const profile = { id: 'ann', stans: [stan('c', 2), stan('a', 0), stan('b', 1)], biases: [] as unknown } as Profile;

const get = jest.spyOn(profileApi, 'get');
let requests: { ids: string[]; answer: PromiseWithResolvers<void> }[];

const settle = (action?: () => unknown) =>
  act(async () => {
    action?.();
    await jest.advanceTimersByTimeAsync(10);
  });

async function renderActions() {
  const client = new QueryClient(createMobileQueryClientOptions());
  const { result } = await renderHook(useProfileActions, {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  });
  await settle();
  return { result, hearts: () => ['a', 'b', 'c', 'd'].filter(result.current.isStanning).join('') };
}

beforeEach(() => {
  jest.useFakeTimers();
  requests = [];
  // Only the first read is answered: what shows later is the work of the toggles alone.
  get
    .mockReset()
    .mockReturnValue(new Promise(() => {}))
    .mockResolvedValueOnce(profile);
  const hold = (ids: string[]) => {
    const answer = Promise.withResolvers<void>();
    requests.push({ ids, answer });
    return answer.promise;
  };
  jest.spyOn(profileApi, 'updateStans').mockImplementation(hold);
  jest.spyOn(profileApi, 'updateBiases').mockImplementation(hold);
  useAuthStore.getState().setSession({ id: 's' } as SessionRecord, { id: 'ann' } as SessionUser);
});

afterEach(() => jest.useRealTimers());

test('quick toggles show at once, go out in rank order one after the other, and are read again after the last', async () => {
  const { result, hearts } = await renderActions();
  await settle(() => {
    result.current.toggleStan('b');
    result.current.toggleStan('d');
    result.current.toggleBias('m');
  });
  expect(hearts()).toBe('acd');
  expect(result.current.isBiasing('m')).toBe(true);
  expect(requests.map(({ ids }) => ids)).toEqual([['a', 'c'], ['m']]);

  await settle(requests[0]?.answer.resolve);
  await settle(requests[1]?.answer.resolve);
  expect(requests[2]?.ids).toEqual(['a', 'c', 'd']);
  expect(get).toHaveBeenCalledTimes(1);

  await settle(requests[2]?.answer.resolve);
  expect(get).toHaveBeenCalledTimes(2);
  expect(result.current.isLoading).toBe(false);
});

test.each([
  { outcomes: ['reject', 'reject'], expected: 'abc' },
  { outcomes: ['resolve', 'reject'], expected: 'ac' },
  { outcomes: ['reject', 'resolve'], expected: 'acd' },
] as const)('after $outcomes the hearts are those that the service holds', async ({ outcomes, expected }) => {
  const { result, hearts } = await renderActions();
  await settle(() => result.current.toggleStan('b'));
  await settle(() => result.current.toggleStan('d'));
  for (const [index, outcome] of outcomes.entries()) await settle(() => requests[index]?.answer[outcome]());
  expect(hearts()).toBe(expected);
});

test('before the profile is there, a toggle sends nothing: its list would replace all favourites', async () => {
  get.mockReset().mockReturnValue(new Promise(() => {}));
  const { result } = await renderActions();
  await settle(() => result.current.toggleStan('a'));
  expect(requests).toEqual([]);
});
