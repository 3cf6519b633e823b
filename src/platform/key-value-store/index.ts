import { createMMKV } from 'react-native-mmkv';
import type { KeyValueStore } from './types';

export type { KeyValueStore } from './types';

// In the browser the same library keeps its values in localStorage.
const mmkv = createMMKV({ id: 'vellumtrove' });

export const keyValueStore: KeyValueStore = {
  getItem: (key) => mmkv.getString(key) ?? null,
  setItem: (key, value) => mmkv.set(key, value),
  removeItem: (key) => {
    mmkv.remove(key);
  },
  clear: () => mmkv.clearAll(),
};
