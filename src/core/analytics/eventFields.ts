/** What the analytics service accepts: names in snake case and flat, short values. */

export type EventParams = Record<string, string | number>;

const MAX_NAME_LENGTH = 40;
const MAX_TEXT_LENGTH = 100;

function toSnakeCase(text: string, prefix: string): string {
  const name = text
    .trim()
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '_')
    .replace(/^_|_$/g, '');
  if (!name) return `${prefix}_unknown`;
  return (/^[a-z]/.test(name) ? name : `${prefix}_${name}`).slice(0, MAX_NAME_LENGTH);
}

export function sanitizeEventName(name: string): string {
  return toSnakeCase(name, 'event');
}

/** Unlike event names, keys are split at capitals: "previousDepth" becomes "previous_depth". */
export function sanitizeParamKey(key: string): string {
  return toSnakeCase(key.trim().replace(/([a-z0-9])([A-Z])/g, '$1_$2'), 'param');
}

/** A text as it may be sent; undefined when nothing is left of it. */
export function toShortText(text: string | undefined): string | undefined {
  return text?.trim().slice(0, MAX_TEXT_LENGTH) || undefined;
}

/** The value as it may be sent, or undefined when there is nothing to send. */
export function sanitizeParamValue(value: unknown): string | number | undefined {
  if (typeof value === 'string') return toShortText(value);
  if (typeof value === 'number') return Number.isFinite(value) ? value : undefined;
  if (typeof value === 'boolean') return String(value);
  if (!Array.isArray(value)) return undefined;
  return toShortText(
    value
      .map(sanitizeParamValue)
      .filter((element) => element !== undefined)
      .join(','),
  );
}

export function sanitizeParams(params: Readonly<Record<string, unknown>>): EventParams {
  const sanitized: EventParams = {};
  for (const [key, value] of Object.entries(params)) {
    const kept = sanitizeParamValue(value);
    if (kept !== undefined) sanitized[sanitizeParamKey(key)] = kept;
  }
  return sanitized;
}

/** The parameters that an event carries as JSON; anything else than a record counts as none. */
export function parseProperties(json: string | undefined): Record<string, unknown> {
  try {
    const parsed: unknown = JSON.parse(json || '{}');
    return typeof parsed === 'object' && !Array.isArray(parsed) ? { ...parsed } : {};
  } catch {
    return {};
  }
}
