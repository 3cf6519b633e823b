/*
 * Drives one monitor per test through a fake platform: read answers its readings, emit plays a
 * change, and setAppState moves the app between foreground and background. The results are seen in
 * the last status it reported and in the onlineManager of React Query, which is shared by the
 * whole module. Time is faked, so each test must call wait for promises and timers to proceed.
 */
import { onlineManager, QueryClient, QueryObserver } from '@tanstack/react-query';
import { AppState, type AppStateStatus } from 'react-native';
import type { NetworkState, NetworkStateListener } from '@/platform/network';
import { createNetworkMonitor, type NetworkMonitor } from './monitor';
import type { MonitoredNetworkStatus } from './types';

const ONLINE = { isConnected: true, isInternetReachable: true, type: 'WIFI' };
const OFFLINE = { isConnected: false, isInternetReachable: false, type: 'NONE' };

const mockPlatform = {
  read: jest.fn<Promise<NetworkState>, []>(),
  // Does nothing until a monitor subscribes and puts its listener here.
  emit: (_state: NetworkState) => {},
};
jest.mock('@/platform/network', () => ({
  getNetworkState: () => mockPlatform.read(),
  addNetworkStateListener: (listener: NetworkStateListener) => {
    mockPlatform.emit = listener;
    // Unsubscribing restores the empty function, so a later emit reaches nobody.
    return () => (mockPlatform.emit = () => {});
  },
}));

let status: MonitoredNetworkStatus | undefined;
let monitor: NetworkMonitor;
let setAppState: (state: AppStateStatus) => void;

beforeEach(() => {
  jest.useFakeTimers();
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    setAppState = listener;
    return { remove: () => {} };
  });
  mockPlatform.read.mockReset().mockResolvedValue(ONLINE);
});
afterEach(() => {
  // The last test has disposed its monitor already, so dispose must bear a second call.
  monitor.dispose();
  jest.useRealTimers();
});

/**
 * Even with 0 ms the async variant lets pending promises settle, which is how a reading gets
 * through.
 */
const wait = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
async function start() {
  monitor = createNetworkMonitor((next) => (status = next));
  await wait();
}

test.each<[string, NetworkState, boolean | null]>([
  ['reachable', ONLINE, true],
  ['connected, reachability not known yet', { isConnected: true }, true],
  ['connected to a network without internet', { isConnected: true, isInternetReachable: false }, false],
  ['nothing known', {}, null],
])('%s', async (_name, state, networkOnline) => {
  mockPlatform.read.mockResolvedValue(state);
  await start();
  expect(status).toEqual({ isForeground: true, networkOnline, networkType: state.type ?? null });
  // Unknown counts as online for queries: they are held back only when the network is known to be
  // down.
  expect(onlineManager.isOnline()).toBe(networkOnline !== false);
});

test('a reading without an answer is unknown after 6 seconds, whatever comes later', async () => {
  const slow = Promise.withResolvers<NetworkState>();
  // Later readings stay open for good, so nothing but the late first answer could change the
  // status.
  mockPlatform.read.mockReturnValueOnce(slow.promise).mockReturnValue(new Promise(() => {}));
  await start();
  await wait(6000);
  expect(status?.networkOnline).toBeNull();
  // The answer arrives after its time limit and has to be dropped, or null would turn into false.
  slow.resolve(OFFLINE);
  await wait();
  expect(status?.networkOnline).toBeNull();
});

test('a lost connection is read again after 1, 3 and 10 seconds, then no more', async () => {
  await start();
  // Clears the reading made at the start, so that the calls counted below belong to the series.
  mockPlatform.read.mockClear().mockResolvedValue(OFFLINE);
  mockPlatform.emit(OFFLINE);
  const readings: number[] = [];
  for (let second = 1; second <= 60; second++) {
    await wait(1000);
    if (mockPlatform.read.mock.calls.length > readings.length) readings.push(second);
  }
  // The delays add up, each counted from the reading before: 1, then 1 + 3 = 4, then 4 + 10 = 14.
  expect(readings).toEqual([1, 4, 14]);
});

test('the series ends as soon as the connection is back', async () => {
  await start();
  mockPlatform.read.mockClear();
  mockPlatform.emit(OFFLINE);
  expect(onlineManager.isOnline()).toBe(false);
  await wait(60_000);
  // The first repeat, after one second, finds the connection again; the readings at 4 and 14
  // seconds must not follow.
  expect(mockPlatform.read).toHaveBeenCalledTimes(1);
  expect(onlineManager.isOnline()).toBe(true);
});

test('a change wins over a reading that began before it', async () => {
  await start();
  const slow = Promise.withResolvers<NetworkState>();
  mockPlatform.read.mockReturnValueOnce(slow.promise);
  const refreshed = monitor.refresh();
  mockPlatform.emit(OFFLINE);
  slow.resolve(ONLINE);
  // The refresh resolves to the state that holds now, not to the outdated reading that it began.
  expect(await refreshed).toBe(false);
  expect(status?.networkOnline).toBe(false);
});

test('nothing is read in the background; coming back reads at once', async () => {
  await start();
  mockPlatform.emit(OFFLINE);
  setAppState('background');
  // Cleared after the move to the background, so that just the readings made there are counted.
  mockPlatform.read.mockClear();
  await wait(60_000);
  expect(mockPlatform.read).not.toHaveBeenCalled();
  expect(status?.isForeground).toBe(false);
  setAppState('active');
  await wait();
  expect(status).toEqual({ isForeground: true, networkOnline: true, networkType: 'WIFI' });
});

test('a query that asks for it is fetched again on the way back to the foreground, and only then', async () => {
  await start();
  const client = new QueryClient();
  const queryFn = jest.fn(async () => 'settings');
  // Mounting subscribes the client to the focus and online managers; without it a return to the
  // foreground would fetch nothing.
  client.mount();
  const unsubscribe = new QueryObserver(client, {
    queryKey: ['settings'],
    queryFn,
    refetchOnWindowFocus: 'always',
  }).subscribe(() => {});
  await wait();
  // A refresh that finds the network still up must not cause a fetch, hence one call up to here.
  await monitor.refresh();
  setAppState('background');
  await wait();
  expect(queryFn).toHaveBeenCalledTimes(1);
  setAppState('active');
  await wait();
  expect(queryFn).toHaveBeenCalledTimes(2);
  unsubscribe();
  client.unmount();
});

test('after its disposal a monitor says nothing more', async () => {
  await start();
  // Emptied so that any report after the disposal would show.
  status = undefined;
  const refreshed = monitor.refresh();
  monitor.dispose();
  // The platform would answer online, yet a refresh overtaken by the disposal resolves to false.
  expect(await refreshed).toBe(false);
  await wait(60_000);
  expect(status).toBeUndefined();
});
