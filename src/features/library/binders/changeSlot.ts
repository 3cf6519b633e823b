import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { shouldRetryMobileQuery } from '@/core/query/accountClient';
import type { Binder } from '@/domain/records/binders';
import type { SlotChange } from './optimisticChanges';
import { fetchBinder } from './queries';

/** The slot holds another card than the collector saw: it was put there on another device. */
class SlotTakenError extends Error {}

/** Names the text for a change of a slot that has failed. */
export const getSlotErrorKey = (error: unknown) =>
  error instanceof SlotTakenError ? 'binder.slotTaken' : 'binder.updateSlotError';

type CardIds = readonly (string | undefined)[];

/** By slot, once its last change has ended: the cards that may be there after a failure, of which the collector knows. */
const knownCards = new Map<string, Promise<CardIds>>();

/**
 * Sends the change, unless it would replace a card that the collector hasn't seen. Changes of one slot wait for each
 * other, so that the last choice counts, and each meets what the one before it has left.
 */
export function changeSlot(change: SlotChange): Promise<unknown> {
  const slot = `${change.pageId}:${change.slotIndex}`;
  const known = Promise.resolve(knownCards.get(slot)).then((ids = []) => [...ids, change.replacedId]);
  const outcome = known.then((ids) => send(change, ids));
  const afterFailure = async () => [...(await known), change.photocard?.id];
  knownCards.set(
    slot,
    outcome.then(() => [], afterFailure),
  );
  return outcome;
}

/** By binder: when its last read ends, and the read that begins then. */
const lastReads = new Map<string, Promise<void>>();
const nextReads = new Map<string, Promise<Binder | null>>();
const forget = () => {};

/**
 * Gives a binder as it is after the call. On a slow line that takes longer than the next card does: whoever comes before a
 * read has begun shares it.
 */
function readForChange(binderId: string): Promise<Binder | null> {
  const begin = () => {
    nextReads.delete(binderId);
    // Once more when it is lost, which would take the cards of all who share it.
    const read = fetchBinder(binderId).catch((error: unknown) => {
      if (!shouldRetryMobileQuery(0, error)) throw error;
      return fetchBinder(binderId);
    });
    lastReads.set(binderId, read.then(forget, forget));
    return read;
  };
  const read = nextReads.get(binderId) ?? Promise.resolve(lastReads.get(binderId)).then(begin);
  nextReads.set(binderId, read);
  return read;
}

async function send(
  { binderId, pageId, slotIndex, photocard, isPlaceholder = false }: SlotChange,
  replaceableIds: CardIds,
) {
  const binder = await readForChange(binderId);
  const page = binder?.pages.find(({ id }) => id === pageId);
  // A card that has left the catalogue has no record, and its slot shows as empty.
  const held = page?.slots.find((slot) => slot.slotIndex === slotIndex)?.photocard?.id;
  if (held && !replaceableIds.includes(held)) throw new SlotTakenError();

  const body = { photocardId: photocard?.id ?? null, isPlaceholder };
  return apiClient.put(`/binders/pages/${pathSegment(pageId)}/slots/${slotIndex}`, body);
}
