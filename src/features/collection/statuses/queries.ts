import {
  type QueryClient,
  useInfiniteQuery,
  useMutationState,
  useQueries,
  useQuery,
  useQueryClient,
  type UseQueryResult,
} from '@tanstack/react-query';
import { useEffect, useMemo, useState } from 'react';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { deviceNetworkMode } from '@/core/query/deviceQuery';
import { getNextPageParamByTotal } from '@/core/query/getNextPageParam';
import { useSignedInUserId } from '@/core/session/authStore';
import type { CardStatus } from '@/domain/enums/photocards';
import type { PhotocardCommunityCounts, StatusQuantity, UserPhotocardStatuses } from '@/domain/records/collection';
import type { Page } from '@/domain/records/page';
import type { ProfileSummary } from '@/domain/records/profiles';
import {
  buildUserPhotocardStatusBatchChunks,
  fetchCurrentStatuses,
  fetchStatuses,
  fetchStatusMap,
  type StatusMap,
} from './fetchStatuses';
import { invalidateStatusQueries } from './invalidation';
import { userPhotocardKeys } from './keys';
import { subscribeLocalCollection } from './localCollection';
import { getUserPhotocardQuantity, toUserPhotocardStatuses } from './quantities';

/** A partial record is made of the answers to changes alone: its zeros are guesses. */
export type CachedStatuses = UserPhotocardStatuses & { isPartial?: boolean };

export const isReallyRead = (record: CachedStatuses | undefined) => record !== undefined && !record.isPartial;

/**
 * A change that waits for its answer, with the quantity that is expected after it. The query cache holds only what the
 * service or the device has said, and these are laid over it: so no re-read can replace a number that was just tapped,
 * and a failed change needs no undoing, in whatever company it fails.
 */
export type WaitingChange = StatusQuantity & {
  /** Reckoned before the card's quantities had been read. */
  isGuess: boolean;
};

const COLLECTORS_PAGE_SIZE = 20;

// Device queries don't follow the connection by themselves, but these may have needed it.
const deviceFirst = { networkMode: deviceNetworkMode, refetchOnReconnect: true } as const;

/** Has the user's statuses read again whenever their collection on the device changes. */
export function useStatusesFollowCollection(userId: string): void {
  const queryClient = useQueryClient();
  useEffect(
    () =>
      subscribeLocalCollection(userId, (isStale) => {
        void invalidateStatusQueries(queryClient, userId, { cancelRefetch: !isStale });
      }),
    [queryClient, userId],
  );
}

/** What the open grids have read of a card. */
function findInGrids(queryClient: QueryClient, userId: string | undefined, photocardId: string) {
  const queryKey = userPhotocardKeys.statusesBatchesOfUser(userId);
  const grids = queryClient.getQueriesData<StatusMap>({ queryKey, type: 'active' });
  const quantities = grids.findLast(([, read]) => read?.[photocardId])?.[1]?.[photocardId];
  return quantities && toUserPhotocardStatuses(photocardId, quantities);
}

