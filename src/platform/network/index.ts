/*
 * Reduces expo-network to one read and one subscription, whose subscription object is wrapped in a
 * plain function that ends the listening.
 */
import { addNetworkStateListener as addListener, getNetworkStateAsync } from 'expo-network';
import type { NetworkState, NetworkStateListener } from './types';

export type { NetworkState, NetworkStateListener } from './types';

export const getNetworkState = (): Promise<NetworkState> => getNetworkStateAsync();

/** Gives a remover. */
export function addNetworkStateListener(listener: NetworkStateListener): () => void {
  const subscription = addListener(listener);
  return () => subscription.remove();
}
