import { skipToken, useQuery } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import { profileApi } from './profileApi';

const useIdOrOwn = (userId: string | undefined) => useAuthStore((state) => userId || state.user?.id);

/** A collector's profile; without an id, the signed-in user's. */
export function useProfile(userId?: string, options?: { refetchOnMount: 'always' }) {
  const id = useIdOrOwn(userId);
  return useQuery({
    queryKey: queryKeysV3.profile.detail(id),
    queryFn: id ? ({ signal }) => profileApi.get(id, signal) : skipToken,
    ...options,
  });
}

/** A collector's counts; without an id, the signed-in user's. */
export function useProfileStats(userId?: string) {
  const id = useIdOrOwn(userId);
  return useQuery({
    queryKey: queryKeysV3.profile.stats(id),
    queryFn: id ? ({ signal }) => profileApi.getStats(id, signal) : skipToken,
  });
}
