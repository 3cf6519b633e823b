import type { SecureStore } from './types';

export type { SecureStore } from './types';

// A browser has no store that scripts of the page could not read, and needs none: it keeps the session cookie itself.
const values = new Map<string, string>();

/** Forgets everything when the page goes. */
export const secureStore: SecureStore = {
  getItem: (key) => values.get(key) ?? null,
  setItem: (key, value) => void values.set(key, value),
  getItemAsync: async (key) => values.get(key) ?? null,
  setItemAsync: async (key, value) => void values.set(key, value),
};
