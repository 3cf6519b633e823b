/*
 * Runs one table of failures through both connectivity tests, the wide one and the narrow one. The
 * narrow phrases are part of the wide list, so no row can be expected without being likely.
 */
import { isExpectedMobileConnectivityError, isLikelyNetworkError } from './connectivity';

// "Request timeout" parts the two: the bare word "timeout" is only in the wide list. An error with
// an empty message still counts through its cause, and so does status 0 without any text.
test.each<[string, unknown, { likely: boolean; expected: boolean }]>([
  ['Chromium', new TypeError('Failed to fetch'), { likely: true, expected: true }],
  ['React Native', new TypeError('Network request failed'), { likely: true, expected: true }],
  ['a text', 'java.net.UnknownHostException', { likely: true, expected: true }],
  ['only the cause', new Error('', { cause: new Error('Network request failed') }), { likely: true, expected: true }],
  ['status 0', { status: 0 }, { likely: true, expected: true }],
  ['a slow answer', new Error('Request timeout'), { likely: true, expected: false }],
  ['a fault of the service', { status: 500, message: 'Internal Server Error' }, { likely: false, expected: false }],
  ['a rate limit', { status: 429, message: 'Too Many Requests' }, { likely: false, expected: false }],
  ['an empty record', {}, { likely: false, expected: false }],
  ['nothing', null, { likely: false, expected: false }],
  ['a number', 0, { likely: false, expected: false }],
])('%s', (_name, error, { likely, expected }) => {
  expect(isLikelyNetworkError(error)).toBe(likely);
  expect(isExpectedMobileConnectivityError(error)).toBe(expected);
});
