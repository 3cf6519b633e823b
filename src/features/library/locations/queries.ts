import { type QueryClient, queryOptions, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import type { PhysicalLocation } from '@/domain/records/binders';
import { fetchBinder } from '../binders/queries';
import { loadPhysicalBinderDestination, type PhysicalBinderApi, type PhysicalBinderTarget } from './destination';

const physicalBinderApi: PhysicalBinderApi = {
  getLocations: async (photocardId) => {
    const { data } = await apiClient.get<PhysicalLocation[]>(`/binders/physical-locations/${pathSegment(photocardId)}`);
    return data;
  },
  getBinder: fetchBinder,
};

/** Somebody is about to take a binder off the shelf: an old answer won't do. */
const alwaysFresh = { staleTime: 0, refetchOnMount: 'always', retry: false } as const;

/** The slots of the user's physical binders that hold a card. */
export function usePhysicalLocations(photocardId: string) {
  const userId = useAuthStore((state) => state.user?.id ?? null);
  return useQuery({
    ...alwaysFresh,
    queryKey: queryKeysV3.binders.physicalLocations(userId, photocardId),
    queryFn: () => physicalBinderApi.getLocations(photocardId),
    enabled: userId !== null && photocardId !== '',
  });
}

/** The check of one link. It leaves the binder that it has read in the cache, for the screen that follows. */
export function physicalBinderDestinationOptions(
  userId: string | null,
  target: PhysicalBinderTarget,
  queryClient: QueryClient,
) {
  const getBinder = (binderId: string) =>
    queryClient.fetchQuery({
      queryKey: queryKeysV3.binders.detail(binderId, userId),
      queryFn: () => physicalBinderApi.getBinder(binderId),
      staleTime: 0,
      retry: false,
    });

  const { binderId, pageId, slotIndex, photocardId } = target;
  return queryOptions({
    ...alwaysFresh,
    queryKey: queryKeysV3.binders.physicalDestination(userId, binderId, pageId, slotIndex, photocardId),
    queryFn: () => loadPhysicalBinderDestination(target, { ...physicalBinderApi, getBinder }),
    enabled: userId !== null,
    gcTime: 0,
    refetchOnReconnect: false,
  });
}
