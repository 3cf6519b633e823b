/*
 * Turns a change of a slot, a page name or the page order into a function from the old binder to
 * the new one. `useChangedBinder` lays it over the shown binder while the request is under way,
 * and on success `useBinderMutation` writes it into the cached one. The updates copy what they
 * change and set values instead of toggling them, so a second run gives the same binder.
 */
import type { Binder, BinderPage } from '@/domain/records/binders';
import type { Photocard } from '@/domain/records/photocards';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { orderBinderPagesByIds } from './pageModel';

/** What a change makes of its binder. Applied to a binder that has changed already, it changes nothing more. */
export type OptimisticChange = { binderId: string; update: (binder: Binder) => Binder };

export type SlotChange = {
  binderId: string;
  pageId: string;
  slotIndex: number;
  /** Null empties the slot. */
  photocard: Photocard | null;
  isPlaceholder?: boolean;
  /** The card that the collector saw in the slot, if any. */
  replacedId?: string;
};

export type PageNameChange = { binderId: string; pageId: string; name: string | null };

export type PageOrderChange = { binderId: string; pageIds: readonly string[] };

/**
 * With a `pageId` that the binder doesn't have, all pages stay as they are.
 */
const mapPage = (binder: Binder, pageId: string, update: (page: BinderPage) => BinderPage): Binder => ({
  ...binder,
  pages: binder.pages.map((page) => (page.id === pageId ? update(page) : page)),
});

function withGridImage(photocard: Photocard): Photocard {
  const image = resolveImageForSurface('grid', photocard.imageVariants) ?? photocard.image;
  return image === photocard.image ? photocard : { ...photocard, image };
}

export const slotChange = ({ binderId, pageId, slotIndex, photocard, isPlaceholder = false }: SlotChange) => ({
  binderId,
  update: (binder: Binder) =>
    mapPage(binder, pageId, (page) => {
      // The old record goes first, so the slot never holds two: filling slot 1 of 0, 1, 2 leaves
      // the order 0, 2, 1. That order does no harm, as `buildIndexedBinderSlots` looks slots up by
      // their index.
      const others = page.slots.filter((slot) => slot.slotIndex !== slotIndex);
      if (!photocard) return { ...page, slots: others };
      const card = { photocardId: photocard.id, photocard: withGridImage(photocard) };
      return { ...page, slots: [...others, { pageId, slotIndex, isPlaceholder, ...card }] };
    }),
});

export const pageNameChange = ({ binderId, pageId, name }: PageNameChange) => ({
  binderId,
  update: (binder: Binder) => mapPage(binder, pageId, (page) => ({ ...page, name })),
});

export const pageOrderChange = ({ binderId, pageIds }: PageOrderChange) => ({
  binderId,
  // Positions are counted anew from 0, because `sortBinderPages` goes by `position`: pages a, b, c
  // with the order c, a become c 0, a 1, b 2.
  update: (binder: Binder): Binder => ({
    ...binder,
    pages: orderBinderPagesByIds(binder.pages, pageIds).map((page, position) => ({ ...page, position })),
  }),
});
