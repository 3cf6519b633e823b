import { authClient, rereadSession } from '@/core/session/authClient';
import { getSignedInUserId } from '@/core/session/authStore';
import { randomUuid } from '@/platform/random';
import { requestCredentials } from '@/platform/request-credentials';
import { ApiError, readServiceMessage } from './ApiError';
import { isAbortError, throwIfCancelled } from './cancellation';
import { getApiErrorDiagnostics, type SentRequest } from './diagnostics';
import { parseRetryAfter } from './headers';
import { reportApiNetworkFailure, reportFailureStatus, reportUnreadableBody } from './reports';
import { type ApiParams, buildUrl } from './requestUrl';
import { normalizeTransportError } from './transportError';
import { withAbortTimeout } from './withAbortTimeout';

/**
 * A connection can die without a word. This long it may be silent, before an answer begins and before that has arrived.
 * Changes get longer: one that was made after all would pass for a failure.
 */
const TIME_LIMITS_MS = { reading: 45_000, changing: 120_000 };

const createSilenceError = () => Object.assign(new TypeError('Network request failed'), { status: 0 });

type ApiResult<Data = unknown> = { data: Data; status: number };

type ApiRequestOptions = {
  method?: string;
  /** Query parameters; absent, null and empty ones are left out, lists are repeated. */
  params?: ApiParams;
  /** A form goes as it is, anything else as JSON. */
  body?: unknown;
  headers?: Record<string, string>;
  /** The service makes a change once, however often it arrives under the same id. */
  changeId?: string;
  /** True for a GET. A POST that only reads, since its question is too long for an address, says so itself. */
  isReading?: boolean;
  signal?: AbortSignal;
};

type CallOptions = Pick<ApiRequestOptions, 'params' | 'changeId' | 'isReading' | 'signal'>;

/** The session's cookie as a header, where the app has to send it. Never fails. */
export async function buildHeaders(): Promise<Record<string, string>> {
  try {
    const cookie = await authClient.getCookie();
    return cookie ? { Cookie: cookie } : {};
  } catch {
    return {};
  }
}

/**
 * Sends one request to the REST service; it never repeats it. Fails with an `ApiError` when the service answered with a
 * failure, with the error of a lost connection when there was no answer in time, and with the signal's reason when it was
 * cancelled. Inserted values of the path go through `pathSegment`.
 */
export async function apiFetch<Data = unknown>(
  path: string,
  options: ApiRequestOptions = {},
): Promise<ApiResult<Data>> {
  const { method = 'GET', isReading = method === 'GET', signal: outerSignal } = options;
  const result = await withAbortTimeout(
    isReading ? TIME_LIMITS_MS.reading : TIME_LIMITS_MS.changing,
    (signal, beginAnew) => send(path, { ...options, signal }, beginAnew),
    outerSignal,
    createSilenceError,
  );
  return result as ApiResult<Data>;
}

async function send(
  path: string,
  { method = 'GET', params, body, headers, changeId, signal }: ApiRequestOptions,
  onAnswer: () => void,
): Promise<ApiResult> {
  const request: SentRequest = { url: buildUrl(path, params, method), method, startedAt: Date.now() };
  const isForm = body instanceof FormData;
  const init: RequestInit = {
    method,
    // The platform sets a form's type itself, since only it knows the boundary.
    headers: {
      ...(isForm ? {} : { 'Content-Type': 'application/json' }),
      ...(changeId && { 'Idempotency-Key': changeId }),
      ...headers,
      ...(await buildHeaders()),
    },
    body: isForm || body === undefined ? body : JSON.stringify(body),
    signal,
    credentials: requestCredentials,
  };
  throwIfCancelled(signal);

  const response = await fetchApiResponse(request, init, signal);
  throwIfCancelled(signal);
  onAnswer();
  if (!response.ok) throw await readFailure(request, response, signal);
  return readSuccess(request, response, signal);
}

async function fetchApiResponse(request: SentRequest, init: RequestInit, signal?: AbortSignal): Promise<Response> {
  try {
    return await fetch(request.url.href, init);
  } catch (error) {
    throwIfCancelled(signal);
    if (isAbortError(error)) throw error;
    const failure = normalizeTransportError(error);
    reportApiNetworkFailure(failure, request);
    throw failure;
  }
}

async function readFailure(request: SentRequest, response: Response, signal?: AbortSignal): Promise<ApiError> {
  const retryAt = parseRetryAfter(response.headers.get('Retry-After'), Date.now());
  const data = parseResponseText(await response.text().catch(() => ''));
  throwIfCancelled(signal);
  if (response.status === 401) void rereadSession();
  const message = readServiceMessage(data) ?? (response.statusText || 'Request failed');
  const error = new ApiError(message, response.status, data, getApiErrorDiagnostics(request, response, 'http'));
  error.retryAt = retryAt;
  reportFailureStatus(error);
  return error;
}

function parseResponseText(text: string): unknown {
  if (text === '') return null;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

async function readSuccess(request: SentRequest, response: Response, signal?: AbortSignal): Promise<ApiResult> {
  const { status } = response;
  const text = await response.text().catch((error: unknown) => {
    throwIfCancelled(signal);
    throw error;
  });
  throwIfCancelled(signal);
  const mayBeEmpty = status === 204 || status === 205 || request.method !== 'GET';
  if (text === '' && mayBeEmpty) return { data: null, status };
  try {
    return { data: JSON.parse(text), status };
  } catch {
    const diagnostics = getApiErrorDiagnostics(request, response, 'response_parse');
    const details = { ...diagnostics, responseBodyLength: text.length };
    const error = new ApiError('Invalid JSON response', status, null, details);
    reportUnreadableBody(error);
    throw error;
  }
}

/** Under its id a change counts once. So it is sent again before it is called a failure: perhaps only the answer was lost. */
async function sendChange<Data>(path: string, options: ApiRequestOptions): Promise<ApiResult<Data>> {
  const userId = getSignedInUserId();
  try {
    return await apiFetch<Data>(path, options);
  } catch (error) {
    const isFinal = (error instanceof Error && 'status' in error) || options.signal?.aborted;
    // It would go out with the session of whoever has signed in since.
    if (isFinal || !options.changeId || getSignedInUserId() !== userId) throw error;
    return apiFetch<Data>(path, options);
  }
}

/** `apiFetch` by method. Each change has an id of its own; a POST that would do harm twice gets one from its caller. */
export const apiClient = {
  get: <Data = unknown>(path: string, options?: CallOptions) => apiFetch<Data>(path, { ...options, method: 'GET' }),
  post: <Data = unknown>(path: string, body?: unknown, options?: CallOptions) =>
    sendChange<Data>(path, { ...options, method: 'POST', body }),
  patch: <Data = unknown>(path: string, body?: unknown, options?: CallOptions) =>
    sendChange<Data>(path, { changeId: randomUuid(), ...options, method: 'PATCH', body }),
  put: <Data = unknown>(path: string, body?: unknown, options?: CallOptions) =>
    sendChange<Data>(path, { changeId: randomUuid(), ...options, method: 'PUT', body }),
  delete: <Data = unknown>(path: string, options?: CallOptions) =>
    sendChange<Data>(path, { changeId: randomUuid(), ...options, method: 'DELETE' }),
};