/** The signed-in user's quantities of one card, with the changes that still wait for their answer. */
export function useUserPhotocardStatuses(photocardId: string | undefined) {
  const queryClient = useQueryClient();
  const userId = useSignedInUserId();
  const waiting = useMutationState({
    filters: { mutationKey: userPhotocardKeys.changes(photocardId, userId), status: 'pending' },
    select: ({ state }) => state.variables as WaitingChange,
  });
  const queryKey = photocardId ? userPhotocardKeys.statuses(photocardId, userId) : userPhotocardKeys.disabled();
  const { data, error, isLoading, isFetched } = useQuery<CachedStatuses>({
    ...deviceFirst,
    queryKey,
    queryFn: () => fetchStatuses(userId!, photocardId!),
    enabled: Boolean(userId && photocardId),
    // The first read may take long, or fail.
    initialData: () => (photocardId ? findInGrids(queryClient, userId, photocardId) : undefined),
    initialDataUpdatedAt: 0,
    staleTime: 5 * 60_000,
  });

  // A read that arrives while a guess waits knows better: 7 copies must not show as 1.
  const expected = waiting.filter(
    ({ isGuess, status, quantity }) => !isGuess || quantity > getUserPhotocardQuantity(data?.quantities, status),
  );

  return {
    data: photocardId && expected.length > 0 ? toUserPhotocardStatuses(photocardId, expected, data?.quantities) : data,
    error,
    /** The first read is under way. */
    isLoading: isLoading && !isFetched,
    /** The quantities have really been read, and none is a guess. */
    isKnown: isReallyRead(data) && !waiting.some(({ isGuess }) => isGuess),
    /** Asks the service, since what is shown may be older than a change on another device. A failure shows in `error`. */
    readAnew: async () => {
      if (!userId || !photocardId) return;
      const queryFn = () => fetchCurrentStatuses(userId, photocardId);
      await queryClient.fetchQuery({ queryKey, queryFn, staleTime: 0 }).catch(() => {});
    },
  };
}

function combineUserPhotocardStatusQueries(chunks: UseQueryResult<StatusMap>[]) {
  return {
    data: Object.assign({}, ...chunks.map(({ data }) => data)) as StatusMap,
    error: chunks.find(({ error }) => error)?.error ?? null,
    // Not after a failed refresh: what is known stays known.
    isError: chunks.some(({ isLoadingError }) => isLoadingError),
    isLoading: chunks.some(({ isLoading }) => isLoading),
    isComplete: chunks.every(({ data }) => data),
  };
}

/** The signed-in user's quantities of many cards. A card keeps its entry while the list around it changes. */
export function useUserPhotocardStatusesBatch(photocardIds: readonly string[]) {
  const userId = useSignedInUserId();
  const queries = useMemo(
    () =>
      buildUserPhotocardStatusBatchChunks(photocardIds).map((chunk) => ({
        ...deviceFirst,
        queryKey: userPhotocardKeys.statusesBatch(chunk, userId),
        queryFn: () => fetchStatusMap(userId!, chunk),
        enabled: Boolean(userId),
        gcTime: 300_000,
      })),
    [photocardIds, userId],
  );
  const { data, isComplete, ...state } = useQueries({ queries, combine: combineUserPhotocardStatusQueries });

  // A new page gives the last chunk a new key, under which nothing is known yet: its badges would blink.
  const [last, setLast] = useState({ read: data, shown: data });
  if (last.read !== data) setLast({ read: data, shown: isComplete ? data : { ...last.shown, ...data } });

  return { ...state, data: last.shown };
}

/** How many collectors hold the card in each status. */
export const usePhotocardCommunityStats = (photocardId: string | undefined) =>
  useQuery({
    queryKey: userPhotocardKeys.communityStats(photocardId),
    queryFn: async ({ signal }) => {
      const path = `/user-photocards/${pathSegment(photocardId ?? '')}/community-stats`;
      return (await apiClient.get<PhotocardCommunityCounts>(path, { signal })).data;
    },
    enabled: Boolean(photocardId),
    staleTime: 120_000,
  });

/** The collectors who hold the card in one status. */
export const usePhotocardCommunityUsers = (photocardId: string | undefined, status: CardStatus) =>
  useInfiniteQuery({
    queryKey: userPhotocardKeys.communityUsers(photocardId, status),
    queryFn: async ({ pageParam, signal }) => {
      const path = `/user-photocards/${pathSegment(photocardId ?? '')}/community/${pathSegment(status)}`;
      const params = { page: pageParam, pageSize: COLLECTORS_PAGE_SIZE };
      return (await apiClient.get<Pick<Page<ProfileSummary>, 'data' | 'total'>>(path, { params, signal })).data;
    },
    initialPageParam: 0,
    getNextPageParam: getNextPageParamByTotal,
    enabled: Boolean(photocardId),
    staleTime: 30_000,
  });
