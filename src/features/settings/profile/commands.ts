import type { QueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import { authClient } from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';
import type { SessionUser } from '@/core/session/types';
import { profileApi } from '@/features/collectors/profileApi';
import { uploadScanImage } from '@/features/scan/photos/uploadScanImage';
import type { ProfileEditorCommands } from './ProfileEditor';

async function updateAuthUser(changes: { displayUsername?: string; name?: string; imageKey?: string }): Promise<void> {
  // Read now: the name that the editor began with would undo a change made since.
  const username = useAuthStore.getState().user?.username ?? undefined;
  const { error } = await authClient.updateUser({ username, ...changes });
  if (error) throw error;
}

const isComplete = ({ username, displayUsername, role }: SessionUser) =>
  [username, displayUsername, role].every((field) => typeof field === 'string');

async function refreshSession(userId: string, fallback: Partial<SessionUser>): Promise<void> {
  const sessionId = useAuthStore.getState().session?.id;
  const isCurrent = () => {
    const { user, session } = useAuthStore.getState();
    return user?.id === userId && session?.id === sessionId;
  };
  if (!sessionId || !isCurrent()) return;

  const { data } = await authClient.getSession().catch(() => ({ data: null }));
  if (!isCurrent() || (data && data.user.id !== userId)) return;

  const { setSession, updateUser } = useAuthStore.getState();
  if (data && isComplete(data.user)) setSession(data.session, data.user);
  else updateUser(fallback);
}

/** The editor's work at the service, in the session store and in the query cache. */
export const createProfileEditorCommands = (userId: string, queryClient: QueryClient): ProfileEditorCommands => ({
  patchIdentity: (displayUsername) => updateAuthUser({ displayUsername, name: displayUsername }),
  patchProfile: (patch) => profileApi.patch(userId, patch),
  updateStans: (artistIds) => profileApi.updateStans(artistIds),
  updateBiases: (memberIds) => profileApi.updateBiases(memberIds),
  uploadTemporaryAvatar: async (image) => (await uploadScanImage(image, 'user')).imageKey,
  finalizeAvatar: (imageKey) => updateAuthUser({ imageKey }),
  deleteTemporaryUpload: (key) => apiClient.delete(`/upload/${pathSegment(key)}`),
  refreshSession: (fallback) => refreshSession(userId, fallback),
  // All of them: a profile is also cached under its username.
  invalidateProfile: () => queryClient.invalidateQueries({ queryKey: queryKeysV3.profile.all() }),
});
