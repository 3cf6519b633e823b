/*
 * Turns failed API calls into entries for the app's error capture, told apart by their
 * `error_class`: a failure status, a network failure and a body that could not be parsed. The two
 * that start from an `ApiError` copy the facts kept in its `diagnostics`. The network failure has
 * no such error and works its facts out from the sent request.
 */
import { addMobileBreadcrumb, captureMobileException } from '@/core/errors/capture';
import type { ApiError } from './ApiError';
import { getDuration, type SentRequest } from './diagnostics';
import { buildRouteTemplate } from './routeTemplate';

/** A refused request is the app's daily business and leaves a breadcrumb; a fault of the service is reported. */
export function reportFailureStatus(error: ApiError): void {
  const { status, diagnostics } = error;
  const { method, requestId, routeTemplate, durationMs } = diagnostics;
  addMobileBreadcrumb('api.response_failed', {
    error_class: 'http',
    method,
    request_id: requestId,
    route_template: routeTemplate,
    status,
  });
  // A 404 ends here with its breadcrumb alone, while a 503 goes on and is reported too.
  if (status < 500) return;
  captureMobileException(error, {
    operation: 'api.response',
    tags: { error_class: 'http', method, status: String(status) },
    extra: { duration_ms: durationMs, request_id: requestId, route_template: routeTemplate },
  });
}

/**
 * Without an answer there is neither a status nor a request id to pass on. `buildRouteTemplate`
 * shortens the URL, which keeps ids and query values out of both entries.
 */
export function reportApiNetworkFailure(error: unknown, request: SentRequest): void {
  const { method } = request;
  const details = { duration_ms: getDuration(request), route_template: buildRouteTemplate(request.url) };
  addMobileBreadcrumb('api.request_failed', { ...details, error_class: 'network', method });
  captureMobileException(error, { operation: 'api.request', tags: { error_class: 'network', method }, extra: details });
}

/**
 * Has no threshold for the status, so a 200 with a broken body is reported as well. The extras
 * describe the body by length, type and encoding, not by its text.
 */
export function reportUnreadableBody(error: ApiError): void {
  const { status, diagnostics } = error;
  captureMobileException(error, {
    operation: 'api.response.parse',
    tags: { error_class: 'response_parse', method: diagnostics.method },
    extra: {
      duration_ms: diagnostics.durationMs,
      request_id: diagnostics.requestId,
      response_content_encoding: diagnostics.responseContentEncoding,
      response_content_length: diagnostics.responseContentLength,
      route_template: diagnostics.routeTemplate,
      response_body_length: diagnostics.responseBodyLength,
      response_content_type: diagnostics.responseContentType,
      status,
    },
  });
}
