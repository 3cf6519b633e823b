/*
 * Checks that the limiter starts tasks in arrival order, fills its slots without exceeding them,
 * and passes a slot on when a task rejects.
 */
import { createOfflineConcurrencyLimiter } from './concurrency';

test.each([
  [4, 4],
  [2.7, 2],
  [0, 1],
  [NaN, 1],
])('a limit of %d runs %d at once, in order, also after failures', async (limit, slots) => {
  const limiter = createOfflineConcurrencyLimiter(limit);
  const order = [0, 1, 2, 3, 4, 5, 6];
  const started: number[] = [];
  let running = 0;
  let most = 0;
  const work = async (index: number) => {
    started.push(index);
    most = Math.max(most, ++running);
    // The timer holds each task in its slot for a moment, so overlapping ones show up in `most`.
    await new Promise((resolve) => setTimeout(resolve));
    running--;
    throw new Error('Failed');
  };
  await Promise.allSettled(order.map((index) => limiter.run(() => work(index))));
  expect({ started, most }).toEqual({ started: order, most: slots });
});
