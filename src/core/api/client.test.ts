/*
 * Runs the REST client against a replaced `fetch` and checks what it sends, what it returns and
 * which error its caller gets. A test queues an answer or a failure, makes the call, then reads
 * the recorded calls of `fetch` and the crash reporter through small helpers. The mocks and the
 * clock are shared: the hook before each test clears recorded calls, moves the frozen time on and
 * makes the cookie readable again. Queued answers aren't cleared with them, so a test has to use
 * up what it queues.
 */
import { isExpectedMobileConnectivityError, isLikelyNetworkError } from '@/core/errors/connectivity';
import { authClient, rereadSession } from '@/core/session/authClient';
import * as authStore from '@/core/session/authStore';
import { crashReporter } from '@/platform/crash-reporter';
import { apiClient, apiFetch } from './client';

// Jest lifts these mocks above the imports, so the client already meets this address when it
// loads.
jest.mock('@/core/config', () => ({ API_URL: 'https://api.test/api', BASE_PATH: '/api/auth' }));
jest.mock('@/core/session/authClient', () => ({ authClient: { getCookie: jest.fn() }, rereadSession: jest.fn() }));

const getCookie = jest.mocked(authClient.getCookie);
const captureException = jest.spyOn(crashReporter, 'captureException').mockReturnValue();
const addBreadcrumb = jest.spyOn(crashReporter, 'addBreadcrumb').mockReturnValue();
const fetchMock = jest.spyOn(globalThis, 'fetch');

let now = Date.UTC(2026, 0, 1);
beforeEach(() => {
  // Hours after the test before, so that no failure counts as reported already.
  now += 3_600_000;
  // With the clock frozen, times derived from it can be compared exactly, such as `retryAt` below.
  jest.spyOn(Date, 'now').mockReturnValue(now);
  for (const mock of [captureException, addBreadcrumb, fetchMock]) mock.mockClear();
  // Replaces the rejecting or cancelling cookie reader that a test may have left behind.
  getCookie.mockResolvedValue('session=abc');
});

type Answer = { status?: number; statusText?: string; headers?: Record<string, string> };
const answer = (body: string | null, init: Answer = {}) => fetchMock.mockResolvedValueOnce(new Response(body, init));
const getSent = () => fetchMock.mock.lastCall?.[1];
/**
 * Turns a rejection into a value. A call that succeeds against expectation gives undefined, which
 * then fails the match on the error.
 */
const getFailure = (call: Promise<unknown>) =>
  call.then(
    () => undefined,
    (error: unknown) => error,
  );
const getReports = () => captureException.mock.calls.map(([error, context]) => [error.message, context?.tags]);
const getBreadcrumbs = () => addBreadcrumb.mock.calls.map(([{ message, data }]) => [message, data]);

describe('a request', () => {
  test('carries JSON and the session cookie, which no caller can replace', async () => {
    answer('{"id":1}', { status: 201 });
    const result = await apiFetch('/binders', {
      method: 'POST',
      body: { name: 'Mine' },
      headers: { Cookie: 'session=other', 'X-Client': 'a' },
      changeId: 'c1',
    });
    expect(result).toEqual({ data: { id: 1 }, status: 201 });
    // The leading slash doesn't lead to the root of the host: the path still lands below `/api`.
    expect(fetchMock.mock.lastCall?.[0]).toBe('https://api.test/api/binders');
    expect(getSent()).toMatchObject({
      method: 'POST',
      body: '{"name":"Mine"}',
      headers: {
        'Content-Type': 'application/json',
        'Idempotency-Key': 'c1',
        Cookie: 'session=abc',
        'X-Client': 'a',
      },
      credentials: 'omit',
    });
  });

  test('leaves the type of a form to the platform', async () => {
    answer('{}');
    const form = new FormData();
    await apiClient.post('upload', form);
    expect(getSent()?.body).toBe(form);
    // An exact match: neither a JSON type nor an `Idempotency-Key` may appear, since `post`
    // doesn't make up an id.
    expect(getSent()?.headers).toEqual({ Cookie: 'session=abc' });
  });

  test('goes without a cookie when it can not be read', async () => {
    getCookie.mockRejectedValue(new Error('locked'));
    answer('{}');
    await apiClient.get('binders');
    expect(getSent()?.headers).toEqual({ 'Content-Type': 'application/json' });
  });
});

