import type { ApiErrorDiagnostics } from './ApiError';
import { normalizeApiRequestId } from './headers';
import { buildRouteTemplate } from './routeTemplate';

const CONTENT_ENCODINGS = /^(?:identity|gzip|deflate|br)(?:,\s*(?:identity|gzip|deflate|br))*$/;

/** A request under way, as its failure will be reported. */
export type SentRequest = { url: URL; method: string; startedAt: number };

export const getDuration = ({ startedAt }: SentRequest): number => Math.max(0, Date.now() - startedAt);

/** Keeps what tells the cause of a failure, and only in forms that can't carry anything else. */
export function getApiErrorDiagnostics(
  request: SentRequest,
  { headers }: Response,
  errorClass: ApiErrorDiagnostics['errorClass'],
): ApiErrorDiagnostics {
  const encoding = headers.get('content-encoding')?.trim().toLowerCase() ?? '';
  const length = headers.get('content-length')?.trim() ?? '';
  return {
    method: request.method,
    responseContentEncoding: CONTENT_ENCODINGS.test(encoding) ? encoding : null,
    responseContentLength: /^\d{1,15}$/.test(length) ? Number(length) : null,
    responseContentType: headers.get('content-type')?.split(';')[0]?.trim().toLowerCase() || null,
    routeTemplate: buildRouteTemplate(request.url),
    requestId: normalizeApiRequestId(headers.get('x-request-id')),
    durationMs: getDuration(request),
    errorClass,
  };
}
