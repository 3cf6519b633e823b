const REQUEST_ID = /^[a-z\d][\w.:-]{0,127}$/i;
/** The last moment that a `Date` can name. */
const MAX_TIME = 8.64e15;

/** The id under which the service logged a request, trimmed; null when the value can't be one. */
export function normalizeApiRequestId(value: string | null | undefined): string | null {
  const id = value?.trim() ?? '';
  return REQUEST_ID.test(id) ? id : null;
}

/**
 * Reads a "Retry-After" header, given in seconds or as an HTTP date. Gives the time in milliseconds from which a retry is
 * welcome, never before `now`, or nothing when the header is missing or unusable.
 */
export function parseRetryAfter(value: string | null | undefined, now: number): number | undefined {
  const text = value?.trim() ?? '';
  if (/^\d+$/.test(text)) return toRetryTime(now + Number(text) * 1000, now);
  return text.endsWith('GMT') ? toRetryTime(Date.parse(text), now) : undefined;
}

const toRetryTime = (time: number, now: number) =>
  Number.isInteger(time) && time <= MAX_TIME ? Math.max(now, time) : undefined;
