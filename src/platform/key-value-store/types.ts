/** The device's persistent store of texts. Synchronous, so that stores are filled before the first frame. */
export type KeyValueStore = {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
  clear(): void;
};
