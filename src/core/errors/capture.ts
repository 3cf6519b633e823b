// Sets the reporter up, without which nothing would be sent.
import './startup';
import { normalizeApiRequestId } from '@/core/api/headers';
import { crashReporter } from '@/platform/crash-reporter';
import { wasRecentlyReported } from './recentFingerprints';
import { isCorrelationKey, sanitizeRecord, sanitizeText } from './sanitize';

type CaptureOptions = {
  /** The dotted name of the failed step, such as "storage.write" or "login.handleLogin". */
  operation: string;
  tags?: Record<string, unknown>;
  extra?: Record<string, unknown>;
};

/**
 * Reports a failure that nobody sees: cleaned of personal data and secrets, and the same failure once a minute at most.
 * Never fails and never waits.
 */
export function captureMobileException(error: unknown, { operation, tags, extra }: CaptureOptions): void {
  const report = toReport(error);
  const safeTags = sanitizeRecord(tags);
  const safeExtra = sanitizeRecord(extra);
  const correlationId = findCorrelationId({ ...extra, ...tags });
  const group = safeExtra.route_template ?? safeExtra.phase ?? safeTags.status ?? operation;
  const fingerprint = correlationId ? `correlation:${correlationId}` : `${group}:${report.name}:${report.message}`;
  if (wasRecentlyReported(fingerprint)) return;

  const textTags = Object.entries(safeTags).filter((entry): entry is [string, string] => typeof entry[1] === 'string');
  crashReporter.captureException(report, {
    tags: { area: 'mobile', operation: sanitizeText(operation), ...Object.fromEntries(textTags) },
    extra: safeExtra,
  });
}

/** Notes what the app did, for the reports that may follow. The name is a fixed dotted text, such as "api.request_failed". */
export function addMobileBreadcrumb(name: string, data?: Record<string, unknown>): void {
  crashReporter.addBreadcrumb({
    category: `mobile.${sanitizeText(name)}`,
    data: sanitizeRecord(data),
    level: 'info',
    message: name,
    type: 'default',
  });
}

function toError(error: unknown): Error {
  if (error instanceof Error) return error;
  return new Error(typeof error === 'string' ? error : 'Unknown mobile error');
}

/** A copy to send: the caller's error stays as it is. */
function toReport(error: unknown): Error {
  const { name, message, stack } = toError(error);
  const report = new Error(sanitizeText(message));
  report.name = name;
  if (stack) report.stack = sanitizeText(stack);
  return report;
}

function findCorrelationId(fields: Record<string, unknown>): string | undefined {
  const candidates = [
    fields.request_id,
    ...Object.entries(fields).flatMap(([key, value]) => (isCorrelationKey(key) ? [value] : [])),
  ];
  const ids = candidates.filter((value) => typeof value === 'string').map(sanitizeText);
  return ids.find((id) => normalizeApiRequestId(id) === id);
}
