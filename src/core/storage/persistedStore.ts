import type { StoreApi } from 'zustand';
import type { PersistOptions, PersistStorage, StorageValue } from 'zustand/middleware';
import { observedStorage } from './observedStorage';

const CURRENT_PERSISTED_STORE_VERSION = 0;

/** The migration of the persisted stores: their state has kept its shape in every version. */
const preservePersistedState = <State>(state: State, _version: number): State => state;

/** Why the latest write of a store failed, by the store's name. */
const failedWrites = new Map<string | undefined, { error: unknown }>();

/**
 * Never fails, so that a store always finishes its restoration and keeps working in memory: what can't be read counts as
 * not stored, and a failed write has been reported by the storage below.
 */
function createForgivingStorage<Persisted>(): PersistStorage<Persisted> {
  return {
    getItem(name) {
      try {
        const text = observedStorage.getItem(name);
        const value = text === null ? null : (JSON.parse(text) as Partial<StorageValue<Persisted>> | null);
        return typeof value?.state === 'object' && value.state !== null ? (value as StorageValue<Persisted>) : null;
      } catch {
        return null;
      }
    },
    setItem(name, value) {
      try {
        observedStorage.setItem(name, JSON.stringify(value));
        failedWrites.delete(name);
      } catch (error) {
        // The state in memory stays as it is.
        failedWrites.set(name, { error });
      }
    },
    removeItem(name) {
      try {
        observedStorage.removeItem(name);
      } catch {
        // The next write replaces it.
      }
    },
  };
}

type ChosenOptions<State, Persisted> = Omit<PersistOptions<State, Persisted>, 'name' | 'storage'>;

/**
 * The `persist` options that all stores of the app share: `persist(..., createPersistOptions('theme-storage'))`.
 * The store is filled before its first reader sees it; unreadable or missing settings leave its initial state.
 */
export function createPersistOptions<State, Persisted = State>(
  name: string,
  options?: ChosenOptions<State, Persisted>,
): PersistOptions<State, Persisted> {
  return {
    name,
    version: CURRENT_PERSISTED_STORE_VERSION,
    migrate: (state, version) => preservePersistedState(state as Persisted, version),
    storage: createForgivingStorage<Persisted>(),
    ...options,
  };
}

type PersistedStore<State> = Pick<StoreApi<State>, 'getState' | 'setState'> & {
  persist: { getOptions(): { name?: string } };
};

/**
 * For a change that must not live in memory only, such as one after which files are deleted: when it can't be stored,
 * the earlier state comes back and the write's error is thrown.
 */
export function setStateOrRollBack<State>(store: PersistedStore<State>, changes: NoInfer<Partial<State>>): void {
  const before = store.getState();
  store.setState(changes);
  const failure = failedWrites.get(store.persist.getOptions().name);
  if (!failure) return;
  store.setState(before, true);
  throw failure.error;
}
