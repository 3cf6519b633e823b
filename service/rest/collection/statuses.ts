/*
 * Reads how a collector's holdings spread over the statuses, for one card, for a list of cards or
 * for the whole collection. The rows that `selectHoldings` finds become either a record with a
 * number for every status or a list per card in the order of `ALL_CARD_STATUSES`.
 */
import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import type { CountsByStatus, StatusesByPhotocard, UserPhotocardStatuses } from '@/domain/records/collection';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { selectHoldings } from './holdings';

/** A status without a row counts 0. */
export function toCountsByStatus(rows: readonly { status: CardStatus; count: number }[]): CountsByStatus {
  const counts: CountsByStatus = { have: 0, want: 0, getting: 0, trading: 0 };
  for (const { status, count } of rows) counts[status] = count;
  return counts;
}

export function readStatuses(database: Database, userId: string, photocardId: string): UserPhotocardStatuses {
  const quantities = toCountsByStatus(
    database.all(selectHoldings(userId).select(['status', 'quantity as count']).where('photocardId', '=', photocardId)),
  );
  // A row whose quantity has fallen to 0 is treated like no row: its status isn't listed.
  return { photocardId, quantities, statuses: ALL_CARD_STATUSES.filter((status) => quantities[status] > 0) };
}

const placeOf = (status: CardStatus) => ALL_CARD_STATUSES.indexOf(status);

export function readStatusesByPhotocard(
  database: Database,
  userId: string,
  ids: readonly string[],
): StatusesByPhotocard {
  const statusesOf = database.groups(
    selectHoldings(userId).select(['photocardId as ownerId', 'status', 'quantity']).where('photocardId', 'in', ids),
  );
  // The keys come from `ids` and not from the rows found, and an id given twice ends up as one
  // key.
  return Object.fromEntries(
    ids.map((id) => [id, statusesOf(id).toSorted((a, b) => placeOf(a.status) - placeOf(b.status))]),
  );
}

/** How many cards, not copies, a collector holds in each status. */
export const countCollection = (database: Database, userId: string): CountsByStatus =>
  toCountsByStatus(
    database.all(
      selectHoldings(userId)
        .select(['status', query.fn.countAll<number>().as('count')])
        .groupBy('status'),
    ),
  );
