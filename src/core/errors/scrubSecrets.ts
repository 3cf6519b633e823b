import type { Breadcrumb } from '@/platform/crash-reporter';

const SECRET_KEYS = /cookie|authorization|^query_string$|\.(?:query|fragment)$/i;

/** A path, also that of a full address, with what follows its "?" or "#": a reset link carries its token there. */
const ADDRESS_QUERY = /(\/[^\s/?#"'<>)]*)[?#][^\s"'<>)]+/g;

/** Deeper than any report goes, so that a record which holds itself ends too. */
const MAX_DEPTH = 12;

function scrub(value: unknown, depth: number): unknown {
  if (typeof value === 'string') return value.replace(ADDRESS_QUERY, '$1');
  if (typeof value !== 'object' || value === null) return value;
  if (depth > MAX_DEPTH) return undefined;
  if (Array.isArray(value)) return value.map((item) => scrub(item, depth + 1));
  return Object.fromEntries(
    Object.entries(value)
      .filter(([key]) => !SECRET_KEYS.test(key))
      .map(([key, item]) => [key, scrub(item, depth + 1)]),
  );
}

type ReporterEvent = { sdkProcessingMetadata?: unknown };

/**
 * A copy of an event without cookies, authorization headers and the queries of addresses. The reporter's own working data,
 * which isn't sent, stays as it is.
 */
export function scrubEvent<Event extends ReporterEvent>({ sdkProcessingMetadata, ...event }: Event): Event {
  return { ...(scrub(event, 0) as Event), sdkProcessingMetadata };
}

/** The same for a breadcrumb. Drops what was written to the console: nobody checks there what a line may name. */
export const scrubBreadcrumb = (breadcrumb: Breadcrumb): Breadcrumb | null =>
  breadcrumb.category === 'console' ? null : (scrub(breadcrumb, 0) as Breadcrumb);
