import type { Photocard } from '@/domain/records/photocards';

/** One place in a list of cards. An album lists a card once for each of its members. */
export interface PhotocardSlot {
  photocard: Photocard;
  /** A pre-order benefit of the list's album. Unknown in a list from the device. */
  isPob?: boolean;
  slotContext?: { memberId: string; memberName?: string };
}

/** Tells the places of one list apart, also two places of the same card. */
function getViewerItemKey(photocardId: string, memberId?: string): string {
  return memberId ? `${photocardId}:${memberId}` : photocardId;
}

export function getPhotocardSlotViewerItemKey({ photocard, slotContext }: PhotocardSlot): string {
  return getViewerItemKey(photocard.id, slotContext?.memberId);
}

/** The slots of all loaded pages. One that two pages hold stands at its first place only. */
export function flattenPhotocardSlots(pages: readonly { data: readonly PhotocardSlot[] }[] = []): PhotocardSlot[] {
  const slotsByKey = new Map<string, PhotocardSlot>();
  for (const slot of pages.flatMap((page) => page.data)) {
    const key = getPhotocardSlotViewerItemKey(slot);
    if (!slotsByKey.has(key)) slotsByKey.set(key, slot);
  }
  return [...slotsByKey.values()];
}
