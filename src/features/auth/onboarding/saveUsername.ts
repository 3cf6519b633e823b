import { authClient } from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';

/** Changes the signed-in user's name, at the service and in the session store. Fails when the service refuses. */
export async function saveUsername(username: string): Promise<void> {
  const { error } = await authClient.updateUser({ username });
  if (error) throw error;

  const { setSession, updateUser } = useAuthStore.getState();
  // The name is saved by now, so a session that can't be read is no reason to stop.
  const { data } = await authClient.getSession().catch(() => ({ data: null }));
  if (data) setSession(data.session, data.user);
  else updateUser({ username });
}
