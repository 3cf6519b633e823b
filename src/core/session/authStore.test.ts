/*
 * Checks that the auth store survives a restart through persisted storage. A start is imitated by
 * loading the store's module afresh over one shared key-value store, so what one start writes, the
 * next reads back.
 */
import { keyValueStore } from '@/platform/key-value-store';
import type { useAuthStore } from './authStore';

const session = { id: 's1', userId: 'u1', token: 'secret', expiresAt: '2030-01-01', updatedAt: '2026-01-01' };
const user = { id: 'u1', name: 'Mina', language: 'en', createdAt: '2026-01-01' };

type Module = { useAuthStore: typeof useAuthStore };

/** The store as it is after a start of the app, on the storage that the run before has left. */
function startApp() {
  let store: typeof useAuthStore | undefined;
  jest.isolateModules(() => {
    // An isolated registry would otherwise load its own copy of the key-value store; this hands
    // each start the very one imported above.
    jest.doMock('@/platform/key-value-store', () => ({ keyValueStore }));
    ({ useAuthStore: store } = require('./authStore') as Module);
  });
  return store!;
}

test('a restart brings back the user, but never the token', () => {
  startApp().getState().setSession(session, user);
  expect(keyValueStore.getItem('auth-storage')).not.toContain('secret');
  const { token: _token, ...sessionWithoutToken } = session;
  // An extra `token` would pass `toMatchObject`, so it is the check of the stored text above that
  // rules it out.
  expect(startApp().getState()).toMatchObject({ isAuthenticated: true, user, session: sessionWithoutToken });
});

test('signing out lasts over a restart', () => {
  const store = startApp();
  store.getState().setSession(session, user);
  store.getState().removeSession();
  expect(startApp().getState()).toMatchObject({ isAuthenticated: false, user: null, session: null });
});

test('a user is changed field by field, and only when there is one', () => {
  const { getState } = startApp();
  // Needs storage without a user, as the sign-out of the test before leaves it.
  getState().updateUser({ language: 'de' });
  expect(getState().user).toBeNull();
  getState().setSession(session, user);
  getState().updateUser({ language: 'de' });
  expect(getState()).toMatchObject({ isAuthenticated: true, session, user: { ...user, language: 'de' } });
});