describe('a success', () => {
  // An empty GET passes by its status, 204 or 205. The DELETE passes with a plain 200 because its
  // method isn't GET.
  test.each([
    ['get', 204],
    ['get', 205],
    ['delete', 200],
  ] as const)('%s %i may have no body', async (method, status) => {
    // A `Response` with status 204 or 205 refuses any body, even an empty string, hence null.
    answer(status === 200 ? '' : null, { status });
    expect(await apiClient[method]('binders')).toEqual({ data: null, status });
  });

  test.each(['', '<html>'])('that should hold data but is %p fails and is reported', async (body) => {
    // The headers are untidy on purpose, to show the clean-up: the type loses its charset and
    // capitals, and "0012" becomes 12.
    answer(body, { headers: { 'Content-Type': 'Text/HTML; charset=utf-8', 'Content-Length': '0012' } });
    expect(await getFailure(apiClient.get('artists/a1'))).toMatchObject({
      message: 'Invalid JSON response',
      status: 200,
      data: null,
      diagnostics: {
        errorClass: 'response_parse',
        responseBodyLength: body.length,
        responseContentType: 'text/html',
        responseContentLength: 12,
        routeTemplate: '/artists/:id',
      },
    });
    expect(getReports()).toHaveLength(1);
    expect(getBreadcrumbs()).toEqual([]);
  });
});

// The message is the first non-empty string among `message`, `error` and the status text. A
// number, a list or plain text therefore falls through to "Bad Request".
test.each([
  ['{"message":"Not found","error":"x"}', 'Not found'],
  ['{"message":"","error":"Forbidden"}', 'Forbidden'],
  ['{"message":7}', 'Bad Request'],
  ['["a"]', 'Bad Request'],
  ['plain', 'Bad Request'],
])('the error body %s gives the message %s', async (body, message) => {
  answer(body, { status: 400, statusText: 'Bad Request' });
  const data = body === 'plain' ? body : (JSON.parse(body) as unknown);
  expect(await getFailure(apiClient.get('binders'))).toMatchObject({ name: 'ApiError', message, status: 400, data });
});

describe('what went wrong can be told apart', () => {
  test('a failing service: an ApiError, reported once for each request', async () => {
    // The second "r1" counts as the same failure, so three answers make two reports but three
    // breadcrumbs.
    const [error] = await Promise.all(
      ['r1', 'r1', 'r2'].map((id) => {
        answer('', { status: 503, headers: { 'X-Request-Id': id } });
        return getFailure(apiClient.get('binders'));
      }),
    );
    expect(error).toMatchObject({ name: 'ApiError', message: 'Request failed', status: 503, data: null });
    expect(isLikelyNetworkError(error)).toBe(false);
    expect(getReports()).toHaveLength(2);
    expect(getBreadcrumbs()).toHaveLength(3);
  });

  test('a missing session: an ApiError, and the session is read again', async () => {
    answer('{"message":"Sign in first"}', { status: 401 });
    expect(await getFailure(apiClient.get('binders'))).toMatchObject({ message: 'Sign in first', status: 401 });
    // The hook doesn't clear this mock. The count of one relies on no earlier test answering with
    // 401.
    expect(rereadSession).toHaveBeenCalledTimes(1);
  });

  test('a rate limit: an ApiError that knows when to come back, not reported', async () => {
    answer('{"message":"ThrottlerException: Too Many Requests"}', { status: 429, headers: { 'Retry-After': '120' } });
    const error = await getFailure(apiClient.get('binders'));
    expect(error).toMatchObject({ status: 429, retryAt: now + 120_000 });
    expect(isLikelyNetworkError(error)).toBe(false);
    expect(getReports()).toEqual([]);
    expect(getBreadcrumbs()).toEqual([
      [
        'api.response_failed',
        { error_class: 'http', method: 'GET', request_id: null, route_template: '/binders', status: 429 },
      ],
    ]);
  });

  test.each(['Failed to fetch', 'Network request failed', 'fetch failed: Failed to connect to /10.0.2.2:8080'])(
    'a lost connection: no ApiError (%s)',
    async (message) => {
      fetchMock.mockRejectedValueOnce(new TypeError(message));
      const error = await getFailure(apiClient.get('binders'));
      // `sendChange` takes an error with a `status` for final, so its absence is what lets a
      // change be sent again.
      expect(error).not.toHaveProperty('status');
      expect(isExpectedMobileConnectivityError(error)).toBe(true);
      expect(getBreadcrumbs()).toMatchObject([['api.request_failed', { route_template: '/binders' }]]);
    },
  );
});

describe('a cancelled request', () => {
  test('is not sent when it was cancelled while the cookie was read', async () => {
    const controller = new AbortController();
    // Cancels between the start of the call and `fetch`. The client has to check the signal after
    // the cookie has been read.
    getCookie.mockImplementation(async () => {
      controller.abort(new Error('left the page'));
      return '';
    });
    const error = await getFailure(apiClient.get('binders', { signal: controller.signal }));
    expect(error).toEqual(new Error('left the page'));
    expect(fetchMock).not.toHaveBeenCalled();
  });

  test('fails with its reason, and nothing is reported', async () => {
    const controller = new AbortController();
    // The failure of `fetch` has the plain name "Error", so the "AbortError" expected below proves
    // that the signal's own reason won.
    fetchMock.mockImplementationOnce(async () => {
      controller.abort();
      throw new Error('fetch failed: The operation was aborted.');
    });
    const error = await getFailure(apiClient.get('binders', { signal: controller.signal }));
    expect(error).toMatchObject({ name: 'AbortError' });
    expect([...getReports(), ...getBreadcrumbs()]).toEqual([]);
  });
});

