import { getNetworkState, type NetworkState } from '@/platform/network';
import type { ConnectionReading } from './types';

const READING_TIMEOUT_MS = 6000;
const UNKNOWN: ConnectionReading = { networkOnline: null, networkType: null };

/** Whether the internet is reachable or, while the platform can't tell that, whether the device is connected. */
export const toReading = (state: NetworkState | undefined): ConnectionReading => ({
  networkOnline: state?.isInternetReachable ?? state?.isConnected ?? null,
  networkType: state?.type ?? null,
});

/** Never fails: a reading that failed, or took longer than 6 seconds, is unknown. */
export function readNetworkState(): Promise<ConnectionReading> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, READING_TIMEOUT_MS, UNKNOWN);
    const settle = (reading: ConnectionReading) => {
      clearTimeout(timer);
      resolve(reading);
    };
    getNetworkState().then(
      (state) => settle(toReading(state)),
      () => settle(UNKNOWN),
    );
  });
}
