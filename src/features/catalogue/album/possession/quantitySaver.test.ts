/*
 * Drives `createQuantitySaver` with fake timers and a `save` whose promises stay open until the
 * test settles them. That makes it possible to change a number while its request is under way.
 * `sent` records the requests in order, and `answer` settles the oldest open one.
 */
import { createQuantitySaver } from './quantitySaver';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (milliseconds = 0) => jest.advanceTimersByTimeAsync(milliseconds);

function setUp() {
  const sent: string[] = [];
  const open: { resolve: (value: unknown) => void; reject: (error: Error) => void }[] = [];
  const onRefused = jest.fn();
  const saver = createQuantitySaver({
    save: (key, quantity) => {
      sent.push(`${key}=${quantity}`);
      return new Promise((resolve, reject) => open.push({ resolve, reject }));
    },
    onRefused,
  });
  async function answer(outcome: 'saved' | 'refused') {
    const request = open.shift()!;
    if (outcome === 'saved') request.resolve({});
    else request.reject(new Error('Refused'));
    // Advances by nothing, only to let the saver's code after its `await` run before the test
    // looks.
    await wait();
  }
  return { saver, sent, answer, onRefused };
}

test('quick taps become one request for each version', async () => {
  const { saver, sent } = setUp();
  saver.change('a', 1);
  saver.change('b', 1);
  await wait(200);
  saver.change('a', 2);
  // The second tap on 'a' at 200 ms restarts its pause, which now ends at 500. At 499 only 'b',
  // untouched since 0, has gone out.
  await wait(299);
  expect(sent).toEqual(['b=1']);
  await wait(1);
  expect(sent).toEqual(['b=1', 'a=2']);
});

test.each([
  ['a newer number follows the request under way', [2], ['a=1', 'a=2']],
  ['the number under way is not sent twice', [2, 1], ['a=1']],
])('%s', async (_, taps, requests) => {
  const { saver, sent, answer } = setUp();
  saver.change('a', 1);
  await wait(300);
  for (const quantity of taps) saver.change('a', quantity);
  await wait(300);
  expect(sent).toEqual(['a=1']);
  await answer('saved');
  await wait(1000);
  expect(sent).toEqual(requests);
});

test('a refusal gives the number up only when no newer one waits', async () => {
  const { saver, answer, onRefused } = setUp();
  saver.change('a', 1);
  await wait(300);
  saver.change('a', 2);
  // The refused 1 is no longer the pending number, so 2 goes out at once and opens the request
  // that the next answer refuses.
  await answer('refused');
  expect(onRefused).not.toHaveBeenCalled();
  expect(saver.getPending()).toEqual({ a: 2 });

  await answer('refused');
  expect(onRefused.mock.calls).toEqual([['a']]);
  expect(saver.getPending()).toEqual({});
});

test('leaving sends at once, and what waits behind a request afterwards', async () => {
  const { saver, sent, answer } = setUp();
  saver.change('a', 1);
  await wait(300);
  saver.change('a', 2);
  saver.change('b', 1);
  saver.flush();
  expect(sent).toEqual(['a=1', 'b=1']);
  await answer('saved');
  expect(sent).toEqual(['a=1', 'b=1', 'a=2']);
});
