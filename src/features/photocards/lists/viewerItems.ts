import { clamp } from '@/domain/clamp';
import type { Photocard } from '@/domain/records/photocards';
import { getPhotocardSlotViewerItemKey, type PhotocardSlot } from './slots';

export interface PhotocardViewerItem {
  key: string;
  photocardId: string;
  memberId?: string;
  /** The place in the whole list, from 0. */
  absoluteIndex?: number;
  photocard: Photocard;
}

interface ViewerSlots {
  slots: readonly PhotocardSlot[];
  totalCount: number;
  /** The place in the whole list of the slot that `initialSlotKey` names; the others are counted from it. */
  initialAbsoluteIndex?: number;
  initialSlotKey: string;
  initialPhotocardId?: string;
}

/** No item has an `absoluteIndex` while the initial slot isn't among the slots. */
export function buildViewerItemsFromSlots({
  slots,
  totalCount,
  initialAbsoluteIndex,
  initialSlotKey,
  initialPhotocardId,
}: ViewerSlots): PhotocardViewerItem[] {
  const namesNoMember = initialSlotKey === initialPhotocardId;
  const anchor = slots.findIndex((slot) =>
    namesNoMember ? slot.photocard.id === initialPhotocardId : getPhotocardSlotViewerItemKey(slot) === initialSlotKey,
  );
  const start = anchor < 0 || initialAbsoluteIndex === undefined ? undefined : initialAbsoluteIndex - anchor;

  return slots.map((slot, index) => ({
    key: getPhotocardSlotViewerItemKey(slot),
    photocardId: slot.photocard.id,
    memberId: slot.slotContext?.memberId,
    absoluteIndex: start === undefined ? undefined : clamp(start + index, 0, totalCount - 1),
    photocard: slot.photocard,
  }));
}
