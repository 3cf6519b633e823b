import type { Binder, BinderPage, BinderSlotRecord } from '@/domain/records/binders';
import type { Photocard } from '@/domain/records/photocards';
import { resolveImageForSurface } from '@/ui/image/imageVariants';

/** A change that shows in the cached binder before the service has answered. */
export interface OptimisticChange<Change> {
  getBinderId(change: Change): string;
  apply(binder: Binder, change: Change): Binder;
  /** Takes back this change alone: others may have been made, or saved, since the binder was as `before`. */
  revert(binder: Binder, change: Change, before: Binder): Binder;
}

export type SlotChange = {
  binderId: string;
  pageId: string;
  slotIndex: number;
  /** Null empties the slot. */
  photocardId: string | null;
  isPlaceholder?: boolean;
  /** Shown in the slot at once. */
  photocard?: Photocard;
};

export type PageNameChange = { binderId: string; pageId: string; name: string | null };

export type PageOrderChange = { binderId: string; pageIds: readonly string[] };

const getBinderId = ({ binderId }: { binderId: string }) => binderId;

const findPage = (binder: Binder, pageId: string) => binder.pages.find(({ id }) => id === pageId);

const findSlot = (page: BinderPage | undefined, slotIndex: number) =>
  page?.slots.find((slot) => slot.slotIndex === slotIndex);

const mapPage = (binder: Binder, pageId: string, update: (page: BinderPage) => BinderPage): Binder => ({
  ...binder,
  pages: binder.pages.map((page) => (page.id === pageId ? update(page) : page)),
});

function withSlot(page: BinderPage, slotIndex: number, record: BinderSlotRecord | undefined): BinderPage {
  const old = findSlot(page, slotIndex);
  if (!old) return record ? { ...page, slots: [...page.slots, record] } : page;
  return { ...page, slots: page.slots.flatMap((slot) => (slot === old ? (record ?? []) : slot)) };
}

function withGridImage(photocard: Photocard): Photocard {
  const image = resolveImageForSurface('grid', photocard.imageVariants) ?? photocard.image;
  return image === photocard.image ? photocard : { ...photocard, image };
}

/** The page after a change of one of its slots; any other page comes back as it is. */
function updatePageSlot(page: BinderPage, change: Omit<SlotChange, 'binderId'>): BinderPage {
  const { pageId, slotIndex, photocardId, isPlaceholder = false } = change;
  if (page.id !== pageId) return page;
  if (photocardId === null) return withSlot(page, slotIndex, undefined);

  const photocard = change.photocard ? withGridImage(change.photocard) : findSlot(page, slotIndex)?.photocard;
  return withSlot(page, slotIndex, { pageId, slotIndex, photocardId, isPlaceholder, photocard });
}

export const slotChange: OptimisticChange<SlotChange> = {
  getBinderId,
  apply: (binder, change) => ({ ...binder, pages: binder.pages.map((page) => updatePageSlot(page, change)) }),
  revert: (binder, { pageId, slotIndex, photocardId }, before) =>
    mapPage(binder, pageId, (page) => {
      const isOvertaken = (findSlot(page, slotIndex)?.photocardId ?? null) !== photocardId;
      return isOvertaken ? page : withSlot(page, slotIndex, findSlot(findPage(before, pageId), slotIndex));
    }),
};

export const pageNameChange: OptimisticChange<PageNameChange> = {
  getBinderId,
  apply: (binder, { pageId, name }) => mapPage(binder, pageId, (page) => ({ ...page, name })),
  revert: (binder, { pageId, name }, before) =>
    mapPage(binder, pageId, (page) =>
      page.name === name ? { ...page, name: findPage(before, pageId)?.name ?? null } : page,
    ),
};

export const pageOrderChange: OptimisticChange<PageOrderChange> = {
  getBinderId,
  apply: (binder, { pageIds }) => ({
    ...binder,
    pages: pageIds.flatMap((pageId, position) => {
      const page = findPage(binder, pageId);
      return page ? { ...page, position } : [];
    }),
  }),
  revert: (binder, { pageIds }, before) => {
    const leftOut = before.pages.filter(({ id }) => !pageIds.includes(id) && !findPage(binder, id));
    const movedBack = binder.pages.map((page) => ({ ...page, position: (findPage(before, page.id) ?? page).position }));
    return { ...binder, pages: [...movedBack, ...leftOut] };
  },
};
