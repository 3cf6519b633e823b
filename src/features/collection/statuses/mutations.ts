import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { apiClient } from '@/core/api/client';
import { captureMobileException } from '@/core/errors/capture';
import { isSignedInAs, useSignedInUserId } from '@/core/session/authStore';
import type { CardStatus } from '@/domain/enums/photocards';
import type { UserPhotocardStatusChange } from '@/domain/records/collection';
import { recordDiscoveryTracking } from '@/features/engagement/recordDiscoveryTracking';
import { cancelStatusQueries, invalidateStatusQueries, invalidateUserCollectionQueries } from './invalidation';
import { userPhotocardKeys } from './keys';
import { markLocalCollectionStale, writeLocalQuantity } from './localCollection';
import { toUserPhotocardStatuses } from './quantities';
import { type CachedStatuses, isReallyRead } from './queries';
import { getWaitingChanges, sendInTurn, type WaitingChange } from './waitingChanges';

type CardInStatus = { photocardId: string; status: CardStatus };

/** They run even when the component that asked is gone, but not once its user has signed out. */
type ChangeCallbacks = { onSuccess?: (answer: UserPhotocardStatusChange) => void; onError?: (error: unknown) => void };

function refreshAfterChange(queryClient: QueryClient, { userId, photocardId }: WaitingChange): void {
  Promise.all([
    invalidateStatusQueries(queryClient, userId),
    queryClient.invalidateQueries({ queryKey: userPhotocardKeys.communityStats(photocardId) }),
    queryClient.invalidateQueries({ queryKey: userPhotocardKeys.communityUsersRoot() }),
    invalidateUserCollectionQueries(queryClient, userId),
  ]).catch((error: unknown) => captureMobileException(error, { operation: 'use-user-photocard.queryClient' }));
}

async function sendChange(queryClient: QueryClient, change: WaitingChange, path: string, body: CardInStatus) {
  const { userId, photocardId } = change;
  // It has waited for its turn, and would go out with the session of whoever has signed in since.
  if (!isSignedInAs(userId)) throw new Error('The account has changed');

  try {
    // A read that began before the answer may bring the old quantity, and would pass for fresh.
    const { data: answer } = await apiClient
      .post<UserPhotocardStatusChange>(path, body)
      .finally(() => cancelStatusQueries(queryClient, userId, photocardId));
    void writeLocalQuantity(userId, answer);
    if (isSignedInAs(userId)) {
      recordDiscoveryTracking(userId, answer.status, answer.quantity);
      queryClient.setQueryData<CachedStatuses>(userPhotocardKeys.statuses(photocardId, userId), (known) => ({
        ...toUserPhotocardStatuses(photocardId, [answer], known?.quantities),
        isPartial: !isReallyRead(known),
      }));
    }
    return answer;
  } catch (error) {
    // Perhaps only the answer was lost.
    markLocalCollectionStale(userId);
    throw error;
  } finally {
    if (isSignedInAs(userId)) refreshAfterChange(queryClient, change);
  }
}

function useStatusChange<Body extends CardInStatus>(
  path: string,
  expectQuantity: (body: Body, shown: number) => number,
) {
  const queryClient = useQueryClient();
  const userId = useSignedInUserId();
  const [pendingCount, setPendingCount] = useState(0);

  const mutate = (body: Body, { onSuccess, onError }: ChangeCallbacks = {}) => {
    if (!userId) return;
    const { photocardId, status } = body;
    const known = queryClient.getQueryData<CachedStatuses>(userPhotocardKeys.statuses(photocardId, userId));
    const shown = toUserPhotocardStatuses(photocardId, getWaitingChanges(userId, photocardId), known?.quantities);
    const quantity = expectQuantity(body, shown.quantities[status]);
    const change = { userId, photocardId, status, quantity, isGuess: !isReallyRead(known) };

    setPendingCount((count) => count + 1);
    void sendInTurn(change, () => sendChange(queryClient, change, path, body))
      .finally(() => setPendingCount((count) => count - 1))
      .then(
        (answer) => isSignedInAs(userId) && onSuccess?.(answer),
        (error: unknown) => isSignedInAs(userId) && onError?.(error),
      );
  };

  return { mutate, isPending: pendingCount > 0 };
}

/** Adds one copy. The service does the counting, so this is safe on a card whose quantities are unknown. */
export const useIncrementUserPhotocard = () =>
  useStatusChange<CardInStatus>('/user-photocards/increment', (_body, shown) => shown + 1);

/** A quantity of 0 takes the card out of the status. */
export const useSetUserPhotocardQuantity = () =>
  useStatusChange<CardInStatus & { quantity: number }>('/user-photocards/quantity', ({ quantity }) => quantity);
