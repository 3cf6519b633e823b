import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import type { SlotChange } from './optimisticChanges';
import { fetchBinder } from './queries';

/** The slot holds another card than the collector saw: it was put there on another device. */
class SlotTakenError extends Error {}

/** Names the text for a change of a slot that has failed. */
export const getSlotErrorKey = (error: unknown) =>
  error instanceof SlotTakenError ? 'binder.slotTaken' : 'binder.updateSlotError';

/** By slot, the last change that was asked for. */
const lastChanges = new Map<string, Promise<unknown>>();

/**
 * Sends the change, unless it would replace a card that the collector hasn't seen. Changes of one slot wait for each
 * other, so that the last choice counts, and each meets what the one before it has left.
 */
export function changeSlot(change: SlotChange): Promise<unknown> {
  const slot = `${change.pageId}:${change.slotIndex}`;
  const outcome = Promise.allSettled([lastChanges.get(slot)]).then(() => send(change));
  lastChanges.set(slot, outcome);
  return outcome;
}

async function send({ binderId, pageId, slotIndex, photocard, isPlaceholder = false, replacedId }: SlotChange) {
  const binder = await fetchBinder(binderId);
  const page = binder?.pages.find(({ id }) => id === pageId);
  // A card that has left the catalogue has no record, and its slot shows as empty.
  const held = page?.slots.find((slot) => slot.slotIndex === slotIndex)?.photocard?.id;
  if (held && held !== replacedId) throw new SlotTakenError();

  const body = { photocardId: photocard?.id ?? null, isPlaceholder };
  return apiClient.put(`/binders/pages/${pathSegment(pageId)}/slots/${slotIndex}`, body);
}
