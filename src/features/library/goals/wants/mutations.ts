import { mutationOptions, type QueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { captureMobileException } from '@/core/errors/capture';
import { queryKeysV3 } from '@/core/query/keys';
import { isSignedInAs } from '@/core/session/authStore';
import type { GoalWantResult } from '@/domain/records/goals';
import { invalidateStatusQueries, invalidateUserCollectionQueries } from '@/features/collection/statuses/invalidation';
import { userPhotocardKeys } from '@/features/collection/statuses/keys';
import { CollectionSyncCancelledError } from '@/features/sync/engine/errors';
import { getCollectionSyncRuntime } from '@/features/sync/engine/runtime';
import { goalPath } from '../queries';

type GoalWantAddition = { userId: string; goalId: string; photocardIds: string[] };

async function writeLocalWants(userId: string, { wantedCards }: GoalWantResult) {
  const { store, sync } = getCollectionSyncRuntime();
  sync.invalidate(userId);
  try {
    for (const { photocardId, quantity } of wantedCards)
      await store.applyQuantity(userId, photocardId, 'want', quantity);
  } catch (error) {
    captureMobileException(error, { operation: 'collection-sync.goal-wanted' });
  }
  // Whoever read between the first notice and the writes has to read again.
  sync.invalidate(userId);
}

async function invalidateWants(queryClient: QueryClient, userId: string, { wantedCards }: GoalWantResult) {
  // One pass over the cache for up to a thousand cards.
  const cardIds = new Set<unknown>(wantedCards.map(({ photocardId }) => photocardId));
  await Promise.all([
    invalidateUserCollectionQueries(queryClient, userId),
    invalidateStatusQueries(queryClient, userId),
    queryClient.invalidateQueries({ queryKey: queryKeysV3.trading.matchesRoot(userId) }),
    queryClient.invalidateQueries({
      queryKey: userPhotocardKeys.all(),
      predicate: ({ queryKey: [, kind, cardId] }) =>
        (kind === 'community-stats' || kind === 'community-users') && cardIds.has(cardId),
    }),
  ]);
}

/** The answer lacks the cards themselves: only a sync brings them into the device's view of the wants. */
function refreshLocalWants(userId: string) {
  getCollectionSyncRuntime()
    .sync.refresh(userId, { status: 'want' })
    .catch((error: unknown) => {
      if (error instanceof CollectionSyncCancelledError) return;
      captureMobileException(error, { operation: 'collection-sync.goal-wanted-refresh' });
    });
}

/** Adds cards of a goal to the wants. It has succeeded once all on screen that shows them was read again. */
export const addGoalWantMutationOptions = (queryClient: QueryClient) =>
  mutationOptions({
    mutationFn: async ({ goalId, photocardIds }: GoalWantAddition) =>
      (await apiClient.post<GoalWantResult>(`${goalPath(goalId)}/want`, { photocardIds })).data,
    onSuccess: async (answer, { userId }) => {
      await writeLocalWants(userId, answer);
      if (!isSignedInAs(userId)) return;
      await invalidateWants(queryClient, userId, answer);
      refreshLocalWants(userId);
    },
  });
