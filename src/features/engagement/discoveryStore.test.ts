/*
 * Checks the record of first steps through separate store instances over the same key-value
 * storage, so that a second instance stands for the app after a restart. The tests use user ids of
 * their own, so none of them leans on accounts that another has stored.
 */
import { keyValueStore } from '@/platform/key-value-store';
import { createDiscoveryStore } from './discoveryStore';

/** A store as the next start of the app finds it. */
const restart = () => createDiscoveryStore().getState();

test('a new account has a quiet first session, and its first steps outlive a restart', () => {
  const store = createDiscoveryStore();
  store.getState().beginAccount('mina', 1000);
  store.getState().setArtists('mina', ['b', 'a']);
  store.getState().markDisplayed();
  expect(store.getState().quietUserId).toBe('mina');

  const restarted = restart();
  // The quiet user was "mina" a moment ago, but partialize writes just the tour flag and the
  // accounts, so both session fields are back at their initial values.
  expect(restarted).toMatchObject({ displayed: true, quietUserId: null, firstSessionEnded: false });
  expect(restarted.accounts.mina).toEqual({ status: 'pending', startedAt: 1000, artistIds: ['b', 'a'] });

  // A known account returns early from beginAccount, so the start stays at 1000 instead of moving
  // to 2000.
  restarted.beginAccount('mina', 2000);
  expect(restart().accounts.mina?.startedAt).toBe(1000);
});

test('an account that begins after the first session is not quiet', () => {
  const store = createDiscoveryStore();
  store.getState().endFirstSession();
  store.getState().beginAccount('jun');
  expect(store.getState().quietUserId).toBeNull();
});

test('the invitation ends once, and only for an account that has one', () => {
  const store = createDiscoveryStore();
  const { beginAccount, finishInvitation, setArtists } = store.getState();
  beginAccount('sora');
  expect(finishInvitation('sora', 'dismissed')).toBe(true);
  expect(finishInvitation('sora', 'completed')).toBe(false);
  expect(store.getState()).toMatchObject({ quietUserId: null, accounts: { sora: { status: 'dismissed' } } });

  setArtists('nobody', ['a']);
  expect(finishInvitation('nobody', 'completed')).toBe(false);
  expect(store.getState().accounts.nobody).toBeUndefined();
});

test('damaged records count as none', () => {
  // The merge step spreads the stored accounts, and spreading null gives an empty object, while
  // the valid flag beside it survives.
  keyValueStore.setItem(
    'mobile-discovery-v1',
    JSON.stringify({ state: { displayed: true, accounts: null }, version: 0 }),
  );
  expect(restart()).toMatchObject({ displayed: true, accounts: {} });
});
