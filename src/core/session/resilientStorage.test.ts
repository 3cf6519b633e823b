/*
 * Drives the resilient storage over a small in-memory store that can be broken and mended in
 * mid-test. The cases cover refused writes, the return to the store once it accepts a value, and
 * failed reads.
 */
import { createResilientAuthStorage } from './resilientStorage';

function createStore() {
  const values = new Map<string, string>();
  const store = {
    isBroken: false,
    getItem(key: string) {
      if (store.isBroken) throw new Error('locked');
      return values.get(key) ?? null;
    },
    setItem(key: string, value: string) {
      if (store.isBroken) throw new Error('locked');
      values.set(key, value);
    },
    // Being async, this turns the throw of `getItem` into a rejected promise, so the awaited paths
    // are tested too.
    getItemAsync: async (key: string) => store.getItem(key),
    setItemAsync: async (key: string, value: string) => store.setItem(key, value),
  };
  return store;
}

test('values that the store refuses live as long as the app runs', async () => {
  const store = createStore();
  const onFailure = jest.fn();
  const storage = createResilientAuthStorage(store, onFailure);
  store.isBroken = true;
  storage.setItem('cookie', 'a');
  await storage.setItemAsync('session', 'b');

  // Read crosswise: what `setItemAsync` kept is found by `getItem`, and the other way round, as
  // both kinds share one memory.
  expect([storage.getItem('session'), await storage.getItemAsync('cookie')]).toEqual(['b', 'a']);
  expect(onFailure).toHaveBeenCalledTimes(1);
  expect(onFailure).toHaveBeenCalledWith('write', new Error('locked'));
  store.isBroken = false;
  // A second wrapper starts with an empty memory, and the store itself never received the cookie.
  expect(createResilientAuthStorage(store).getItem('cookie')).toBeNull();
});

test('the store counts again once it has taken the value', () => {
  const store = createStore();
  const storage = createResilientAuthStorage(store);
  store.isBroken = true;
  storage.setItem('cookie', 'old');
  store.isBroken = false;
  storage.setItem('cookie', 'new');
  // Written past the wrapper. Memory is looked up first, so a leftover 'old' would hide 'newer' if
  // the successful write had not deleted it.
  store.setItem('cookie', 'newer');
  expect(storage.getItem('cookie')).toBe('newer');
});

test('an unreadable store is an empty one, and is mentioned once', async () => {
  const store = createStore();
  const onFailure = jest.fn();
  const storage = createResilientAuthStorage(store, onFailure);
  store.setItem('cookie', 'a');
  store.isBroken = true;
  expect([storage.getItem('cookie'), await storage.getItemAsync('cookie')]).toEqual([null, null]);
  expect(onFailure.mock.calls).toEqual([['read', new Error('locked')]]);
});
