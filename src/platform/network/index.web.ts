import type { NetworkState, NetworkStateListener } from './types';

export type { NetworkState, NetworkStateListener } from './types';

/** The Network Information API: missing in some browsers, and without a type on most desktops. */
type Connection = EventTarget & { readonly type?: string; readonly saveData?: boolean };
const getConnection = () => (navigator as Navigator & { readonly connection?: Connection }).connection;

/** Work that waits for Wi-Fi would wait for ever on a desktop, so whatever isn't known to cost money counts as that. */
function readType(): string {
  const connection = getConnection();
  return connection?.type === 'cellular' || connection?.saveData ? 'CELLULAR' : 'WIFI';
}

function readState(): NetworkState {
  const isOnline = navigator.onLine;
  return { type: isOnline ? readType() : 'NONE', isConnected: isOnline, isInternetReachable: isOnline };
}

export const getNetworkState = async (): Promise<NetworkState> => readState();

/** Gives a remover. */
export function addNetworkStateListener(listener: NetworkStateListener): () => void {
  const connection = getConnection();
  const notify = () => listener(readState());
  window.addEventListener('online', notify);
  window.addEventListener('offline', notify);
  connection?.addEventListener('change', notify);
  return () => {
    window.removeEventListener('online', notify);
    window.removeEventListener('offline', notify);
    connection?.removeEventListener('change', notify);
  };
}
