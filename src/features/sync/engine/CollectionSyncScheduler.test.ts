/*
 * Gives the scheduler jobs of known length, or ones that never end by themselves, and checks when
 * each starts. With the clock set to 0 and `random` fixed at 0.5, the times are exact: the first
 * background job of a lane waits half of 30,000 ms, after which background requests keep 250 ms
 * and downloads 100 ms apart.
 */
import { isExpectedMobileConnectivityError } from '@/core/errors/connectivity';
import { CollectionSyncScheduler, type PriorityContext } from './CollectionSyncScheduler';
import { CollectionSyncCancelledError } from './errors';

let scheduler: CollectionSyncScheduler;
/** Each job's name and the time of its start. */
let starts: string[];

beforeEach(() => {
  jest.useFakeTimers({ now: 0 });
  scheduler = new CollectionSyncScheduler({ random: () => 0.5 });
  starts = [];
});
afterEach(() => jest.useRealTimers());

/**
 * Notes the start only when the scheduler calls it, then holds its place in the lane for
 * `durationMs`.
 */
const job =
  (name: string, durationMs = 10) =>
  () => {
    starts.push(`${name} ${Date.now()}`);
    return new Promise((resolve) => setTimeout(resolve, durationMs));
  };

test('background requests wait their random start and keep their distance; interactive ones only take turns', async () => {
  void scheduler.schedule(job('background'), 'background');
  void scheduler.schedule(job('background'), 'background');
  void scheduler.schedule(job('tap'));
  void scheduler.schedule(job('tap'));
  await jest.runAllTimersAsync();
  expect(starts).toEqual(['tap 0', 'tap 10', 'background 15000', 'background 15250']);
});

test("an interactive request doesn't wait for a background one, but the background waits for it", async () => {
  void scheduler.schedule(job('slow', 1000), 'background');
  void scheduler.schedule(job('waiting'), 'background');
  await jest.advanceTimersByTimeAsync(15_500);
  void scheduler.schedule(job('tap', 1000));
  void scheduler.schedule(job('tap'));
  await jest.runAllTimersAsync();
  // 'waiting' is held until 16,510: 'slow' ends at 16,000, but by then both taps are ahead, the
  // second from 16,500 to 16,510.
  expect(starts).toEqual(['slow 15000', 'tap 15500', 'tap 16500', 'waiting 16510']);
});

test('a background request that has become interactive starts at the next wake', async () => {
  const context: PriorityContext = { priority: 'background' };
  void scheduler.schedule(job('other'), 'background');
  void scheduler.schedule(job('joined'), 'background', context);
  // 'joined' was queued second, yet overtakes; the change of the context alone starts nothing
  // until `wake` looks at the queues again.
  context.priority = 'interactive';
  scheduler.wake();
  await jest.runAllTimersAsync();
  expect(starts).toEqual(['joined 0', 'other 15000']);
});

// 3e9 lies beyond the 2,147,483,647 ms of one setTimeout, so a single timer can't cover that wait.
// A failure without a status, such as null, is first tried again, which takes no time on the clock
// here.
test.each([
  [{ status: 429, retryAt: 120_000 }, 120_000],
  [{ status: 429 }, 60_000],
  [{ status: 429, retryAt: 3e9 }, 3e9],
  [{ status: 500, retryAt: 120_000 }, 0],
  [null, 0],
])('after a failure with %j the next request starts at %i, and downloads go on', async (failure, time) => {
  const failed = scheduler.schedule(() => Promise.reject(failure)).catch((error: unknown) => error);
  void scheduler.schedule(job('tap'));
  void scheduler.scheduleBackgroundTask(job('download'));
  await jest.runAllTimersAsync();
  expect(await failed).toBe(failure);
  expect(starts.sort()).toEqual(['download 15000', `tap ${time}`]);
});

test('downloads run side by side, their starts spaced', async () => {
  for (const name of ['a', 'b', 'c']) void scheduler.scheduleBackgroundTask(job(name, 5000));
  await jest.runAllTimersAsync();
  expect(starts).toEqual(['a 15000', 'b 15100', 'c 15200']);
});

test('a rate-limited download holds downloads only, until the latest time that was named', async () => {
  for (const retryAt of [90_000, 30_000]) {
    // At 500 ms each, both start, at 15,000 and 15,100, before the first is refused; the second
    // refusal names 30,000 and must not shorten the pause until 90,000.
    const download = () => job('limited', 500)().then(() => Promise.reject({ status: 429, retryAt }));
    scheduler.scheduleBackgroundTask(download).catch(() => {});
  }
  await jest.advanceTimersByTimeAsync(20_000);
  void scheduler.scheduleBackgroundTask(job('download'));
  void scheduler.schedule(job('tap'));
  await jest.runAllTimersAsync();
  expect(starts.slice(2)).toEqual(['tap 20000', 'download 90000']);
});

const neverAnswered = (signal: AbortSignal) =>
  new Promise((_, reject) => signal.addEventListener('abort', () => reject(new Error('Broken off'))));

test('a signal withdraws a request that waits, and stops the running one', async () => {
  const controller = new AbortController();
  const schedule = () => scheduler.schedule(neverAnswered, 'interactive', undefined, controller.signal);
  const outcomes = [schedule(), schedule()];
  void scheduler.schedule(job('other'));
  await jest.advanceTimersByTimeAsync(500);
  controller.abort();
  // The running request ends with the AbortError, the waiting one leaves the queue, and the third
  // is refused on arrival, as its signal has fired already.
  expect(await Promise.allSettled([...outcomes, schedule()])).toMatchObject([
    { reason: { name: 'AbortError' } },
    { reason: new CollectionSyncCancelledError() },
    { reason: new CollectionSyncCancelledError() },
  ]);
  await jest.runAllTimersAsync();
  expect(starts).toEqual(['other 500']);
});

test('what is never answered fails after half a minute, as a lost connection does', async () => {
  const failures = [scheduler.schedule(neverAnswered), scheduler.scheduleBackgroundTask(neverAnswered)].map((outcome) =>
    outcome.catch((error: unknown) => isExpectedMobileConnectivityError(error)),
  );
  // Its start at 30,000 shows that a request that ran out of time isn't sent again, unlike one
  // that got lost.
  void scheduler.schedule(job('tap'));
  await jest.runAllTimersAsync();
  expect(await Promise.all(failures)).toEqual([true, true]);
  expect(starts).toEqual(['tap 30000']);
});

test('32 jobs may wait beside the one that runs', async () => {
  // The first starts at once, so 31 wait; the download is the 32nd, as the limit counts all lanes
  // together.
  for (let count = 0; count < 32; count++) void scheduler.schedule(job('tap'));
  void scheduler.scheduleBackgroundTask(job('download'));
  await expect(scheduler.schedule(job('refused'))).rejects.toThrow('Collection sync scheduler queue is full');
  await expect(scheduler.scheduleBackgroundTask(job('refused'))).rejects.toThrow('queue is full');
  await jest.runAllTimersAsync();
  expect(starts).toHaveLength(33);
});
