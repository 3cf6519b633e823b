import { captureMobileException } from '@/core/errors/capture';
import { isSignedInAs } from '@/core/session/authStore';
import type { CardStatus } from '@/domain/enums/photocards';
import type { UserPhotocardStatusChange, StatusQuantity } from '@/domain/records/collection';
import { CollectionSyncCancelledError } from '@/features/sync/engine/errors';
import { getCollectionSyncRuntime } from '@/features/sync/engine/runtime';

/* The statuses' side of the collection on the device. Its failures are reported and fail neither a read nor a change. */

/** Has an entry for every card, or for none while the device's collection is incomplete or stale. */
export async function readLocalStatusQuantities(
  userId: string,
  photocardIds: string[],
): Promise<Record<string, StatusQuantity[]>> {
  try {
    return await getCollectionSyncRuntime().store.readStatusQuantities(userId, photocardIds);
  } catch (error) {
    captureMobileException(error, { operation: 'collection-sync.read-status-quantities' });
    return {};
  }
}

/** Gives the function that ends the subscription. */
export const subscribeLocalCollection = (userId: string, onChange: () => void): (() => void) =>
  getCollectionSyncRuntime().sync.subscribe((changedUserId) => {
    if (changedUserId === userId) onChange();
  });

/** From now until the next sync, statuses come from the service. */
export const markLocalCollectionStale = (userId: string): void => getCollectionSyncRuntime().sync.invalidate(userId);

/** Brings a confirmed change into the stored views, which are stale from the moment of the call. */
export async function writeLocalQuantity(userId: string, { photocardId, status, quantity }: UserPhotocardStatusChange) {
  markLocalCollectionStale(userId);
  let isCardMissing = false;
  try {
    isCardMissing = !(await getCollectionSyncRuntime().store.applyQuantity(userId, photocardId, status, quantity));
  } catch (error) {
    captureMobileException(error, { operation: 'collection-sync.apply-quantity' });
  }
  // Whoever read between the first notice and the write has to read again.
  markLocalCollectionStale(userId);
  if (isCardMissing) await reconcileMissingCollectionSource(userId, status);
}

/** The answer to a change lacks the card itself: only a sync can bring it into a view that doesn't hold it yet. */
async function reconcileMissingCollectionSource(userId: string, status: CardStatus): Promise<void> {
  const { store, sync } = getCollectionSyncRuntime();
  try {
    const isViewStored = Boolean(await store.readProgress(userId, { status }));
    if (!isViewStored || !isSignedInAs(userId)) return;
    await sync.refresh(userId, { status }, { priority: 'background' });
  } catch (error) {
    if (error instanceof CollectionSyncCancelledError) return;
    captureMobileException(error, { operation: 'collection-sync.reconcile-missing-source' });
  }
}
