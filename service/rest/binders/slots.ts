/*
 * Puts cards into binder slots, singly or in bulk. Both ways check the owner, the bounds of the
 * grid and the cards before they write. The bulk way lists the free places from a start slot on,
 * pairs them with the cards in their order, and records the counts under the caller's operation
 * id.
 */
import type { z } from 'zod';
import type { Binder, BinderBulkAddResult } from '@/domain/records/binders';
import type { addBinderPhotocardsSchema, updateBinderSlotSchema } from '@/domain/schemas/binder';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { ServiceError } from '../../http/ServiceError';
import { requirePhotocards } from '../photocards/requirePhotocards';
import { requireOwnBinder, requireOwnPage } from './ownership';
import { checkPageOrder, readPageIds } from './pages';

type Place = { pageId: string; slotIndex: number };
type Grid = Pick<Binder, 'id' | 'gridRows' | 'gridCols'>;
type Slot = Place & z.output<typeof updateBinderSlotSchema>;
type BulkAdd = z.output<typeof addBinderPhotocardsSchema>;

/** Without a card it empties the slot. */
export function setSlot(database: Database, userId: string, slot: Slot): void {
  const { pageId, slotIndex, photocardId } = slot;
  // `requireOwnPage` returns the page's binder, whose grid sets the bounds for the index.
  checkSlotIndex(requireOwnPage(database, userId, pageId), slotIndex);
  if (photocardId === null) {
    database.run(query.deleteFrom('binderSlot').where((eb) => eb.and({ pageId, slotIndex })));
    return;
  }
  requirePhotocards(database, [photocardId]);
  // Replacing drops the old row as a whole, so nothing of the slot's earlier content survives in
  // columns that the new values leave out.
  database.run(query.replaceInto('binderSlot').values(slot));
}

/** Fills free slots from the start slot on; cards that find none are ignored. A repeat gets the first result. */
export function addCards(database: Database, userId: string, binderId: string, bulk: BulkAdd): BinderBulkAddResult {
  const { operationId, photocardIds } = bulk;
  const binder = requireOwnBinder(database, userId, binderId);
  const earlier = database.get(
    query
      .selectFrom('binderBulkAdd')
      .select(['addedCount', 'ignoredCount'])
      .where((eb) => eb.and({ userId, operationId })),
  );
  // Comes before the checks on cards and pages, so a repeat still gets its answer when the binder
  // has changed since.
  if (earlier) return earlier;

  requirePhotocards(database, photocardIds);
  const slots = findFreePlaces(database, binder, bulk)
    .slice(0, photocardIds.length)
    .map((place, index) => ({ ...place, photocardId: photocardIds[index] }));
  // An insert without rows is not valid SQL. Replacing is needed because a free slot may already
  // have a row, only without a card.
  if (slots.length > 0) database.run(query.replaceInto('binderSlot').values(slots));

  // Five cards for three free places give 3 added and 2 ignored. The counts are recorded even if
  // nothing was added.
  const result = { addedCount: slots.length, ignoredCount: photocardIds.length - slots.length };
  database.run(query.insertInto('binderBulkAdd').values({ userId, operationId, ...result }));
  return result;
}

/** Goes by the order that the collector sees, which may not be saved yet. */
function findFreePlaces(database: Database, binder: Grid, { startPageId, startSlotIndex, pageIds }: BulkAdd): Place[] {
  const savedOrder = readPageIds(database, binder.id);
  // Pages that the given order leaves out get no cards, even if they have free slots.
  const order = pageIds ?? savedOrder;
  checkPageOrder(order, savedOrder);
  // Without this check `indexOf` would give -1 below, and `slice(-1)` would start on the last
  // page.
  if (!order.includes(startPageId)) throw new ServiceError(422, 'The start page is not among the pages');
  checkSlotIndex(binder, startSlotIndex);

  const filledOn = database.groups(
    query
      .selectFrom('binderSlot')
      .select(['pageId as ownerId', 'slotIndex'])
      .where('pageId', 'in', order)
      .where('photocardId', 'is not', null),
  );
  // For pages a and b on a 2 by 2 grid, starting on a at slot 3, this leaves a3, b0, b1, b2 and
  // b3, from which the filled ones then go. The start must be cut off before the filter, while
  // list index and slot index still agree.
  return order
    .slice(order.indexOf(startPageId))
    .flatMap((pageId) => Array.from({ length: countSlots(binder) }, (_, slotIndex) => ({ pageId, slotIndex })))
    .slice(startSlotIndex)
    .filter(({ pageId, slotIndex }) => !filledOn(pageId).some((filled) => filled.slotIndex === slotIndex));
}

const countSlots = ({ gridRows, gridCols }: Grid) => gridRows * gridCols;

function checkSlotIndex(binder: Grid, slotIndex: number): void {
  if (slotIndex < 0 || slotIndex >= countSlots(binder)) throw new ServiceError(422, 'The page has no such slot');
}
