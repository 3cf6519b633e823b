import { onlineManager } from '@tanstack/react-query';
import { retryLater } from './retryLater';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a failed picture is tried ever more seldom, then only when the connection returns', () => {
  const tries: number[] = [];
  const start = Date.now();
  const fail = () =>
    retryLater('card.webp', () => {
      tries.push((Date.now() - start) / 1000);
      fail();
    });
  fail();
  jest.advanceTimersByTime(3_600_000);
  expect(tries).toEqual([5, 20, 65, 200]);

  onlineManager.setOnline(false);
  onlineManager.setOnline(true);
  jest.advanceTimersByTime(5000);
  expect(tries.slice(4)).toEqual([3600, 3605]);
});
