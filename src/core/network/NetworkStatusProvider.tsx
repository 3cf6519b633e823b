import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo, useRef, useState } from 'react';
import { createNetworkMonitor, getInitialStatus, type NetworkMonitor } from './monitor';
import type { NetworkStatus } from './types';

/** A shorter loss must not switch the screens to their offline forms. */
const OFFLINE_HOLD_MS = 1000;

export const NetworkStatusContext = createContext<NetworkStatus | null>(null);

/** Fails outside the provider. */
export function useNetworkStatus(): NetworkStatus {
  const status = useContext(NetworkStatusContext);
  if (!status) throw new Error('useNetworkStatus requires NetworkStatusProvider');
  return status;
}

/** The value as it was when it last stayed unchanged for the given time. */
function useHeldValue<Value>(value: Value, holdMs: number): Value {
  const [held, setHeld] = useState(value);
  useEffect(() => {
    const timer = setTimeout(setHeld, holdMs, value);
    return () => clearTimeout(timer);
  }, [value, holdMs]);
  return held;
}

/** Runs the one network monitor of the app. */
export function NetworkStatusProvider({ children }: { children?: ReactNode }) {
  const [{ isForeground, networkOnline, networkType }, setStatus] = useState(getInitialStatus);
  const monitor = useRef<NetworkMonitor>(undefined);

  useEffect(() => {
    const current = createNetworkMonitor(setStatus);
    monitor.current = current;
    return () => {
      monitor.current = undefined;
      current.dispose();
    };
  }, []);

  const refreshNetworkState = useCallback(async () => (await monitor.current?.refresh()) ?? null, []);

  const isConnectionLost = isForeground && networkOnline === false;
  const wasConnectionLost = useHeldValue(isConnectionLost, OFFLINE_HOLD_MS);
  const isOffline = isConnectionLost && wasConnectionLost;

  const status = useMemo(
    () => ({ isForeground, networkOnline, networkType, isOffline, refreshNetworkState }),
    [isForeground, networkOnline, networkType, isOffline, refreshNetworkState],
  );
  return <NetworkStatusContext value={status}>{children}</NetworkStatusContext>;
}
