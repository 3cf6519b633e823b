import { useMutation, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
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
import { type CachedStatuses, isReallyRead, type WaitingChange } from './queries';

type CardInStatus = { userId: string; photocardId: string; status: CardStatus };

type SendChange = (card: CardInStatus) => Promise<UserPhotocardStatusChange>;

/** They run even when the component that asked is gone, but not once its user has signed out. */
type ChangeCallbacks = { onSuccess?: (answer: UserPhotocardStatusChange) => void; onError?: (error: unknown) => void };

async function post({ userId, photocardId, status }: CardInStatus, path: string, body?: { quantity: number }) {
  // It has waited for its turn, and would go out with the session of whoever has signed in since.
  if (!isSignedInAs(userId)) throw new Error('The account has changed');
  // Repeated by the browser, it still counts once.
  const options = { changeId: randomUuid() };
  return (await apiClient.post<UserPhotocardStatusChange>(path, { photocardId, status, ...body }, options)).data;
}

const addCopy: SendChange = (card) => post(card, '/user-photocards/increment');

const setQuantity = (card: CardInStatus, quantity: number) => post(card, '/user-photocards/quantity', { quantity });

const takeCopy: SendChange = async (card) => {
  const { quantities } = await fetchCurrentStatuses(card.userId, card.photocardId);
  return setQuantity(card, Math.max(0, getUserPhotocardQuantity(quantities, card.status) - 1));
};

/**
 * The changes of the signed-in user's own copies of a card. None is reckoned from what is on screen, which may be unknown
 * or older than a change on another device.
 */
export function useUserPhotocardChanges(photocardId: string) {
  const queryClient = useQueryClient();
  const userId = useSignedInUserId() ?? '';
  const queryKey = userPhotocardKeys.statuses(photocardId, userId);
  const mutationKey = userPhotocardKeys.changes(photocardId, userId);

  const { mutateAsync, isPending } = useMutation({
    mutationKey,
    // One after the other: side by side, an older quantity could reach the service last.
    scope: { id: mutationKey.join(':') },
    mutationFn: ({ status, send }: WaitingChange & { send: SendChange }) =>
      // A read that began before the answer may bring the old quantity, and would pass for fresh.
      send({ userId, photocardId, status }).finally(() => cancelStatusQueries(queryClient, userId, photocardId)),
    onSuccess: (answer) => {
      void writeLocalQuantity(userId, answer);
      if (!isSignedInAs(userId)) return;
      recordDiscoveryTracking(userId, answer.status, answer.quantity);
      queryClient.setQueryData<CachedStatuses>(queryKey, (known) => ({
        ...toUserPhotocardStatuses(photocardId, [answer], known?.quantities),
        isPartial: !isReallyRead(known),
      }));
    },
    // Perhaps only the answer was lost.
    onError: () => markLocalCollectionStale(userId),
    onSettled: () => {
      if (!isSignedInAs(userId)) return;
      void invalidateStatusQueries(queryClient, userId);
      void queryClient.invalidateQueries({ queryKey: userPhotocardKeys.communityStats(photocardId) });
      void queryClient.invalidateQueries({ queryKey: userPhotocardKeys.communityUsersRoot() });
      void invalidateUserCollectionQueries(queryClient, userId);
    },
  });

  const createChange =
    (send: SendChange, expectQuantity: (shown: number) => number) =>
    (status: CardStatus, { onSuccess, onError }: ChangeCallbacks = {}) => {
      const known = queryClient.getQueryData<CachedStatuses>(queryKey);
      const waiting = queryClient.getMutationCache().findAll({ mutationKey, status: 'pending' });
      const expected = waiting.map(({ state }) => state.variables as WaitingChange);
      const shown = toUserPhotocardStatuses(photocardId, expected, known?.quantities);
      const quantity = expectQuantity(shown.quantities[status]);

      // Not `mutate`, whose callbacks go with the component.
      mutateAsync({ status, quantity, isGuess: !isReallyRead(known), send }).then(
        (answer) => isSignedInAs(userId) && onSuccess?.(answer),
        (error: unknown) => isSignedInAs(userId) && onError?.(error),
      );
    };

  return {
    isPending,
    addCopy: createChange(addCopy, (shown) => shown + 1),
    /** With the last copy, the card leaves the status. */
    takeCopy: createChange(takeCopy, (shown) => Math.max(0, shown - 1)),
    removeCard: createChange(
      (card) => setQuantity(card, 0),
      () => 0,
    ),
  };
}
