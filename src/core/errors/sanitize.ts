const MAX_TEXT_LENGTH = 300;

/** In this order: an address may hold what a later rule looks for. */
const REPLACEMENTS: [pattern: RegExp, replacement: string][] = [
  [/https?:\/\/[^\s)]+/gi, '[URL]'],
  [/(?:file|content):\/\/[^\s)]+/gi, '[PATH]'],
  [/\/(?:Users|home|private|var)\/[^\s)]+/gi, '[PATH]'],
  [/\bBearer\s+[^\s,;]+/gi, 'Bearer [REDACTED]'],
  [/\b[a-z0-9._%+-]+@[a-z0-9.-]+\.[a-z]{2,}/gi, '[EMAIL]'],
  [/\b(authorization|cookie|password|passphrase|secret|token)\s*[:=]\s*[^\s,;]+/gi, '$1=[REDACTED]'],
];

const FIELD_KEY = /^[a-z][\w.-]{0,63}$/i;
const PERSONAL_KEY = /authorization|cookie|credential|email|header|password|passphrase|secret|token|user.?id/i;
const CORRELATION_KEY = /^(?:api[_.-])?(?:request|operation|client[_.-]?submission)[_.-]?id$/i;

type FieldValue = string | number | boolean | null;

/** Takes addresses, paths, tokens, e-mail addresses and secrets out of a text that is to leave the device. */
export const sanitizeText = (text: string): string =>
  REPLACEMENTS.reduce((result, [pattern, replacement]) => result.replace(pattern, replacement), text).slice(
    0,
    MAX_TEXT_LENGTH,
  );

/** Whether a key names the id of a request or an operation, by which reports are matched with the service's logs. */
export const isCorrelationKey = (key: string): boolean => CORRELATION_KEY.test(key);

const isAcceptedKey = (key: string) => FIELD_KEY.test(key) && (!PERSONAL_KEY.test(key) || isCorrelationKey(key));

function sanitizeValue(value: unknown): FieldValue | undefined {
  if (typeof value === 'string') return sanitizeText(value);
  if (value === null || typeof value === 'boolean' || Number.isFinite(value)) return value as FieldValue;
  return undefined;
}

/** Keeps the plain values whose keys suggest nothing personal or secret. */
export function sanitizeRecord(record: Record<string, unknown> = {}): Record<string, FieldValue> {
  const sanitized: Record<string, FieldValue> = {};
  for (const [key, value] of Object.entries(record)) {
    const kept = isAcceptedKey(key) ? sanitizeValue(value) : undefined;
    if (kept !== undefined) sanitized[key] = kept;
  }
  return sanitized;
}
