import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { apiClient } from '@/core/api/client';
import { captureMobileException } from '@/core/errors/capture';
import { isSignedInAs, useSignedInUserId } from '@/core/session/authStore';
import type { CardStatus } from '@/domain/enums/photocards';
import type { UserPhotocardStatusChange } from '@/domain/records/collection';
import { recordDiscoveryTracking } from '@/features/engagement/recordDiscoveryTracking';
import { randomUuid } from '@/platform/random';
import { fetchCurrentStatuses } from './fetchStatuses';
import { cancelStatusQueries, invalidateStatusQueries, invalidateUserCollectionQueries } from './invalidation';
import { userPhotocardKeys } from './keys';
import { markLocalCollectionStale, writeLocalQuantity } from './localCollection';
import { getUserPhotocardQuantity, toUserPhotocardStatuses } from './quantities';
import { type CachedStatuses, isReallyRead } from './queries';
import { getWaitingChanges, sendInTurn, type WaitingChange } from './waitingChanges';

type CardInStatus = { photocardId: string; status: CardStatus };

type SendChange = (change: WaitingChange) => Promise<UserPhotocardStatusChange>;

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

async function sendChange(queryClient: QueryClient, change: WaitingChange, send: SendChange) {
  const { userId, photocardId } = change;
  try {
    // A read that began before the answer may bring the old quantity, and would pass for fresh.
    const answer = await send(change).finally(() => cancelStatusQueries(queryClient, userId, photocardId));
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

async function post({ userId, photocardId, status }: WaitingChange, path: string, body?: { quantity: number }) {
  // It has waited for its turn, and would go out with the session of whoever has signed in since.
  if (!isSignedInAs(userId)) throw new Error('The account has changed');
  // Repeated by the browser, it still counts once.
  const options = { changeId: randomUuid() };
  return (await apiClient.post<UserPhotocardStatusChange>(path, { photocardId, status, ...body }, options)).data;
}

const addCopy: SendChange = (change) => post(change, '/user-photocards/increment');

const setQuantity = (change: WaitingChange, quantity: number) =>
  post(change, '/user-photocards/quantity', { quantity });

const takeCopy: SendChange = async (change) => {
  const { quantities } = await fetchCurrentStatuses(change.userId, change.photocardId);
  return setQuantity(change, Math.max(0, getUserPhotocardQuantity(quantities, change.status) - 1));
};

/**
 * The changes of the signed-in user's own copies. None is reckoned from what is on screen, which may be unknown or older
 * than a change on another device.
 */
export function useUserPhotocardChanges() {
  const queryClient = useQueryClient();
  const userId = useSignedInUserId();
  const [pendingCount, setPendingCount] = useState(0);

  const createChange =
    (send: SendChange, expectQuantity: (shown: number) => number) =>
    ({ photocardId, status }: CardInStatus, { onSuccess, onError }: ChangeCallbacks = {}) => {
      if (!userId) return;
      const known = queryClient.getQueryData<CachedStatuses>(userPhotocardKeys.statuses(photocardId, userId));
      const shown = toUserPhotocardStatuses(photocardId, getWaitingChanges(userId, photocardId), known?.quantities);
      const quantity = expectQuantity(shown.quantities[status]);
      const change = { userId, photocardId, status, quantity, isGuess: !isReallyRead(known) };

      setPendingCount((count) => count + 1);
      void sendInTurn(change, () => sendChange(queryClient, change, send))
        .finally(() => setPendingCount((count) => count - 1))
        .then(
          (answer) => isSignedInAs(userId) && onSuccess?.(answer),
          (error: unknown) => isSignedInAs(userId) && onError?.(error),
        );
    };

  return {
    isPending: pendingCount > 0,
    addCopy: createChange(addCopy, (shown) => shown + 1),
    /** With the last copy, the card leaves the status. */
    takeCopy: createChange(takeCopy, (shown) => Math.max(0, shown - 1)),
    removeCard: createChange(
      (change) => setQuantity(change, 0),
      () => 0,
    ),
  };
}
