/*
 * Checks how `repeatUnanswered` repeats, gives up and stops, with fake timers and a request that
 * stays open until its signal aborts.
 */
import { useAuthStore } from '@/core/session/authStore';
import type { SessionUser } from '@/core/session/types';
import { repeatUnanswered } from './repeatUnanswered';

/**
 * The async form also lets promise callbacks run, which is needed because each repeat starts from
 * a caught rejection.
 */
const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);

const hang = (signal: AbortSignal) =>
  new Promise<string>((_, reject) => signal.addEventListener('abort', () => reject(new Error('Cut off'))));

beforeEach(() => jest.useFakeTimers());

test('what is not answered is sent again, ever more patiently, and fails in the end', async () => {
  const send = jest.fn(hang);
  const outcome = repeatUnanswered(send).catch(() => 'failed');
  // Each pair is the time to advance and the sends expected by then. The last two waits, 16 and 32
  // seconds, make 48,000 ms, so at 47,999 the fourth send is still open.
  for (const [ms, count] of [
    [3999, 1],
    [1, 2],
    [7999, 2],
    [1, 3],
    [47_999, 4],
  ] as const) {
    await wait(ms);
    expect(send).toHaveBeenCalledTimes(count);
  }
  await wait(1);
  expect(await outcome).toBe('failed');
  expect(send).toHaveBeenCalledTimes(4);
});

test('nothing is sent again in the name of another account', async () => {
  const send = jest.fn(hang);
  const outcome = repeatUnanswered(send).catch(() => 'failed');
  // Changes the account during the first wait, before the repeat compares user ids.
  useAuthStore.setState({ user: { id: 'next' } as SessionUser });
  await wait(4000);
  expect(await outcome).toBe('failed');
  expect(send).toHaveBeenCalledTimes(1);
});

test('a refusal is final, and so is leaving', async () => {
  const refuse = jest.fn(() => Promise.reject(new Error('Refused')));
  await expect(repeatUnanswered(refuse)).rejects.toThrow('Refused');
  expect(refuse).toHaveBeenCalledTimes(1);

  const left = new AbortController();
  const send = jest.fn(hang);
  const outcome = repeatUnanswered(send, left.signal).catch(() => 'left');
  left.abort();
  expect(await outcome).toBe('left');
  // As long as all four waits together, so any repeat would have shown up.
  await wait(60_000);
  expect(send).toHaveBeenCalledTimes(1);
});
