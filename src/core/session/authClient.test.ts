/*
 * Drives the real session client against a mocked fetch and follows what its session becomes. A
 * test sets readSession to choose the next answer about the session, lets the client act, and
 * looks at the hook's result or at the requests noted in requested. The client, its stored cookie
 * and the auth store live on from test to test, so those that need somebody signed in arrange it
 * first.
 */
import { act, renderHook } from '@testing-library/react-native';
import { isLikelyNetworkError } from '@/core/errors/connectivity';
import type * as Client from './authClient';
import { useAuthStore } from './authStore';
import type * as End from './endSession';

jest.mock('@/core/config', () => ({ API_URL: 'https://api.test/api', BASE_PATH: '/api/auth' }));
// The client names the app to the service by its link scheme, which stands in the manifest of a real build.
jest.mock('expo-linking', () => ({ createURL: (path: string) => `vellumtrove://${path}` }));
jest.mock('expo-network', () => ({ addNetworkStateListener: () => ({ remove: () => {} }) }));
// The phone's own digests and ids are native.
jest.mock('@/platform/digest', () => ({ sha256: async (text: string) => encodeURIComponent(text) }));
jest.mock('@/platform/random', () => ({ randomUuid: () => String(Math.random()) }));
jest.mock('@/platform/secure-store', () => {
  // Made inside the factory, since jest lifts the mock above the file's other declarations. Both
  // kinds of access share the one map, so a cookie written through one is found through the other.
  const values = new Map<string, string>();
  const getItem = (key: string) => values.get(key) ?? null;
  const setItem = (key: string, value: string) => void values.set(key, value);
  const secureStore = {
    getItem,
    setItem,
    getItemAsync: async (key: string) => getItem(key),
    setItemAsync: async (key: string, value: string) => setItem(key, value),
  };
  return { secureStore };
});

const user = { id: 'u1', name: 'Mina', createdAt: '2026-01-01T00:00:00.000Z' };
/**
 * The expiry lies far ahead, so a session ends here only when a test ends it.
 */
const session = { id: 's1', userId: 'u1', token: 't', expiresAt: '2999-01-01T00:00:00.000Z', updatedAt: '' };

const answer = (body: unknown, init?: ResponseInit) => new Response(JSON.stringify(body), init);

/** What the service says to "who am I?". */
let readSession = (): Response => answer(null);
const requested: string[] = [];
// Routes by the end of the URL. The two refusals share status 401 and differ in their code, and
// only UNAUTHORIZED makes the client read the session again. Whatever isn't named, such as a
// sign-in or revokeSessions, succeeds and sets a cookie.
jest.spyOn(globalThis, 'fetch').mockImplementation(async (input) => {
  const { url } = new Request(input);
  requested.push(url);
  if (url.endsWith('/get-session')) return readSession();
  if (url.endsWith('/list-sessions')) return answer({ code: 'UNAUTHORIZED' }, { status: 401 });
  if (url.endsWith('/change-password')) return answer({ code: 'INVALID_PASSWORD' }, { status: 401 });
  const headers = { 'Set-Cookie': 'better-auth.session_token=abc; Path=/; HttpOnly' };
  return answer({ token: 't', user }, { headers });
});

// Loaded last: the client keeps the `fetch` that it finds.
const { authClient, rereadSession } = jest.requireActual<typeof Client>('./authClient');
/**
 * An import at the top would run before fetch is replaced.
 */
const { endSession } = jest.requireActual<typeof End>('./endSession');

// The client lets go of an unused session a second later, for which no test has to wait.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const settle = () => act(() => jest.advanceTimersByTimeAsync(50));

test('the session follows a sign-in, outlives failed readings and ends with the answer "none"', async () => {
  const { result } = await renderHook(() => authClient.useSession());
  await settle();
  expect(result.current).toMatchObject({ data: null, error: null, isPending: false });

  // Set before the sign-in, because the client reads the session by itself once that has
  // succeeded.
  readSession = () => answer({ session, user });
  await act(() => authClient.signIn.username({ username: 'mina', password: 'photocards' }));
  await settle();
  // The client takes only the origin of API_URL and adds BASE_PATH, so the path's first part
  // doesn't appear twice.
  expect(requested).toContain('https://api.test/api/auth/sign-in/username');
  expect(result.current.data?.user.name).toBe('Mina');
  expect(await authClient.getCookie()).toBe('better-auth.session_token=abc');

  // An answer with an error status shows that the service was reached, so it isn't a network
  // error. Like the lost connection below, it leaves the known user in place.
  for (const status of [500, 429]) {
    readSession = () => answer({ message: 'Not now' }, { status });
    await act(() => result.current.refetch());
    expect(result.current.error).toMatchObject({ status });
    expect(isLikelyNetworkError(result.current.error)).toBe(false);
    expect(result.current.data?.user.name).toBe('Mina');
  }
  readSession = () => {
    throw new TypeError('Network request failed');
  };
  await act(() => result.current.refetch());
  expect(isLikelyNetworkError(result.current.error)).toBe(true);
  expect(result.current.data?.user.name).toBe('Mina');

  // Only this successful answer says that nobody is signed in.
  readSession = () => answer(null);
  await act(() => result.current.refetch());
  expect(result.current).toMatchObject({ data: null, error: null });
});

