/*
 * Pins the retry time that a refusal leads to, and the hook's turn from true to false at exactly
 * that time.
 */
import { act, renderHook } from '@testing-library/react-native';
import { resolveCollectionRetryAt, useCollectionRateLimitCooldown } from './rateLimit';

const DAY = 86_400_000;

afterEach(() => jest.useRealTimers());

// Infinity is no safe integer, so it counts as no time named: 1000 + 60,000 = 61,000.
it.each([
  [{ status: 429, retryAt: 121_000 }, 121_000],
  [{ status: 429 }, 61_000],
  [{ status: 429, retryAt: Number.POSITIVE_INFINITY }, 61_000],
  [{ status: 503, retryAt: 121_000 }, undefined],
  [null, undefined],
])('after %j at 1000, the next request may go at %s', (error, retryAt) => {
  expect(resolveCollectionRetryAt(error, 1000)).toBe(retryAt);
});

it('waits out a time that is too far ahead for one timer', async () => {
  jest.useFakeTimers();
  // 30 days are 2,592,000,000 ms, beyond the 2,147,483,647 of a single setTimeout.
  const error = { status: 429, retryAt: Date.now() + 30 * DAY };
  const { result } = await renderHook(() => useCollectionRateLimitCooldown(error, 0));

  await act(() => jest.advanceTimersByTime(30 * DAY - 1));
  expect(result.current).toBe(true);
  await act(() => jest.advanceTimersByTime(1));
  expect(result.current).toBe(false);
});
