import { createMMKV } from 'react-native-mmkv';
import type { KeyValueStore } from './types';

export type { KeyValueStore } from './types';

// In the browser the same library keeps its values in localStorage.
const mmkv = createMMKV({ id: 'vellumtrove' });

export const keyValueStore: KeyValueStore = {
  getItem: (key) => mmkv.getString(key) ?? null,
  getMany: (keys) => Object.fromEntries(keys.map((key) => [key, mmkv.getString(key) ?? null])),
  getAllKeys: () => mmkv.getAllKeys(),
  setItem: (key, value) => mmkv.set(key, value),
  setMany: (entries) => {
    for (const [key, value] of Object.entries(entries)) mmkv.set(key, value);
  },
  removeItem: (key) => {
    mmkv.remove(key);
  },
  removeMany: (keys) => {
    for (const key of keys) mmkv.remove(key);
  },
  clear: () => mmkv.clearAll(),
};
