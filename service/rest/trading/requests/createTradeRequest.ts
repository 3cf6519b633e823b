import { randomUUID } from 'node:crypto';
import type { z } from 'zod';
import type { TradeRequest } from '@/domain/records/trading';
import type { createTradeRequestSchema } from '@/domain/schemas/tradeRequest';
import { EXPIRABLE_TRADE_REQUEST_STATES } from '@/domain/trading/decideTradeRequest';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { DAY } from '../../../days';
import type { Reader } from '../../../http/reader';
import type { Transaction } from '../../chat/storeMessage';
import { pushTradeNews } from '../../notifications/pushes';
import { isMatch } from '../matches';
import { requireMutualFollow, requirePair } from '../pairs';
import { tradingRefusal } from '../tradingRefusal';
import { describeProposal, replaceItems } from './proposals';
import { readTradeRequest } from './readRequests';
import { getCurrentState, selectRequestsBetween, selectRequestsOf, type StoredRequest } from './storedRequests';

const MAX_OPEN_REQUESTS = 10;

const isOpen = (request: StoredRequest) => EXPIRABLE_TRADE_REQUEST_STATES.includes(getCurrentState(request));

export function createTradeRequest(
  { database, now }: Transaction,
  initiator: Reader,
  { recipientId, source, items }: z.output<typeof createTradeRequestSchema>,
): TradeRequest {
  const initiatorId = initiator.userId;
  requirePair(database, initiatorId, recipientId);
  // Ahead of the match, which the pauses of an accepted request may have undone.
  checkEarlierRequests(database, initiatorId, recipientId);
  if (source === 'mutual_follow') requireMutualFollow(database, initiatorId, recipientId);
  else if (!isMatch(database, initiatorId, recipientId)) throw tradingRefusal('TRADING_MATCH_CHANGED');

  const request = { id: randomUUID(), initiatorId, recipientId, source, ...describeProposal(initiatorId, 1, now) };
  database.run(
    query.insertInto('tradeRequest').values({ ...request, state: 'pending', createdAt: now, updatedAt: now }),
  );
  replaceItems(database, request, items);
  pushTradeNews(database, request, initiatorId, 'sent');
  return readTradeRequest(database, initiator, request.id);
}

function checkEarlierRequests(database: Database, initiatorId: string, recipientId: string): void {
  const ofPair = database.all(selectRequestsBetween(initiatorId, recipientId));
  if (ofPair.some((request) => isOpen(request) || request.state === 'accepted')) {
    throw tradingRefusal('TRADING_ACTIVE_REQUEST_EXISTS');
  }

  // The wait protects the one who declined, who is free to ask in turn.
  const declined = ofPair.filter(({ state, proposerId }) => state === 'declined' && proposerId === initiatorId);
  if (declined.some(({ updatedAt }) => Date.now() - Date.parse(updatedAt) < DAY)) {
    throw tradingRefusal('TRADING_DECLINE_COOLDOWN');
  }

  const sent = database.all(selectRequestsOf(initiatorId).where('initiatorId', '=', initiatorId));
  if (sent.filter(isOpen).length >= MAX_OPEN_REQUESTS) throw tradingRefusal('TRADING_REQUEST_QUOTA');
}
