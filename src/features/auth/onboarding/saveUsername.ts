import { authClient } from '@/core/session/authClient';
import { getSignedInUserId } from '@/core/session/authStore';
import { syncUserSession } from '@/core/session/syncUserSession';

/** Changes the signed-in user's name, at the service and in the session store. Fails when the service refuses. */
export async function saveUsername(username: string): Promise<void> {
  const userId = getSignedInUserId();
  const { error } = await authClient.updateUser({ username });
  if (error) throw error;
  await syncUserSession(userId, { username });
}
