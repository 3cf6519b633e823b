/*
 * Lists one collector's cards for any reader, filtered, sorted and paged. The holdings are first
 * reduced to one row for each card, then sorted and cut into a page, and only the cards of that
 * page are read in full. Grouping has to come before paging, or a card in two statuses would take
 * two places.
 */
import type { z } from 'zod';
import type { UserCollectionEntry } from '@/domain/records/collection';
import type { Page } from '@/domain/records/page';
import { paginationSchema } from '@/domain/schemas/pagination';
import { listUserPhotocardsSchema } from '@/domain/schemas/userPhotocard';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Reader } from '../../http/reader';
import { readPhotocards } from '../photocards/readPhotocards';
import { requireUserId } from '../profiles/requireUserId';
import { selectHoldings } from './holdings';
import { sortKeys } from './sortKeys';

export const collectionListSchema = listUserPhotocardsSchema.extend(paginationSchema.shape);

/** Anybody's collection. Without a status, a card that has several stands once, with its highest quantity. */
export function listCollection(
  database: Database,
  reader: Reader,
  owner: string,
  list: z.output<typeof collectionListSchema>,
): Page<UserCollectionEntry> {
  const { key, order } = sortKeys[list.sort];
  // A card held 3 times as `have` and once as `trading` becomes one row with quantity 3 and the
  // later of the two times.
  const held = selectHoldings(requireUserId(database, owner), list)
    .select(({ fn }) => ['photocardId', fn.max('quantity').as('quantity'), fn.max('createdAt').as('createdAt')])
    .groupBy('photocardId');
  const page = database.page(
    query.selectFrom(held.as('userPhotocard')).select(['photocardId', 'quantity']).orderBy(key, order),
    list,
  );
  const ids = page.data.map(({ photocardId }) => photocardId);
  // Looked up by id, so the page keeps its sorted order whatever order the cards are read in.
  const cards = new Map(readPhotocards(database, reader, ids).map((card) => [card.id, card]));
  const data = page.data.flatMap((entry) => {
    const photocard = cards.get(entry.photocardId);
    return photocard ? [{ ...entry, photocard }] : [];
  });
  return { ...page, data };
}
