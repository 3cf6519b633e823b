import type { Windows } from './types';

const forever = () => new Promise<never>(() => {});

async function countIn(): Promise<boolean> {
  const isFirst = await navigator.locks.request('window', { ifAvailable: true }, async (lock) => lock !== null);
  void navigator.locks.request('window', { mode: 'shared' }, forever);
  return isFirst;
}

let counted: Promise<boolean> | undefined;

export const windows: Windows = {
  startAddress: location.href,
  isFirst: () => (counted ??= countIn()),
  takeTurn: async (name, work) => navigator.locks.request(name, work),
  onStoredElsewhere(listener) {
    addEventListener('storage', ({ key }) => {
      // The store's library puts the store's own name and a backslash before each key.
      if (key) listener(key.slice(key.indexOf('\\') + 1));
    });
  },
};
