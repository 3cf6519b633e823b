import type { SecureStore } from '@/platform/secure-store';

type Operation = 'read' | 'write';

/**
 * A secure store that never fails: a value that it refuses to write is kept in memory and lives as long as the app runs.
 * `onFailure` hears of the first failed read and the first failed write.
 */
export function createResilientAuthStorage(
  store: SecureStore,
  onFailure: (operation: Operation, error: unknown) => void = () => {},
): SecureStore {
  const memory = new Map<string, string>();
  const reported = new Set<Operation>();

  const report = (operation: Operation, error: unknown) => {
    if (reported.has(operation)) return;
    reported.add(operation);
    onFailure(operation, error);
  };
  const failRead = (error: unknown) => {
    report('read', error);
    return null;
  };
  const keepInMemory = (key: string, value: string, error: unknown) => {
    memory.set(key, value);
    report('write', error);
  };

  return {
    getItem(key) {
      try {
        return memory.get(key) ?? store.getItem(key);
      } catch (error) {
        return failRead(error);
      }
    },
    async getItemAsync(key) {
      try {
        return memory.get(key) ?? (await store.getItemAsync(key));
      } catch (error) {
        return failRead(error);
      }
    },
    setItem(key, value) {
      try {
        store.setItem(key, value);
        memory.delete(key);
      } catch (error) {
        keepInMemory(key, value, error);
      }
    },
    async setItemAsync(key, value) {
      try {
        await store.setItemAsync(key, value);
        memory.delete(key);
      } catch (error) {
        keepInMemory(key, value, error);
      }
    },
  };
}
