/*
 * Runs `useAlbumCopies` against a small imitation of the service: `get` answers with `stored`, and
 * `put` changes it after 100 ms unless `isRefusing` is set. The hook is fed from `useAlbum`, so
 * what it writes to the query cache comes back as the numbers that `shown` reads. Fake timers
 * drive the pause between taps, the requests and the reads, so a test moves on only through
 * `wait`. `stored` and `isRefusing` are shared by the tests and set afresh before each.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, cleanup, renderHook } from '@testing-library/react-native';
import { apiClient } from '@/core/api/client';
import { createMobileQueryClientOptions } from '@/core/query/accountClient';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionUser } from '@/core/session/types';
import type { AlbumDetail } from '@/domain/records/catalogue';
import { showToast } from '@/platform/toast';
import { useAlbum } from '../../queries';
import { useAlbumCopies } from './mutations';
import { getQuantity, NO_COPIES, UNKNOWN_VERSION, withQuantity } from './quantities';

jest.mock('@/core/session/authClient', () => ({ authClient: {} }));
jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));

const ALBUM = { id: 'fizz-id', publicId: 'fizz', versions: [] } as unknown as AlbumDetail;

/** What the service holds, also when another device has changed it. */
let stored = NO_COPIES;
let isRefusing = false;
const put = jest.spyOn(apiClient, 'put');

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
/**
 * Joins the values of each body in the order its keys were written: 'a' with 6 reads 'a=6'. A null
 * version id joins as nothing, so copies of the unknown version read '=1'.
 */
const sent = () => put.mock.calls.map(([, body]) => Object.values(body as object).join('='));
const signIn = (id: string) => useAuthStore.setState({ isAuthenticated: true, user: { id } as SessionUser });

async function renderCopies() {
  const client = new QueryClient(createMobileQueryClientOptions());
  const view = await renderHook(() => useAlbumCopies({ ...ALBUM, ...useAlbum('fizz', 'mina').data }), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  });
  // Lets the first read arrive, so that `current` below already counts from the stored copy.
  await wait(10);
  // Taps go through this one draw's `addCopies`, as quick taps do. It has to find the earlier taps
  // in the mutation cache, not in its own `copies`.
  const { current } = view.result;
  return {
    ...view,
    shown: (versionKey = 'a') => getQuantity(view.result.current.copies, versionKey),
    /** All within one draw. */
    tap: async (...taps: [versionKey: string, difference: number][]) => {
      await act(async () => taps.forEach((tap) => current.addCopies(...tap)));
      await wait(10);
    },
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  signIn('mina');
  isRefusing = false;
  stored = withQuantity(NO_COPIES, 'a', 1);
  jest.spyOn(apiClient, 'get').mockImplementation(async () => {
    return { status: 200, data: { ...ALBUM, possessionSummary: stored } };
  });
  put.mockImplementation(async (_path, body) => {
    const { albumVersionId, quantity } = body as { albumVersionId: string | null; quantity: number };
    // Keeps a request under way long enough for a tap to fall within it.
    await new Promise((resolve) => setTimeout(resolve, 100));
    if (isRefusing) throw new Error('Refused');
    stored = withQuantity(stored, albumVersionId ?? UNKNOWN_VERSION, quantity);
    return { status: 200, data: stored };
  });
});

afterEach(async () => {
  await cleanup();
  jest.useRealTimers();
});

test('a copy is added to those that the service holds now, and not to those on screen', async () => {
  const copies = await renderCopies();
  stored = withQuantity(stored, 'a', 5);
  await copies.tap(['a', 1]);
  expect(copies.shown()).toBe(2);
  await wait(1000);
  expect([sent(), copies.shown()]).toEqual([['a=6'], 6]);
});

test('quick taps show at once, and become one request for each version', async () => {
  const copies = await renderCopies();
  await copies.tap(['a', 1], ['a', 1], [UNKNOWN_VERSION, 1], ['b', 1], ['b', -1]);
  expect([copies.shown(), copies.shown(UNKNOWN_VERSION), copies.shown('b')]).toEqual([3, 1, 0]);
  // At 360 ms the pause has ended and 'a=3' is still under way. The next tap is therefore carried
  // by a later run, which reads 3 and sends 4.
  await wait(350);
  await copies.tap(['a', 1]);
  expect(copies.shown()).toBe(4);
  await wait(1000);
  expect(sent()).toEqual(['a=3', '=1', 'a=4']);
  expect(copies.shown()).toBe(4);
});

test('a refusal is told once, and the true number comes back', async () => {
  const copies = await renderCopies();
  isRefusing = true;
  await copies.tap(['a', 1], ['a', 1]);
  await wait(1000);
  expect([copies.shown(), jest.mocked(showToast).mock.calls.length]).toEqual([1, 1]);
});

test('a tap is still sent when the page has gone, but not for whoever has signed in since', async () => {
  const copies = await renderCopies();
  await copies.tap(['a', 1]);
  await copies.unmount();
  await wait(1000);
  expect(sent()).toEqual(['a=2']);

  // The account changes before the 300 ms are over, so the run stops at its account check and no
  // second request is added.
  await (await renderCopies()).tap(['a', 1]);
  await act(async () => signIn('jun'));
  await wait(1000);
  expect(sent()).toEqual(['a=2']);
});
