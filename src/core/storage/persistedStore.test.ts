/*
 * Tests the shared persist options through a small theme store. Creating the store again over the
 * same key plays the part of a restart, and the restoration is over by the time `create` returns.
 */
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { keyValueStore } from '@/platform/key-value-store';
import { createPersistOptions } from './persistedStore';

const createThemeStore = () =>
  create<{ mode: string }>()(persist(() => ({ mode: 'light' }), createPersistOptions('theme-storage')));

const fail = () => {
  throw new Error('broken');
};
afterEach(() => jest.restoreAllMocks());

test('a store comes back as it was, under whatever version it was written', () => {
  createThemeStore().setState({ mode: 'dark' });
  expect(createThemeStore().getState().mode).toBe('dark');
  // Version 3 differs from the current 0, so zustand calls `migrate`, which passes the state on
  // unchanged; without a migration it would drop it.
  keyValueStore.setItem('theme-storage', JSON.stringify({ state: { mode: 'dim' }, version: 3 }));
  expect(createThemeStore().getState().mode).toBe('dim');
});

// The first text breaks `JSON.parse`; the others parse, but hold no `state` that is an object.
test.each(['{"state":{"mo', 'null', '7', '{"state":null,"version":0}', '{"state":"dark","version":0}'])(
  'unreadable settings (%s) count as none, and the restoration ends',
  (text) => {
    keyValueStore.setItem('theme-storage', text);
    const store = createThemeStore();
    expect(store.persist.hasHydrated()).toBe(true);
    expect(store.getState()).toEqual({ mode: 'light' });
  },
);

test('a store that fails altogether leaves the app its memory', () => {
  jest.spyOn(keyValueStore, 'getItem').mockImplementation(fail);
  jest.spyOn(keyValueStore, 'setItem').mockImplementation(fail);
  const store = createThemeStore();
  expect(store.persist.hasHydrated()).toBe(true);
  // The write behind this fails and is swallowed, so the change stays in memory.
  store.setState({ mode: 'dark' });
  expect(store.getState().mode).toBe('dark');
});
