/** What was known of a failed request and its answer, for reports. */
export type ApiErrorDiagnostics = {
  method: string;
  responseContentEncoding: string | null;
  responseContentLength: number | null;
  responseContentType: string | null;
  /** The request's path without identifiers. */
  routeTemplate: string;
  requestId: string | null;
  durationMs: number;
  /** "http": a failure status; "response_parse": a success that isn't JSON; "refused": never sent. */
  errorClass: 'http' | 'response_parse' | 'refused';
  responseBodyLength?: number;
};

/** The failure of a REST call that was answered. A lost connection fails with the platform's own error instead. */
export class ApiError extends Error {
  // Some callers recognise the error by its name.
  override readonly name = 'ApiError';
  /** From when on the service accepts a retry, in milliseconds since the epoch. */
  retryAt?: number;

  constructor(
    message: string,
    readonly status: number,
    /** The answer's body: its JSON value when it is JSON, else its text; null when empty. */
    readonly data: unknown,
    readonly diagnostics: ApiErrorDiagnostics,
  ) {
    super(message);
  }
}

/** Whether the service has answered with one of these statuses. */
export const hasStatus = (error: unknown, ...statuses: number[]): boolean =>
  error instanceof ApiError && statuses.includes(error.status);

/** What the body of a failure says. */
export function readServiceMessage(data: unknown): string | undefined {
  if (typeof data !== 'object' || data === null || Array.isArray(data)) return undefined;
  const { message, error } = data as { message?: unknown; error?: unknown };
  return [message, error].find((text): text is string => typeof text === 'string' && text !== '');
}

/** The service's own words for a failure, if it gave any. Those of the connection are no text for a collector. */
export const getServiceMessage = (error: unknown): string | undefined =>
  error instanceof ApiError ? readServiceMessage(error.data) : undefined;

/** The error of a request that would not reach what it names. It is never sent, and ends like a missing page. */
export const createRefusedRequestError = (method = 'GET'): ApiError =>
  new ApiError('Not found', 404, null, {
    method,
    responseContentEncoding: null,
    responseContentLength: null,
    responseContentType: null,
    routeTemplate: '/:unknown',
    requestId: null,
    durationMs: 0,
    errorClass: 'refused',
  });
