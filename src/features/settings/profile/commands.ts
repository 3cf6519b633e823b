import type { QueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import { authClient } from '@/core/session/authClient';
import { isSignedInAs } from '@/core/session/authStore';
import { syncUserSession } from '@/core/session/syncUserSession';
import { getBiasIds, getStanIds } from '@/features/collectors/favourites';
import { invalidateFavouriteLists } from '@/features/collectors/invalidateFavouriteLists';
import { profileApi } from '@/features/collectors/profileApi';
import { uploadScanImage } from '@/features/scan/photos/uploadScanImage';
import type { PickedImage } from '@/platform/image-picker/types';
import type { ProfileEditorCommands } from './ProfileEditor';

async function updateAuthUser(changes: { displayUsername?: string; name?: string; imageKey?: string }): Promise<void> {
  const { error } = await authClient.updateUser(changes);
  if (error) throw error;
}

/** Gives the upload's key. The picture is first brought within the service's limits, as a scan is. */
async function uploadTemporaryProfileImage(image: PickedImage): Promise<string> {
  const { imageKey } = await uploadScanImage(image, 'user');
  if (!imageKey) throw new Error('Upload response did not include an image key');
  return imageKey;
}

async function readOwnProfile(userId: string) {
  const profile = await profileApi.get(userId);
  // Favourites are stored for whoever is signed in.
  if (!isSignedInAs(userId)) throw new Error('The account has changed');
  return profile;
}

/** The editor's work at the service, in the session store and in the query cache. */
export const createProfileEditorCommands = (userId: string, queryClient: QueryClient): ProfileEditorCommands => ({
  patchIdentity: (displayUsername) => updateAuthUser({ displayUsername, name: displayUsername }),
  patchProfile: (patch) => profileApi.patch(userId, patch),
  updateStans: async (change) => {
    const artistIds = change(getStanIds(await readOwnProfile(userId)));
    await profileApi.updateStans(artistIds);
    void invalidateFavouriteLists(queryClient);
    return artistIds;
  },
  updateBiases: async (change) => {
    const memberIds = change(getBiasIds(await readOwnProfile(userId)));
    await profileApi.updateBiases(memberIds);
    return memberIds;
  },
  uploadTemporaryAvatar: uploadTemporaryProfileImage,
  finalizeAvatar: (imageKey) => updateAuthUser({ imageKey }),
  deleteTemporaryUpload: (key) => apiClient.delete(`/upload/${pathSegment(key)}`),
  refreshSession: (fallback) => syncUserSession(userId, fallback),
  // All of them: a profile is also cached under its username.
  invalidateProfile: () => queryClient.invalidateQueries({ queryKey: queryKeysV3.profile.all() }),
});
