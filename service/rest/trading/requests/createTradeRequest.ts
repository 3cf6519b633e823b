/*
 * Stores a new pending request between two collectors and returns it as its initiator reads it.
 * Eligibility is checked before the first write. The request row then goes in ahead of its cards,
 * which carry its id, and the news and the final read come last because they need a stored
 * request.
 */
import { randomUUID } from 'node:crypto';
import type { z } from 'zod';
import type { TradeRequest } from '@/domain/records/trading';
import type { createTradeRequestSchema } from '@/domain/schemas/tradeRequest';
import { query } from '../../../database/query';
import type { Reader } from '../../../http/reader';
import type { Transaction } from '../../chat/storeMessage';
import { pushTradeNews } from '../../notifications/pushes';
import { requireEligibility } from './eligibility';
import { describeProposal, replaceItems } from './proposals';
import { readTradeRequest } from './readRequests';

export function createTradeRequest(
  { database, now }: Transaction,
  initiator: Reader,
  { recipientId, source, items }: z.output<typeof createTradeRequestSchema>,
): TradeRequest {
  const initiatorId = initiator.userId;
  requireEligibility(database, initiatorId, recipientId, source);
  const request = { id: randomUUID(), initiatorId, recipientId, source, ...describeProposal(initiatorId, 1, now) };
  database.run(
    query.insertInto('tradeRequest').values({ ...request, state: 'pending', createdAt: now, updatedAt: now }),
  );
  // This can still refuse the cards after the row above is inserted, so the caller's transaction
  // has to undo that row.
  replaceItems(database, request, items);
  pushTradeNews(database, request, initiatorId, 'sent');
  return readTradeRequest(database, initiator, request.id);
}
