/*
 * Checks how two answer headers are read: a retry time becomes milliseconds since the epoch, and a
 * request id is trimmed or refused.
 */
import { normalizeApiRequestId, parseRetryAfter } from './headers';

const NOW = Date.UTC(2026, 9, 21, 7, 0, 0);

// Seconds count from `NOW`, 07:00 GMT; a past date gives `NOW` itself.
test.each<[string | null, number | undefined]>([
  ['120', NOW + 120_000],
  [' 5 ', NOW + 5000],
  ['0', NOW],
  ['Wed, 21 Oct 2026 07:28:00 GMT', NOW + 28 * 60_000],
  ['Wed, 21 Oct 2020 07:28:00 GMT', NOW],
  ['Wed, 21 Oct 2026 07:28:00', undefined],
  ['soon', undefined],
  ['soon GMT', undefined],
  ['-5', undefined],
  ['9'.repeat(20), undefined],
  ['', undefined],
  [null, undefined],
])('Retry-After: %s', (header, expected) => {
  expect(parseRetryAfter(header, NOW)).toBe(expected);
});

// 128 characters still pass, 129 don't.
test.each<[string | undefined, string | null]>([
  [' req-1:a.b_c ', 'req-1:a.b_c'],
  ['a'.repeat(128), 'a'.repeat(128)],
  ['a'.repeat(129), null],
  ['-a', null],
  ['a b', null],
  [undefined, null],
])('request id %p', (value, expected) => {
  expect(normalizeApiRequestId(value)).toBe(expected);
});
