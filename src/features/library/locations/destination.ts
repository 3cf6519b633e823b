import type { Binder, PhysicalLocation } from '@/domain/records/binders';
import { sortBinderPages } from '../binders/pageModel';

/** The slot of a physical binder in which a link expects a card. */
export type PhysicalBinderTarget = { binderId: string; pageId: string; slotIndex: number; photocardId: string };

/** A target that was checked, with the place of its page in the binder. */
export type FoundBinderTarget = PhysicalBinderTarget & { pageIndex: number };

type PhysicalDestination =
  | { status: 'found'; binder: Binder; target: FoundBinderTarget; locations: PhysicalLocation[] }
  | { status: 'changed'; locations: PhysicalLocation[] };

export interface PhysicalBinderApi {
  getLocations: (photocardId: string) => Promise<PhysicalLocation[]>;
  /** Null when there is no such binder. */
  getBinder: (binderId: string) => Promise<Binder | null>;
}

/** Whether the card itself, not its placeholder, lies in that slot of a binder that is at home. */
export function holdsTarget(binder: Binder, { pageId, slotIndex, photocardId }: PhysicalBinderTarget): boolean {
  if (!binder.isPhysical || slotIndex < 0 || slotIndex >= binder.gridRows * binder.gridCols) return false;
  const slot = binder.pages.find(({ id }) => id === pageId)?.slots.find((record) => record.slotIndex === slotIndex);
  return slot?.photocardId === photocardId && !slot.isPlaceholder;
}

/** Checks a link against the binder as it is now. One that has gone stale gives the card's present places. */
export async function loadPhysicalBinderDestination(
  target: PhysicalBinderTarget,
  api: PhysicalBinderApi,
): Promise<PhysicalDestination> {
  const locations = await api.getLocations(target.photocardId);
  const isListed = locations.some(
    ({ binderId, pageId, slotIndex }) =>
      binderId === target.binderId && pageId === target.pageId && slotIndex === target.slotIndex,
  );
  if (!isListed) return { status: 'changed', locations };

  const binder = await api.getBinder(target.binderId);
  if (!binder || !holdsTarget(binder, target)) {
    // The binder has changed between the two reads, so the first list is stale too.
    return { status: 'changed', locations: await api.getLocations(target.photocardId) };
  }

  const pageIndex = sortBinderPages(binder.pages).findIndex(({ id }) => id === target.pageId);
  return { status: 'found', binder, target: { ...target, pageIndex }, locations };
}
