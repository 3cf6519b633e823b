import { skipToken, useQuery } from '@tanstack/react-query';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import { profileApi } from './profileApi';

/**
 * What a profile is cached under: the given id or username, else the signed-in user's id. Their own username becomes
 * their id too, so that there is no second copy for a change to miss.
 */
export const useProfileKey = (idOrUsername: string | undefined) =>
  useAuthStore(({ user }) =>
    !idOrUsername || idOrUsername.toLowerCase() === user?.username?.toLowerCase() ? user?.id : idOrUsername,
  );

/** A collector's profile; without an id, the signed-in user's. */
export function useProfile(userId?: string, options?: { refetchOnMount: 'always' }) {
  const id = useProfileKey(userId);
  return useQuery({
    queryKey: queryKeysV3.profile.detail(id),
    queryFn: id ? ({ signal }) => profileApi.get(id, signal) : skipToken,
    ...options,
  });
}

/** A collector's counts; without an id, the signed-in user's. */
export function useProfileStats(userId?: string, options?: { refetchOnMount: 'always' }) {
  const id = useProfileKey(userId);
  return useQuery({
    queryKey: queryKeysV3.profile.stats(id),
    queryFn: id ? ({ signal }) => profileApi.getStats(id, signal) : skipToken,
    ...options,
  });
}
