/*
 * Runs the hook under fake timers and a faked network state, so that its spinning time can be
 * checked to within some milliseconds. `renderControl` mounts it, `after` makes actions of a known
 * length and `pass` moves the clock. The tests cover the minimum duration, joined calls, the
 * offline rule, failures, and a changed or closed screen.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { NetworkStatusContext } from '@/core/network/NetworkStatusProvider';
import { type RefreshOptions, useRefreshControl } from './useRefreshControl';

type Online = boolean | null;
type Action = () => Promise<unknown>;

async function renderControl(action: Action, options: RefreshOptions = {}, online: Online = true) {
  const refreshNetworkState = jest.fn(async () => online);
  // Only false counts as offline; null, an unknown state, doesn't.
  const status = { isForeground: true, networkOnline: online, isOffline: online === false, refreshNetworkState };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <NetworkStatusContext value={status}>{children}</NetworkStatusContext>
  );
  // The action travels as a prop, so that `rerender` can swap it while the hook stays mounted.
  return renderHook(({ action }: { action: Action }) => useRefreshControl(action, options), {
    wrapper,
    initialProps: { action },
  });
}

/**
 * The async form also lets promises settle between timers, and `act` applies the state they set.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const after = (milliseconds: number) =>
  jest.fn(() => new Promise((resolve) => setTimeout(resolve, milliseconds, undefined)));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// 100 ms is stretched to 450: still busy at 440, free at 460. 2000 ms is already long enough and
// gets nothing added.
test.each([
  { takes: 100, lasts: 450 },
  { takes: 2000, lasts: 2000 },
])('an action of $takes ms spins for $lasts ms', async ({ takes, lasts }) => {
  const { result } = await renderControl(after(takes));
  // The promise isn't awaited: it needs the clock, which moves only in `pass`.
  await act(() => void result.current.triggerRefresh());
  await pass(lasts - 10);
  expect(result.current.isRefreshing).toBe(true);
  await pass(20);
  expect(result.current.isRefreshing).toBe(false);
});

test('calls during a refresh join it, and the next one starts anew', async () => {
  const action = after(100);
  const { result } = await renderControl(action);
  await act(() => {
    void result.current.triggerRefresh();
    void result.current.triggerRefresh();
  });
  // At 200 ms the action is done but the minimum of 450 still runs, so the third call joins as
  // well.
  await pass(200);
  await act(() => void result.current.triggerRefresh());
  await pass(500);
  expect(action).toHaveBeenCalledTimes(1);

  await act(() => void result.current.triggerRefresh());
  await pass(500);
  expect(action).toHaveBeenCalledTimes(2);
});

// An unknown network doesn't stop the action; a known lack of one does, unless `allowOffline` is
// set.
test.each<{ online: Online; allowOffline: boolean; runs: number }>([
  { online: false, allowOffline: false, runs: 0 },
  { online: false, allowOffline: true, runs: 1 },
  { online: null, allowOffline: false, runs: 1 },
])('online: $online, allowed offline: $allowOffline, runs: $runs', async ({ online, allowOffline, runs }) => {
  const action = after(0);
  const { result } = await renderControl(action, { allowOffline }, online);
  await act(() => void result.current.triggerRefresh());
  // Even when the action is skipped, the control spins for the minimum, so the user sees that the
  // press was taken.
  await pass(440);
  expect(result.current.isRefreshing).toBe(true);
  await pass(20);
  expect(result.current.isRefreshing).toBe(false);
  expect(action).toHaveBeenCalledTimes(runs);
});

test('a failure reaches the caller at once and frees the control', async () => {
  const { result } = await renderControl(() => Promise.reject(new Error('refused')));
  const onFailure = jest.fn();
  await act(() => {
    result.current.triggerRefresh().catch(onFailure);
  });
  // No time has passed on the clock, so a failure doesn't wait out the minimum.
  expect(onFailure).toHaveBeenCalledWith(new Error('refused'));
  expect(result.current.isRefreshing).toBe(false);
});

test('runs the action of the latest drawing, and none on a screen that has closed', async () => {
  const first = after(0);
  const latest = after(0);
  const { result, rerender, unmount } = await renderControl(first);
  await rerender({ action: latest });
  await act(() => void result.current.triggerRefresh());
  await pass(500);
  expect(first).not.toHaveBeenCalled();
  expect(latest).toHaveBeenCalledTimes(1);

  // The refresh starts and the screen closes within one `act`, before the action has run. The
  // count must stay at the 1 from above, and awaiting `refresh` shows that the promise still
  // resolves.
  let refresh: Promise<void> | undefined;
  const { triggerRefresh } = result.current;
  await act(async () => {
    refresh = triggerRefresh();
    await unmount();
  });
  await jest.advanceTimersByTimeAsync(500);
  await refresh;
  expect(latest).toHaveBeenCalledTimes(1);
});
