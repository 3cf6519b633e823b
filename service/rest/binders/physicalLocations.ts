/*
 * Finds the slots of a user's physical binders that hold a given card, by joining slots to their
 * pages and binders, in the order of binder, page and slot.
 */
import type { PhysicalLocation } from '@/domain/records/binders';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';

/** Where a card lies in a collector's real binders. A placeholder only keeps a slot free for it. */
export function listPhysicalLocations(database: Database, userId: string, photocardId: string): PhysicalLocation[] {
  const places = database.all(
    query
      .selectFrom('binderSlot')
      .innerJoin('binderPage', 'binderPage.id', 'pageId')
      .innerJoin('binder', 'binder.id', 'binderId')
      .select(['binderId', 'binder.name as binderName', 'pageId', 'binderPage.position', 'slotIndex'])
      .where((eb) => eb.and({ userId, photocardId, isPhysical: true, isPlaceholder: false }))
      .orderBy('binder.position')
      .orderBy('binderPage.position')
      .orderBy('slotIndex'),
  );
  // Positions and slot indexes count from 0, the numbers for people from 1: position 2 with
  // slotIndex 0 becomes page 3, slot 1. `position` is dropped from the result, `slotIndex` stays.
  return places.map(({ position, ...place }) => ({
    ...place,
    pageNumber: position + 1,
    slotNumber: place.slotIndex + 1,
  }));
}
