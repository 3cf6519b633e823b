import type { NetworkState, NetworkStateListener } from './types';

export type { NetworkState, NetworkStateListener } from './types';

/** The Network Information API: missing in some browsers, and without a type on most desktops. */
type Connection = EventTarget & { readonly type?: string };
const getConnection = () => (navigator as Navigator & { readonly connection?: Connection }).connection;

function readState(): NetworkState {
  const isOnline = navigator.onLine;
  const type = isOnline ? (getConnection()?.type ?? 'unknown') : 'none';
  return { type: type.toUpperCase(), isConnected: isOnline, isInternetReachable: isOnline };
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
