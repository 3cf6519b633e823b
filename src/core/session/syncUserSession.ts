import { authClient } from './authClient';
import { useAuthStore } from './authStore';
import type { SessionUser } from './types';

const isCompleteUser = ({ username, displayUsername, role }: SessionUser) =>
  [username, displayUsername, role].every((field) => typeof field === 'string');

/**
 * Brings the session store up to date after a change of this user's account; `fallback` is merged in when the session
 * can't be read. Leaves alone a session that has ended or been replaced meanwhile. Never fails.
 */
export async function syncUserSession(userId: string | undefined, fallback: Partial<SessionUser>): Promise<void> {
  const sessionId = useAuthStore.getState().session?.id;
  const isCurrent = () => {
    const { user, session } = useAuthStore.getState();
    return user?.id === userId && session?.id === sessionId;
  };
  if (!sessionId || !isCurrent()) return;

  const { data } = await authClient.getSession().catch(() => ({ data: null }));
  if (!isCurrent() || (data && data.user.id !== userId)) return;

  const { setSession, updateUser } = useAuthStore.getState();
  if (data && isCompleteUser(data.user)) setSession(data.session, data.user);
  else updateUser(fallback);
}
