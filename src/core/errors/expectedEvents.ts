/*
 * Sorts events of the crash reporter into those that phones cause in daily use, with a reason, and
 * those worth reporting, with undefined. Crashes are ruled out first, then four checks run in turn
 * and the first that holds names the reason. Where an event carries exceptions, they must all fit
 * the reason, so that a real fault among them isn't lost.
 */
import type { ErrorEvent } from '@/platform/crash-reporter';
import { namesExpectedConnectivityFailure } from './connectivity';

type ExpectedMobileEventReason = 'rate_limit' | 'connectivity' | 'secure_store_unavailable' | 'runtime_condition';

type Event = Pick<ErrorEvent, 'level' | 'message' | 'exception' | 'extra' | 'tags'>;

/**
 * Must be in lower case, since the text is lowered before the comparison.
 */
const RUNTIME_CONDITION_PHRASES = [
  'notifications are not allowed for this application',
  'no space left on device',
  'failed to write manifest file',
  'current user is anonymous',
];

const namesRuntimeCondition = (text: string) =>
  RUNTIME_CONDITION_PHRASES.some((phrase) => text.toLowerCase().includes(phrase));

/** Tells why an event is nothing to report: phones lose their connection and run out of space. Crashes never are. */
export function classifyExpectedMobileEvent(event: Event): ExpectedMobileEventReason | undefined {
  const exceptions = event.exception?.values ?? [];
  // Comes before the other checks, because a crash may carry the same words as a harmless failure.
  if (event.level === 'fatal' || exceptions.some(({ mechanism }) => mechanism?.handled === false)) return undefined;
  if (isRateLimit(event, exceptions)) return 'rate_limit';
  if (isConnectivity(event, exceptions)) return 'connectivity';
  if (isLockedSecureStore(exceptions)) return 'secure_store_unavailable';
  if (isRuntimeCondition(event, exceptions)) return 'runtime_condition';
  return undefined;
}

type Exceptions = NonNullable<NonNullable<Event['exception']>['values']>;

/**
 * The length check matters: `every` is true for an empty list, and an event without exceptions
 * would pass. A missing type or value is tested as an empty text.
 */
const allOf = (exceptions: Exceptions, test: (type: string, value: string) => boolean) =>
  exceptions.length > 0 && exceptions.every(({ type = '', value = '' }) => test(type, value));

function isRateLimit(event: Event, exceptions: Exceptions) {
  if (exceptions.length === 0) {
    // The extra values come first; the tag counts only if they have no status. Both the number and
    // the text 429 are accepted.
    const status = event.extra?.status ?? event.tags?.status;
    return status === 429 || status === '429';
  }
  return allOf(exceptions, (type, value) => type === 'ApiError' && /too many requests|throttlerexception/i.test(value));
}

function isConnectivity(event: Event, exceptions: Exceptions) {
  // The event's own message must fit too, not only its exceptions. Empty texts are left out, and
  // an event with no text at all doesn't count.
  const messages = [event.message, ...exceptions.map(({ value }) => value)].filter((text) => !!text);
  return messages.length > 0 && messages.every((text) => namesExpectedConnectivityFailure(text ?? ''));
}

const isLockedSecureStore = (exceptions: Exceptions) =>
  allOf(
    exceptions,
    (type, value) => type.toLowerCase() === 'keychainexception' && /user interaction is not allowed/i.test(value),
  );

function isRuntimeCondition(event: Event, exceptions: Exceptions) {
  // The line break keeps a phrase from matching across the end of the type and the start of the
  // value.
  if (exceptions.length > 0) return allOf(exceptions, (type, value) => namesRuntimeCondition(`${type}\n${value}`));
  // Without exceptions one fitting message is enough, unlike in the check for a lost connection.
  const messages = [event.message, event.extra?.message, event.extra?.errorMessage];
  return namesRuntimeCondition(messages.filter((text) => typeof text === 'string').join('\n'));
}
