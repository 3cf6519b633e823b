/*
 * Adds, renames, reorders and deletes the pages of a binder, each after a check that the user owns
 * it. Positions run from 0 without gaps. A new page relies on that, as it takes the number of
 * existing pages for its position, and so reordering and deletion number all pages of the binder
 * anew.
 */
import { randomUUID } from 'node:crypto';
import type { BinderPage } from '@/domain/records/binders';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { ServiceError } from '../../http/ServiceError';
import { requireOwnBinder, requireOwnPage } from './ownership';

/** In the binder's order. */
export const readPageIds = (database: Database, binderId: string): string[] =>
  database
    .all(query.selectFrom('binderPage').select('id').where('binderId', '=', binderId).orderBy('position'))
    .map(({ id }) => id);

/**
 * A partial order passes, but no repeat and no foreign id. For pages a, b and c, [c, a] is fine,
 * while [a, a] makes a set of 1 against a length of 2 and is refused.
 */
export function checkPageOrder(order: readonly string[], pageIds: readonly string[]): void {
  if (new Set(order).size < order.length || order.some((id) => !pageIds.includes(id))) {
    throw new ServiceError(422, 'An order may name only pages of the binder, each once');
  }
}

export function addPage(database: Database, userId: string, binderId: string): BinderPage {
  requireOwnBinder(database, userId, binderId);
  const page = { id: randomUUID(), name: null, position: readPageIds(database, binderId).length };
  database.run(query.insertInto('binderPage').values({ ...page, binderId }));
  return { ...page, slots: [] };
}

export function renamePage(database: Database, userId: string, pageId: string, name: string | null): void {
  requireOwnPage(database, userId, pageId);
  // An empty name is stored as null, like that of a page just added.
  database.run(
    query
      .updateTable('binderPage')
      .set({ name: name || null })
      .where('id', '=', pageId),
  );
}

/** Pages that the order leaves out follow it: another device may have added them meanwhile. */
export function reorderPages(database: Database, userId: string, binderId: string, order: readonly string[]): void {
  requireOwnBinder(database, userId, binderId);
  const pageIds = readPageIds(database, binderId);
  checkPageOrder(order, pageIds);
  // With a, b and c saved and the order [c, a], b is appended, so c, a and b get the positions 0,
  // 1 and 2.
  numberPages(database, [...order, ...pageIds.filter((id) => !order.includes(id))]);
}

export function deletePage(database: Database, userId: string, pageId: string): void {
  const binder = requireOwnPage(database, userId, pageId);
  // A placeholder that names a card also counts as filled, while slot rows without a card do not
  // stop the deletion.
  const filledSlots = query
    .selectFrom('binderSlot')
    .select('slotIndex')
    .where('pageId', '=', pageId)
    .where('photocardId', 'is not', null);
  if (database.get(filledSlots)) throw new ServiceError(409, 'Only an empty page can be deleted');
  database.run(query.deleteFrom('binderPage').where('id', '=', pageId));
  // Closes the gap. Otherwise the next page added could get a position that is already taken.
  numberPages(database, readPageIds(database, binder.id));
}

function numberPages(database: Database, pageIds: readonly string[]): void {
  for (const [position, id] of pageIds.entries()) {
    database.run(query.updateTable('binderPage').set({ position }).where('id', '=', id));
  }
}
