/*
 * Tests when useDailyChallengeStatus reads again around a reset, with a mocked API and fake
 * timers. watchStatus mounts the hook one minute before the reset and lets the first read end, so
 * each test begins with one call made. The tests then move the time and count the calls.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import type { DailyChallengeStatus } from '@/domain/records/games';
import { dailyChallengeApi } from './api';
import { useDailyChallengeStatus } from './queries';

jest.mock('./api');

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const RESET = Date.UTC(2030, 0, 1);

const { getStatus } = jest.mocked(dailyChallengeApi);
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

/** The service still names the old reset, as it does when the device's clock runs ahead. */
async function watchStatus() {
  jest.useFakeTimers({ now: RESET - MINUTE });
  getStatus.mockReset().mockResolvedValue({ nextResetAt: new Date(RESET).toISOString() } as DailyChallengeStatus);
  // With retries on, a failed read would add calls of its own and upset the counts.
  const client = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  const view = await renderHook(() => useDailyChallengeStatus(), { wrapper });
  await wait(0);
  return view;
}

test.each(['is answered', 'fails'])('after a read at the reset that %s, one follows each minute', async (outcome) => {
  await watchStatus();
  if (outcome === 'fails') getStatus.mockRejectedValue(new Error('Lost'));
  // The next read is due 1000 ms after the reset, 61,000 ms from the start. At 60,999 it must not
  // have happened.
  await wait(MINUTE + 999);
  expect(getStatus).toHaveBeenCalledTimes(1);
  await wait(1);
  expect(getStatus).toHaveBeenCalledTimes(2);
  await wait(MINUTE - 1);
  expect(getStatus).toHaveBeenCalledTimes(2);

  // The third read brings a reset one day later, so the remaining minutes add no fourth.
  getStatus.mockResolvedValue({ nextResetAt: new Date(RESET + DAY).toISOString() } as DailyChallengeStatus);
  await wait(10 * MINUTE);
  expect(getStatus).toHaveBeenCalledTimes(3);
});

test('a reset that the device slept through is made up for, even when the screen is drawn first', async () => {
  const { rerender } = await watchStatus();
  // This moves the clock but runs no timers, as sleep does. The redraw then finds the read overdue
  // and sets it one second ahead.
  jest.setSystemTime(RESET + 60 * MINUTE);
  await rerender(undefined);
  await wait(1000);
  expect(getStatus).toHaveBeenCalledTimes(2);
});
