import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import type { Profile } from '@/domain/records/profiles';

/** The ids of a collector's favourite artists, first choice first. */
export const useProfileStans = (userId: string | undefined) =>
  useQuery({
    queryKey: [...queryKeysV3.profile.detail(userId), 'stans'],
    queryFn: async ({ signal }) => {
      const { data } = await apiClient.get<Profile>(`/profiles/${pathSegment(userId ?? '')}`, { signal });
      return data.stans.sort((a, b) => a.rank - b.rank).map(({ artistId }) => artistId);
    },
    enabled: userId !== undefined,
    // Read anew for every page: an old list, changed and sent back, would undo what was chosen elsewhere.
    gcTime: 0,
  });

/** Replaces the signed-in user's favourite artists by `artistIds`; the first is the dearest. */
export function useUpdateProfileStans() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: async ({ artistIds }: { artistIds: string[] }) => {
      await apiClient.post('/profiles/stans', { artistIds });
    },
    // Not awaited: the change is saved, whatever becomes of the new reads.
    onSuccess: () => void queryClient.invalidateQueries({ queryKey: queryKeysV3.profile.all() }),
  });
}
