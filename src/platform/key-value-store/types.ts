/** The device's persistent store of texts. Synchronous, so that stores are filled before the first frame. */
export type KeyValueStore = {
  getItem(key: string): string | null;
  getMany(keys: string[]): Record<string, string | null>;
  getAllKeys(): string[];
  setItem(key: string, value: string): void;
  setMany(entries: Record<string, string>): void;
  removeItem(key: string): void;
  removeMany(keys: string[]): void;
  clear(): void;
};