test.each([
  ['a GET', () => apiClient.get('binders')],
  ['a POST that only reads', () => apiClient.post('photocards/batch', {}, { isReading: true })],
])('%s that is never answered ends like a lost connection', async (_kind, read) => {
  // `Date` stays out of the fake timers so that the frozen `Date.now` remains in force.
  jest.useFakeTimers({ doNotFake: ['Date'] });
  fetchMock.mockImplementationOnce(
    (_url, init) =>
      new Promise((_resolve, reject) => init?.signal?.addEventListener('abort', () => reject(new Error()))),
  );
  const failure = getFailure(read());
  // Exactly the limit for reading. If `isReading` were ignored, the POST would have 120 s and
  // still be pending here.
  await jest.advanceTimersByTimeAsync(45_000);
  jest.useRealTimers();
  expect(isExpectedMobileConnectivityError(await failure)).toBe(true);
});

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** A request whose answer begins after 40 s, and has arrived so much later. */
const readSlowly = (bodyMs: number) => {
  fetchMock.mockImplementationOnce(async (_url, init) => {
    await wait(40_000);
    // Imitates a body that breaks off when the client's time limit cancels the signal, which can
    // happen after the answer has begun.
    const isCutOff = new Promise<never>((_, reject) => init?.signal?.addEventListener('abort', reject));
    const text = () => Promise.race([wait(bodyMs).then(() => '{}'), isCutOff]);
    // The own `text` hides the one of the `Response`, whose status of 200 stays real.
    return Object.assign(new Response(), { text });
  });
  return apiClient.get('binders').then(
    () => 'arrived',
    (error: unknown) => isExpectedMobileConnectivityError(error) && 'lost',
  );
};

test('an answer that has begun gets as long again to arrive, and no longer', async () => {
  jest.useFakeTimers({ doNotFake: ['Date'] });
  // The limit of 45 s starts anew at 40 s and so ends at 85 s. The first body arrives at 80 s, the
  // second would need until 90 s.
  const outcomes = Promise.all([readSlowly(40_000), readSlowly(50_000)]);
  await jest.advanceTimersByTimeAsync(90_000);
  jest.useRealTimers();
  expect(await outcomes).toEqual(['arrived', 'lost']);
});

// Columns: the options, how many attempts lose their answer, the id sent with each attempt, and
// the data in the end. The second row also shows that there is no third attempt.
test.each([
  ['is sent once more under its id', { changeId: 'c1' }, 1, ['c1', 'c1'], 'done'],
  ['fails when that is lost too', { changeId: 'c1' }, 2, ['c1', 'c1'], undefined],
  ['is not repeated without an id, since it could count twice', {}, 1, [null], undefined],
])('a change whose answer was lost %s', async (_outcome, options, lostAnswers, sentIds, data) => {
  fetchMock.mockImplementation(async () => {
    // Jest records a call before running it, so the count includes the current one. With one lost
    // answer, call 1 fails and call 2 succeeds.
    if (fetchMock.mock.calls.length <= lostAnswers) throw new TypeError('Failed to fetch');
    return new Response('"done"');
  });
  const result = await apiClient.post('binders', {}, options).catch(() => undefined);
  expect(result?.data).toBe(data);
  const ids = fetchMock.mock.calls.map(([, init]) => new Headers(init?.headers).get('Idempotency-Key'));
  expect(ids).toEqual(sentIds);
  // Clearing in the hook would keep this lasting implementation, and later tests would get its
  // answers.
  fetchMock.mockReset();
});

test('a change is not sent again in the name of somebody who has signed in since', async () => {
  const getUserId = jest.spyOn(authStore, 'getSignedInUserId').mockReturnValue('u1');
  // The user changes while the request is under way. The change has an id and a lost answer, so
  // only the different user prevents a second attempt.
  fetchMock.mockImplementationOnce(async () => {
    getUserId.mockReturnValue('u2');
    throw new TypeError('Failed to fetch');
  });
  await getFailure(apiClient.post('binders', {}, { changeId: 'c1' }));
  expect(fetchMock).toHaveBeenCalledTimes(1);
  getUserId.mockRestore();
});

test('a path that leaves the API is never sent', async () => {
  // This 404 is made by the client itself. Its status also keeps `sendChange` from trying again.
  expect(await getFailure(apiClient.delete('../auth/delete-user'))).toMatchObject({ name: 'ApiError', status: 404 });
  expect(fetchMock).not.toHaveBeenCalled();
});
