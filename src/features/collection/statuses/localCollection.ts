import { captureMobileException } from '@/core/errors/capture';
import { isSignedInAs } from '@/core/session/authStore';
import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import type { UserPhotocardStatusChange, StatusQuantity } from '@/domain/records/collection';
import { CollectionSyncCancelledError } from '@/features/sync/engine/errors';
import { getCollectionSyncRuntime } from '@/features/sync/engine/runtime';

/* The statuses' side of the collection on the device. Its failures are reported and fail neither a read nor a change. */

/** The age from which the device's answers are checked. */
const FRESH_MS = 60_000;

const ANY_CARD = 'any';

/**
 * Has an entry for every card, or for none while the device's collection is incomplete or stale. What another device has
 * changed arrives later: an old collection is brought up to date behind the answer, and its subscribers are told.
 */
export async function readLocalStatusQuantities(
  userId: string,
  photocardIds: string[],
): Promise<Record<string, StatusQuantity[]>> {
  try {
    const quantities = await getCollectionSyncRuntime().store.readStatusQuantities(userId, photocardIds);
    if (Object.keys(quantities).length > 0) void refreshOldViews(userId);
    return quantities;
  } catch (error) {
    captureMobileException(error, { operation: 'collection-sync.read-status-quantities' });
    return {};
  }
}

async function refreshOldViews(userId: string): Promise<void> {
  const { store, sync } = getCollectionSyncRuntime();
  const refreshIfOld = async (status: CardStatus) => {
    const view = await store.readProgress(userId, { status });
    // Whole: a refresh that has to begin the view anew would leave only its first page.
    if (view && Date.now() - view.updatedAt > FRESH_MS) await sync.prepare(userId, status, { priority: 'interactive' });
  };
  // The next read tries again.
  await Promise.all(ALL_CARD_STATUSES.map(refreshIfOld)).catch(() => {});
}

/**
 * Tells when the device's answers may have changed, and whether that is for being stale: no read that was under way then
 * gives an old one. Gives the function that ends the subscription.
 */
export function subscribeLocalCollection(userId: string, onChange: (isStale: boolean) => void): () => void {
  let couldAnswer = true;
  return getCollectionSyncRuntime().sync.subscribe(async (changedUserId, isStale) => {
    if (changedUserId !== userId) return;
    const canAnswer = !isStale && ANY_CARD in (await readLocalStatusQuantities(userId, [ANY_CARD]));
    // Every page of a long list arrives here. While the device can't answer, each would send all grids to the service:
    // only the first is news, since it may have shown that another device has changed the collection.
    if (isStale || canAnswer || couldAnswer) onChange(isStale);
    couldAnswer = canAnswer;
  });
}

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
