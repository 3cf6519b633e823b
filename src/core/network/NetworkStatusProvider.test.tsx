/*
 * Runs the real provider and monitor on a mocked platform with fake timers, to check when
 * isOffline turns on and off. Tests drive it through setOnline and setAppState, and each wait is
 * wrapped in act so that React applies the updates.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import type { NetworkStateListener } from '@/platform/network';
import { NetworkStatusProvider, useNetworkStatus } from './NetworkStatusProvider';

/**
 * Jest lifts jest.mock above the imports and lets its factory use outer variables only if their
 * names begin with "mock".
 */
const mockPlatform = { isOnline: true, emit: (() => {}) as NetworkStateListener };
jest.mock('@/platform/network', () => ({
  getNetworkState: async () => ({ isInternetReachable: mockPlatform.isOnline }),
  addNetworkStateListener: (listener: NetworkStateListener) => {
    mockPlatform.emit = listener;
    return () => {};
  },
}));
const setOnline = (isOnline: boolean) =>
  act(async () => {
    // Set before the event, so that a later reading by the monitor agrees with what was announced.
    mockPlatform.isOnline = isOnline;
    mockPlatform.emit({ isInternetReachable: isOnline });
  });

let setAppState: (state: AppStateStatus) => void;
beforeEach(() => {
  jest.useFakeTimers();
  mockPlatform.isOnline = true;
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    setAppState = listener;
    return { remove: () => {} };
  });
});
afterEach(() => jest.useRealTimers());

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const render = () => renderHook(useNetworkStatus, { wrapper: NetworkStatusProvider });

test('offline starts a second after the loss, and ends at once', async () => {
  const { result } = await render();
  await wait(2000);
  await setOnline(false);
  // One millisecond short of the 1000 for which a loss has to last.
  await wait(999);
  expect(result.current.isOffline).toBe(false);
  await wait(1);
  expect(result.current.isOffline).toBe(true);
  // In the background a loss doesn't count, so isOffline falls without waiting for the held value
  // to follow.
  await act(async () => setAppState('background'));
  expect(result.current.isOffline).toBe(false);
});

test('a flicker of half a second goes unnoticed', async () => {
  const { result } = await render();
  await wait(2000);
  const seen: boolean[] = [];
  await setOnline(false);
  seen.push(result.current.isOffline);
  await wait(500);
  await setOnline(true);
  // Two more seconds in small steps, well past the moment when the timer of the short loss would
  // have fired.
  for (let step = 0; step < 20; step++) {
    await wait(100);
    seen.push(result.current.isOffline);
  }
  expect(seen).not.toContain(true);
});

test('a refresh reads at once; after the provider went away there is nothing to read', async () => {
  const { result, unmount } = await render();
  expect(await act(() => result.current.refreshNetworkState())).toBe(true);
  await unmount();
  // Unmounting clears the provider's reference to the monitor, so the old function still works but
  // answers null.
  expect(await result.current.refreshNetworkState()).toBeNull();
});

test('the hook needs its provider', async () => {
  // Keeps React's report of the expected error out of the test output.
  jest.spyOn(console, 'error').mockReturnValue();
  await expect(async () => renderHook(useNetworkStatus)).rejects.toThrow(
    'useNetworkStatus requires NetworkStatusProvider',
  );
});
