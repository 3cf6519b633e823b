import { apiClient } from '@/core/api/client';
import { fillAbsent } from '@/core/api/fillAbsent';
import { pathSegment } from '@/core/api/pathSegment';
import type { Profile, ProfileStatistics } from '@/domain/records/profiles';

/** Absent fields stay as they are; an empty text clears one. */
export type ProfilePatch = Partial<Record<'bio' | 'twitter' | 'instagram' | 'discord' | 'country', string>>;

export const profileApi = {
  async get(id: string, signal?: AbortSignal): Promise<Profile> {
    const { data } = await apiClient.get<Profile>(`/profiles/${pathSegment(id)}`, { signal });
    return fillAbsent(data, { stans: [], biases: [] });
  },

  async getStats(id: string, signal?: AbortSignal): Promise<ProfileStatistics> {
    const { data } = await apiClient.get<ProfileStatistics>(`/profiles/${pathSegment(id)}/stats`, { signal });
    return data;
  },

  async patch(id: string, body: ProfilePatch): Promise<void> {
    await apiClient.patch(`/profiles/${pathSegment(id)}`, body);
  },

  /** Replaces all favourite artists of the signed-in user; the first is the dearest. */
  async updateStans(artistIds: string[]): Promise<void> {
    await apiClient.post('/profiles/stans', { artistIds });
  },

  /** Replaces all favourite members of the signed-in user; the first is the dearest. */
  async updateBiases(memberIds: string[]): Promise<void> {
    await apiClient.post('/profiles/biases', { memberIds });
  },
};
