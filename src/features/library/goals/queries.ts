import { infiniteQueryOptions, type QueryClient, queryOptions, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { queryKeysV3 } from '@/core/query/keys';
import { useAuthStore } from '@/core/session/authStore';
import type { CollectionGoal, GoalWantPreview } from '@/domain/records/goals';
import type { Photocard } from '@/domain/records/photocards';
import { fetchHydratedPhotocards } from '@/features/photocards/lists/servicePages';

/** Stands in a goal's address for the one that is still to be created. */
export const NEW_GOAL_ID = 'new';

export const CARDS_PER_PAGE = 30;

/** They lie under the user's collection, so that every change of a status makes them stale. */
export const goalKeys = {
  /** Also the prefix of all the others. */
  list: (userId: string) => [...queryKeysV3.userCollection.all(userId), 'goals'] as const,
  detail: (userId: string, goalId: string) => [...goalKeys.list(userId), goalId] as const,
  wantPreview: (userId: string, goalId: string) => [...goalKeys.detail(userId, goalId), 'want-preview'] as const,
};

/** Without a record when the service doesn't know the card. */
export type GoalCardRecord = { id: string; photocard?: Photocard };

export const goalPath = (goalId: string) => `/collection-goals/${pathSegment(goalId)}`;

/** Whose goals are shown; empty while nobody is signed in. */
export const useGoalOwnerId = () => useAuthStore((state) => state.user?.id ?? '');

const goalsQueryOptions = (userId: string) =>
  queryOptions({
    queryKey: goalKeys.list(userId),
    queryFn: async ({ signal }) => (await apiClient.get<CollectionGoal[]>('/collection-goals', { signal })).data,
    enabled: userId !== '',
    staleTime: 0,
  });

/** Gives null for a goal that is gone or somebody else's. */
export const fetchGoal = async (goalId: string, signal?: AbortSignal) =>
  (await apiClient.get<CollectionGoal | null>(goalPath(goalId), { signal })).data;

export const goalQueryOptions = (userId: string, goalId: string) =>
  queryOptions({
    queryKey: goalKeys.detail(userId, goalId),
    queryFn: ({ signal }) => fetchGoal(goalId, signal),
    enabled: userId !== '' && goalId !== NEW_GOAL_ID,
    staleTime: 0,
  });

/**
 * The records of a goal's cards. Each page brings the first of `ids` that none has brought yet, so what has loaded stays
 * when the cards change places. No status is in these records: they lie outside the collection, whose every change would
 * read all pages again.
 */
export const goalCardsQueryOptions = (userId: string, goalId: string, ids: readonly string[]) =>
  infiniteQueryOptions({
    queryKey: ['goal-cards', userId, goalId],
    queryFn: async ({ pageParam, signal }) => {
      const pageIds = pageParam ?? ids.slice(0, CARDS_PER_PAGE);
      const photocards = await fetchHydratedPhotocards(pageIds, 'reduced', signal);
      return pageIds.map((id): GoalCardRecord => ({ id, photocard: photocards.find((card) => card.id === id) }));
    },
    initialPageParam: undefined as string[] | undefined,
    getNextPageParam: (_lastPage, pages) => {
      const loadedIds = new Set(pages.flat().map(({ id }) => id));
      const nextIds = ids.filter((id) => !loadedIds.has(id)).slice(0, CARDS_PER_PAGE);
      return nextIds.length > 0 ? nextIds : undefined;
    },
    enabled: userId !== '' && ids.length > 0,
    staleTime: 60_000,
  });

export const goalWantPreviewQueryOptions = (userId: string, goalId: string) =>
  queryOptions({
    queryKey: goalKeys.wantPreview(userId, goalId),
    queryFn: async ({ signal }) => (await apiClient.get<GoalWantPreview>(`${goalPath(goalId)}/want`, { signal })).data,
    enabled: userId !== '' && goalId !== '',
    staleTime: 0,
    refetchOnMount: 'always',
  });

export function useGoals(enabled = true) {
  const userId = useGoalOwnerId();
  return useQuery({ ...goalsQueryOptions(userId), enabled: enabled && userId !== '' });
}

export const useGoal = (goalId: string) => useQuery(goalQueryOptions(useGoalOwnerId(), goalId));

/** A goal's name as the list last told it, for a header that is drawn before the goal has arrived. */
export const getListedGoalName = (queryClient: QueryClient, userId: string, goalId: unknown): string | undefined =>
  queryClient.getQueryData(goalsQueryOptions(userId).queryKey)?.find(({ id }) => id === goalId)?.name;
