/*
 * Builds the columns of a proposal and stores the cards that belong to it. A first request and a
 * counterproposal share the same row, so a new proposal means a fresh id, version and expiry
 * there, and a full exchange of the cards.
 */
import { randomUUID } from 'node:crypto';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { DAY } from '../../../days';
import { areInLots, keyOfItem, type TradeItem } from '../lots';
import { tradingRefusal } from '../tradingRefusal';
import type { StoredRequest } from './storedRequests';

const ANSWER_TIME_MS = 7 * DAY;

/** The columns of a request whose active proposal is made at the time `now`. */
export const describeProposal = (proposerId: string, proposalVersion: number, now: string) => ({
  proposalId: randomUUID(),
  proposalVersion,
  proposerId,
  expiresAt: new Date(Date.parse(now) + ANSWER_TIME_MS).toISOString(),
});

/** Puts these cards on the table in place of those before. */
export function replaceItems(
  database: Database,
  { id: requestId, initiatorId, recipientId }: Pick<StoredRequest, 'id' | 'initiatorId' | 'recipientId'>,
  items: readonly TradeItem[],
): void {
  // Two distinct owners that include both participants leave no room for a third. An empty list
  // fails here too, so the insert below has at least two rows.
  const owners = new Set(items.map(({ ownerId }) => ownerId));
  if (owners.size !== 2 || !owners.has(initiatorId) || !owners.has(recipientId)) {
    throw tradingRefusal('unavailable_quantity', 'Both participants must give a card, and nobody else');
  }
  // Equal keys collapse in the set: three items with two distinct keys give 2 < 3 and are refused.
  if (new Set(items.map(keyOfItem)).size < items.length) {
    throw tradingRefusal('unavailable_quantity', 'Each side can name a card only once');
  }
  if (!areInLots(database, items)) throw tradingRefusal('unavailable_quantity');

  // The old cards go only after all the checks, so refused items leave the current proposal as it
  // was. The rank keeps the order in which the cards were given.
  database.run(query.deleteFrom('tradeItem').where('requestId', '=', requestId));
  database.run(query.insertInto('tradeItem').values(items.map((item, rank) => ({ ...item, requestId, rank }))));
}
