/*
 * Checks which reason, if any, the classifier gives for events built by hand. Many rows come in
 * pairs that differ in one detail, such as the error's type or a second exception, to show where a
 * reason stops applying.
 */
import { classifyExpectedMobileEvent } from './expectedEvents';

type Event = Parameters<typeof classifyExpectedMobileEvent>[0];

const thrown = (...exceptions: [type: string, value: string][]): Event => ({
  exception: { values: exceptions.map(([type, value]) => ({ type, value })) },
});
/**
 * The value alone would pass as a lost connection; the unhandled mechanism is what makes it a
 * crash.
 */
const crash: Event = {
  exception: {
    values: [{ type: 'TypeError', value: 'Network request failed', mechanism: { type: 'x', handled: false } }],
  },
};

// The 404 in the extra values wins over the 429 in the tags, so that row gets no reason. One
// ordinary fault beside a lost connection is enough to keep the event reportable.
test.each<[string, Event, ReturnType<typeof classifyExpectedMobileEvent>]>([
  ['a crash, whatever it says', crash, undefined],
  ['a fatal event', { ...thrown(['TypeError', 'Failed to fetch']), level: 'fatal' }, undefined],
  ['a throttled request', thrown(['ApiError', 'ThrottlerException: Too Many Requests']), 'rate_limit'],
  ['the same words of another error', thrown(['Error', 'ThrottlerException: Too Many Requests']), undefined],
  ['a message with the status as a tag', { message: 'slow down', tags: { status: '429' } }, 'rate_limit'],
  ['another status', { message: 'gone', extra: { status: 404 }, tags: { status: '429' } }, undefined],
  ['a lost socket', thrown(['E', 'java.net.SocketException: Software caused connection abort']), 'connectivity'],
  ['a lost connection and a fault', thrown(['E', 'Network request failed'], ['E', 'Validation failed']), undefined],
  ['a locked phone', thrown(['KeyChainException', 'User interaction is not allowed.']), 'secure_store_unavailable'],
  ['a full disk', thrown(['E', 'No space left on device']), 'runtime_condition'],
  ['a full disk in a message', { extra: { errorMessage: 'No space left on device' } }, 'runtime_condition'],
  ['anything else', thrown(['Error', 'Cannot read properties of undefined']), undefined],
  ['an empty event', {}, undefined],
])('%s', (_name, event, reason) => {
  expect(classifyExpectedMobileEvent(event)).toBe(reason);
});
