/*
 * Runs the sync against the real auth store and a mocked session client. Each test starts signed
 * in as mina; the client's answer, or what happens before it arrives, then decides what the store
 * holds.
 */
import { authClient } from './authClient';
import { useAuthStore } from './authStore';
import { syncUserSession } from './syncUserSession';
import type { AuthSession } from './types';

jest.mock('./authClient', () => ({ authClient: { getSession: jest.fn() } }));

const getSession = authClient.getSession as jest.Mock;

/**
 * Username, display name and role are all strings, since a user lacking one counts as incomplete
 * and the fallback would be merged in instead.
 */
const sessionOf = (id: string, username = id): AuthSession => ({
  session: { id: `of ${id}`, userId: id, expiresAt: '', updatedAt: '' },
  user: { id, name: id, username, displayUsername: id, role: 'user', createdAt: '' },
});

const signIn = ({ session, user }: AuthSession) => useAuthStore.getState().setSession(session, user);

beforeEach(() => signIn(sessionOf('mina')));

// In the last case neither jun's data nor the fallback is applied, so the username stays 'mina'.
test.each([
  ['is read', async () => ({ data: sessionOf('mina', 'as read') }), 'as read'],
  ['cannot be read', () => Promise.reject(new Error('Lost')), 'as sent'],
  ['belongs to somebody else by now', async () => ({ data: sessionOf('jun') }), 'mina'],
])('a session that %s', async (_case, read, username) => {
  getSession.mockImplementation(read);
  await syncUserSession('mina', { username: 'as sent' });
  expect(useAuthStore.getState().user?.username).toBe(username);
});

test('a late answer signs nobody in again', async () => {
  getSession.mockResolvedValue({ data: sessionOf('mina') });
  const syncing = syncUserSession('mina', {});
  // The sync has already noted the session's id and sent its read, as it runs up to its first
  // `await` at once.
  useAuthStore.getState().removeSession();
  await syncing;
  expect(useAuthStore.getState().isAuthenticated).toBe(false);
});
