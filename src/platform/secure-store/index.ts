import { getItem, getItemAsync, setItem, setItemAsync } from 'expo-secure-store';
import type { SecureStore } from './types';

export type { SecureStore } from './types';

export const secureStore: SecureStore = {
  getItem: (key) => getItem(key),
  setItem: (key, value) => setItem(key, value),
  getItemAsync: (key) => getItemAsync(key),
  setItemAsync: (key, value) => setItemAsync(key, value),
};
