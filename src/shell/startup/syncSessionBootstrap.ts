import type { AuthSession } from '@/core/session/types';

type SessionBootstrapOptions = {
  session: AuthSession | null;
  setSession: (session: AuthSession['session'], user: AuthSession['user']) => void;
  removeSession: () => void;
  resetTheme: () => void;
};

/** Brings the device in step with the service's word on who is signed in. */
export function syncSessionBootstrap({ session, setSession, removeSession, resetTheme }: SessionBootstrapOptions) {
  if (session) {
    setSession(session.session, session.user);
    return 'authenticated';
  }
  removeSession();
  resetTheme();
  return 'guest';
}
