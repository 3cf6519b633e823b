import type { ByContextV3Page } from '@/features/photocards/lists/photocardList';
import {
  flattenPhotocardSlots,
  getPhotocardSlotViewerItemKey,
  type PhotocardSlot,
} from '@/features/photocards/lists/slots';
import { buildViewerItemsFromSlots, type PhotocardViewerItem } from '@/features/photocards/lists/viewerItems';

/** What the carousel knows of its list. It outlasts the pages that told it, which are dropped on a long way. */
interface PlacedSlots {
  /** Empty until the initial card has been found. */
  items: PhotocardViewerItem[];
  /** Among the items at the time when the card was found; -1 before. */
  initialIndex: number;
  reportedTotal?: number;
}

export const NOTHING_PLACED: PlacedSlots = { items: [], initialIndex: -1 };

/** Without a member, any slot of the card is meant. */
type InitialSlot = { photocardId: string; memberId?: string };

/** The place in the whole list of the first slot, by any slot that had one before. */
function carryStart(slots: PhotocardSlot[], before: PhotocardViewerItem[]): number | undefined {
  const places = new Map(before.map(({ key, absoluteIndex }) => [key, absoluteIndex]));
  for (const [index, slot] of slots.entries()) {
    const place = places.get(getPhotocardSlotViewerItemKey(slot));
    if (place !== undefined) return place - index;
  }
  return undefined;
}

/** Gives each slot of the loaded pages its place in the whole list. */
export function placeSlots(before: PlacedSlots, pages: ByContextV3Page[], initial: InitialSlot): PlacedSlots {
  const slots = flattenPhotocardSlots(pages);
  const reportedTotal = pages.find(({ total }) => total > 0)?.total ?? before.reportedTotal;
  const index = slots.findIndex(
    ({ photocard, slotContext }) =>
      photocard.id === initial.photocardId && (!initial.memberId || slotContext?.memberId === initial.memberId),
  );
  const initialIndex = before.initialIndex >= 0 ? before.initialIndex : index;
  if (!slots[0] || initialIndex < 0) return { items: [], initialIndex, reportedTotal };

  const initialPlace = pages.find((page) => page.absoluteCurrentIndex !== undefined)?.absoluteCurrentIndex;
  const start = index >= 0 && initialPlace !== undefined ? initialPlace - index : carryStart(slots, before.items);
  const items = buildViewerItemsFromSlots({
    slots,
    totalCount: reportedTotal ?? slots.length,
    initialSlotKey: getPhotocardSlotViewerItemKey(slots[0]),
    initialAbsoluteIndex: pages[0]?.hasPrevious ? start : 0,
  });
  return { items, initialIndex, reportedTotal };
}
