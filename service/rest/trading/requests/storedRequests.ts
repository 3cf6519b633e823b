/*
 * Reads trade requests from the database and works out what follows from a row: who the partner
 * is, whether its time is over and how many partners a collector has had. The two select builders
 * return queries that have not run yet, so callers can add conditions, as the count of partners
 * does. The rules themselves lie in `decideTradeRequest`, which gets the row in the shape made
 * here.
 */
import type { Selectable } from 'kysely';
import type { TradeRequestState } from '@/domain/enums/trading';
import { decideTradeRequest, isTradeParticipant, type TradeDecisionInput } from '@/domain/trading/decideTradeRequest';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import type { Tables } from '../../../database/tables';
import { notFound } from '../../../http/ServiceError';
import { tradingRefusal } from '../tradingRefusal';

export type StoredRequest = Selectable<Tables['tradeRequest']>;

/** Those that a collector has sent or received. */
export const selectRequestsOf = (userId: string) =>
  query
    .selectFrom('tradeRequest')
    .selectAll()
    .where((eb) => eb.or({ initiatorId: userId, recipientId: userId }));

/**
 * Both `where` calls must hold, so the direction of the request does not matter.
 */
export const selectRequestsBetween = (userId: string, otherId: string) =>
  selectRequestsOf(userId).where((eb) => eb.or({ initiatorId: otherId, recipientId: otherId }));

/**
 * An unknown id is refused before the check of the participants, which needs a row.
 */
export function requireOwnRequest(database: Database, userId: string, requestId: string): StoredRequest {
  const request = database.get(query.selectFrom('tradeRequest').selectAll().where('id', '=', requestId));
  if (!request) throw notFound('Trade request');
  if (!isTradeParticipant(request, userId)) throw tradingRefusal('not_participant');
  return request;
}

/**
 * A `userId` that is neither of the two would get the initiator back, so check participation
 * first.
 */
export const partnerIdOf = ({ initiatorId, recipientId }: StoredRequest, userId: string) =>
  userId === initiatorId ? recipientId : initiatorId;

export const toDecisionInput = (request: StoredRequest): TradeDecisionInput => ({
  state: request.state,
  initiatorId: request.initiatorId,
  recipientId: request.recipientId,
  expiresAt: Date.parse(request.expiresAt),
  proposal: { id: request.proposalId, version: request.proposalVersion, proposerId: request.proposerId },
  acceptedAt: request.acceptedAt,
  acceptedProposalId: request.acceptedAt ? request.proposalId : undefined,
});

/** The stored state, or "expired" once the time to answer is over. */
export function getCurrentState(request: StoredRequest): TradeRequestState {
  // This only asks what an expiry would lead to. Nothing is written, so the row keeps its old
  // state.
  const expiry = decideTradeRequest(toDecisionInput(request), { type: 'expire' }, Date.now());
  return expiry.allowed ? expiry.state : request.state;
}

/** With how many different collectors this one has completed a trade. */
export function countTradingPartners(database: Database, userId: string): number {
  // Three completed trades, two of them with the same collector, count as 2.
  const completed = database.all(selectRequestsOf(userId).where('state', '=', 'completed'));
  return new Set(completed.map((request) => partnerIdOf(request, userId))).size;
}
