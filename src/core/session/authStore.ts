import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { createPersistOptions } from '@/core/storage/persistedStore';
import type { SessionRecord, SessionUser } from './types';

type AuthState = {
  session: SessionRecord | null;
  user: SessionUser | null;
  isAuthenticated: boolean;
  setSession(session: SessionRecord, user: SessionUser): void;
  removeSession(): void;
  /** Changes fields of the signed-in user; does nothing without one. */
  updateUser(changes: Partial<SessionUser>): void;
};

type PersistedAuth = Pick<AuthState, 'session' | 'user' | 'isAuthenticated'>;

function withoutToken(session: SessionRecord | null): SessionRecord | null {
  if (!session) return null;
  const { token: _token, ...rest } = session;
  return rest;
}

/**
 * A mirror of the session client's session, for screens and services. It signs nobody in or out: the session boundary
 * copies every answer of the client into it. Persisted, so that the last user is known at once at the next start.
 */
export const useAuthStore = create<AuthState>()(
  persist(
    (set) => ({
      session: null,
      user: null,
      isAuthenticated: false,
      setSession: (session, user) => set({ session, user, isAuthenticated: true }),
      removeSession: () => set({ session: null, user: null, isAuthenticated: false }),
      updateUser: (changes) => set((state) => (state.user ? { user: { ...state.user, ...changes } } : state)),
    }),
    createPersistOptions<AuthState, PersistedAuth>('auth-storage', {
      partialize: ({ session, user, isAuthenticated }) => ({ session: withoutToken(session), user, isAuthenticated }),
    }),
  ),
);

export const useSignedInUserId = () => useAuthStore((state) => state.user?.id);

/** For work that outlasts a draw: the account may have changed by the time an answer arrives. */
export const getSignedInUserId = () => useAuthStore.getState().user?.id;

export const isSignedInAs = (userId: string | null) => getSignedInUserId() === userId;
