import { useQuery } from '@tanstack/react-query';
import { hasStatus } from '@/core/api/ApiError';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import type { Binder } from '@/domain/records/binders';

export function useMyBinders() {
  const userId = useAuthStore((state) => state.user?.id ?? null);
  return useQuery({
    queryKey: queryKeysV3.binders.mine(userId),
    queryFn: async ({ signal }) => {
      const { data } = await apiClient.get<Binder[]>('/binders', { signal });
      return data;
    },
    enabled: userId !== null,
  });
}

/** Those binders of a collector that the signed-in user may see. */
export const useUserBinders = (userId: string) =>
  useQuery({
    queryKey: queryKeysV3.binders.user(userId),
    queryFn: async ({ signal }) => {
      const { data } = await apiClient.get<Binder[]>(`/binders/users/${pathSegment(userId)}`, { signal });
      return data;
    },
    enabled: userId !== '',
  });

/** Null when there is no such binder: as an answer it replaces a cached binder, which a failure would leave standing. */
export async function fetchBinder(binderId: string, signal?: AbortSignal): Promise<Binder | null> {
  try {
    const { data } = await apiClient.get<Binder>(`/binders/${pathSegment(binderId)}`, { signal });
    return data;
  } catch (error) {
    if (hasStatus(error, 404)) return null;
    throw error;
  }
}

/** One binder, or null when it doesn't exist or is hidden from the signed-in user. */
export function useBinder(binderId: string) {
  const userId = useAuthStore((state) => state.user?.id ?? null);
  return useQuery({
    queryKey: queryKeysV3.binders.detail(binderId, userId),
    queryFn: ({ signal }) => fetchBinder(binderId, signal),
    enabled: binderId !== '',
  });
}