const page = (html: string) => new Response(html, { headers: { 'Content-Type': 'text/html' } });

// All of these arrive with status 200, as a hotel's login page does, so the status can't tell them
// from a session. Taken at their word, they would sign the user out.
test.each([
  ['a web page', () => page('<h1>Welcome to our hotel</h1>')],
  ['an empty web page', () => page('')],
  ['a record without a user', () => answer({ session })],
  ['a user that is no record', () => answer({ session, user: 'guest' })],
])('%s in place of the session counts as a lost connection', async (_name, foreignAnswer) => {
  readSession = () => answer({ session, user });
  const { result } = await renderHook(() => authClient.useSession());
  await act(() => result.current.refetch());

  readSession = foreignAnswer;
  await act(() => result.current.refetch());
  expect(isLikelyNetworkError(result.current.error)).toBe(true);
  expect(result.current.data?.user.name).toBe('Mina');
});

test('a reading of the session that gets no answer fails, for somebody waits for it', async () => {
  const limit = new AbortController();
  // The next time limit is a signal that the test holds, so it can run out on command.
  jest.spyOn(AbortSignal, 'timeout').mockReturnValueOnce(limit.signal);
  jest.mocked(fetch).mockImplementationOnce(
    (_input, init) =>
      new Promise((_resolve, reject) => {
        init?.signal?.addEventListener('abort', () => reject(new TypeError('Network request failed')));
      }),
  );
  // Not awaited yet: the request stays open until the limit is aborted below.
  const reading = authClient.getSession();
  await settle();
  limit.abort();
  await expect(reading).rejects.toThrow('Network request failed');
});

test('the same change goes out under the same id until it has succeeded, and any other under another', async () => {
  const change = async (newPassword: string) => {
    await authClient.changePassword({ currentPassword: 'a guess', newPassword });
    // The refusal is INVALID_PASSWORD, which sets off no reading of the session, so the last call
    // is the change itself.
    return new Headers(jest.mocked(fetch).mock.lastCall?.[1]?.headers).get('Idempotency-Key');
  };
  const id = await change('photocards');
  expect(id).toBeTruthy();
  expect(await change('photocards')).toBe(id);
  expect(await change('moonlight')).not.toBe(id);
  await authClient.signIn.username({ username: 'mina', password: 'photocards' });
  // The input is that of the first change, but another change and a successful sign-in have come
  // between.
  expect(await change('photocards')).not.toBe(id);
});

const failing = () => answer({ message: 'Not now' }, { status: 503 });
const countReadings = () => requested.filter((url) => url.endsWith('/get-session')).length;

async function renderSignedIn() {
  readSession = () => answer({ session, user });
  // The store has to know the user as well, because rereadSession reads again only while it is
  // authenticated.
  useAuthStore.getState().setSession(session, user);
  const { result } = await renderHook(() => authClient.useSession());
  await act(() => result.current.refetch());
  await settle();
  // Emptied in place, since the mocked fetch goes on writing to this same array. The readings
  // counted later are then the test's own.
  requested.length = 0;
  return result;
}

describe('a session that has ended', () => {
  test('elsewhere is noticed by the requests that it refuses, with one reading for all', async () => {
    const result = await renderSignedIn();
    await act(() => authClient.changePassword({ currentPassword: 'a guess', newPassword: 'photocards' }));
    expect(countReadings()).toBe(0);

    readSession = () => answer(null);
    // Both refusals and the direct call come while one reading is under way, and wait for that
    // one.
    await act(() => Promise.all([authClient.listSessions(), authClient.listSessions(), rereadSession()]));
    expect(countReadings()).toBe(1);
    expect(result.current.data).toBeNull();
  });

  test('by request ends here at once, whatever the next reading says', async () => {
    const result = await renderSignedIn();
    // A failed reading would keep the old session, so the null below can't come from it.
    readSession = failing;
    await act(async () =>
      expect(await endSession(() => authClient.revokeSessions())).toEqual({ error: null, hasEnded: true }),
    );
    expect(result.current).toMatchObject({ data: null, error: null, isPending: false });
  });

  test('may have lost only its answer: the next reading tells', async () => {
    const result = await renderSignedIn();
    const lost = new TypeError('Network request failed');
    // The request itself fails, so hasEnded can only come from reading the session again.
    const end = () => act(() => endSession(() => Promise.reject(lost)));
    expect(await end()).toEqual({ error: lost, hasEnded: false });
    readSession = failing;
    // A failed reading leaves the old data beside an error, which doesn't prove an end. The call
    // before it found the session still there, and only the answer null below counts as ended.
    expect(await end()).toEqual({ error: lost, hasEnded: false });
    expect(result.current.data).not.toBeNull();
    readSession = () => answer(null);
    expect(await end()).toEqual({ error: lost, hasEnded: true });
  });

  test('late leaves alone whoever has signed in since', async () => {
    const result = await renderSignedIn();
    await act(() =>
      endSession(async () => {
        // Another user signs in while the request is still running. When it then succeeds, the
        // signed-in user is no longer the one it was sent for, and the session stays.
        useAuthStore.getState().setSession(session, { ...user, id: 'u2' });
        return { error: null };
      }),
    );
    expect(result.current.data).not.toBeNull();
  });
});
