import { focusManager, onlineManager } from '@tanstack/react-query';
import { AppState } from 'react-native';
import { addNetworkStateListener } from '@/platform/network';
import { readNetworkState, toReading } from './readNetworkState';
import type { MonitoredNetworkStatus } from './types';

/** A connection that looks lost is read again this long after each reading. */
const RECOVERY_DELAYS_MS = [1000, 3000, 10_000];

export type NetworkMonitor = {
  /** Reads the connection at once and gives the fresh `networkOnline`. */
  refresh(): Promise<boolean | null>;
  dispose(): void;
};

export const getInitialStatus = (): MonitoredNetworkStatus => ({
  isForeground: AppState.currentState === 'active',
  networkOnline: null,
});

/** Follows the connection and the app's way to and from the foreground, and tells the query cache of both. */
export function createNetworkMonitor(onChange: (status: MonitoredNetworkStatus) => void): NetworkMonitor {
  let status = getInitialStatus();
  let isAlive = true;
  /** Counts what has happened, so that a reading which was overtaken meanwhile is not published. */
  let generation = 0;
  let recovery: ReturnType<typeof setTimeout> | undefined;

  const publish = (changes: Partial<MonitoredNetworkStatus>) => {
    status = { ...status, ...changes };
    onlineManager.setOnline(status.networkOnline !== false);
    // A phone has no page events, by which the cache would notice this itself.
    focusManager.setFocused(status.isForeground);
    onChange(status);
  };

  const scheduleRecovery = (step: number) => {
    clearTimeout(recovery);
    const delay = RECOVERY_DELAYS_MS[step];
    const isNeeded = isAlive && status.isForeground && status.networkOnline !== true;
    if (isNeeded && delay !== undefined) recovery = setTimeout(check, delay, step + 1);
  };

  const check = async (step: number): Promise<boolean | null> => {
    clearTimeout(recovery);
    const ownGeneration = ++generation;
    const reading = await readNetworkState();
    if (!isAlive) return false;
    if (ownGeneration !== generation) return status.networkOnline;
    publish(reading);
    scheduleRecovery(step);
    return reading.networkOnline;
  };

  const removeNetworkListener = addNetworkStateListener((state) => {
    generation++;
    publish(toReading(state));
    scheduleRecovery(0);
  });
  const appStateListener = AppState.addEventListener('change', (appState) => {
    generation++;
    clearTimeout(recovery);
    publish({ isForeground: appState === 'active' });
    if (status.isForeground) void check(0);
  });
  void check(0);

  return {
    refresh: () => check(0),
    dispose() {
      isAlive = false;
      generation++;
      clearTimeout(recovery);
      removeNetworkListener();
      appStateListener.remove();
    },
  };
}
