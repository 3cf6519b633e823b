import { sql } from 'kysely';
import type { TradeProposalItem } from '@/domain/records/trading';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { selectHoldings } from '../collection/holdings';

const pausedCopies = sql<number>`(
  select total(item.quantity) from tradeItem as item
  where item.ownerId = held.userId and item.photocardId = held.photocardId and item.isPaused
)`;

/** These collectors' lots: their cards "for trade", less the copies that accepted requests have paused. */
export const selectLots = (ownerIds: readonly string[]) =>
  query
    .selectFrom(
      query
        .selectFrom('userPhotocard as held')
        .innerJoin('photocard', 'photocard.id', 'held.photocardId')
        .select(['held.userId as ownerId', 'photocardId', 'imageKey'])
        .select(sql<number>`held.quantity - ${pausedCopies}`.as('quantity'))
        .where('held.userId', 'in', ownerIds)
        .where((eb) => eb.and({ status: 'trading', proposal: 'approved' }))
        .as('lot'),
    )
    .where('lot.quantity', '>', 0);

export const selectWantedIds = (userId: string) => selectHoldings(userId, { status: 'want' }).select('photocardId');

export type TradeItem = Pick<TradeProposalItem, 'ownerId' | 'photocardId' | 'quantity'>;

export const keyOfItem = ({ ownerId, photocardId }: TradeItem) => `${ownerId}:${photocardId}`;

/** Whether each owner has that many copies in their lot. */
export function areInLots(database: Database, items: readonly TradeItem[]): boolean {
  const ownerIds = items.map(({ ownerId }) => ownerId);
  const photocardIds = items.map(({ photocardId }) => photocardId);
  const lots = database.all(selectLots(ownerIds).selectAll().where('photocardId', 'in', photocardIds));
  const quantities = new Map(lots.map((lot) => [keyOfItem(lot), lot.quantity]));
  return items.every((item) => item.quantity <= (quantities.get(keyOfItem(item)) ?? 0));
}
