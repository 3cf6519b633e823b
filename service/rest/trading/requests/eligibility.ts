import type { TradeRequestSource } from '@/domain/enums/trading';
import type { TradingPairEligibility } from '@/domain/records/trading';
import { EXPIRABLE_TRADE_REQUEST_STATES } from '@/domain/trading/decideTradeRequest';
import type { Database } from '../../../database/Database';
import { DAY } from '../../../days';
import { ServiceError } from '../../../http/ServiceError';
import { isMatch } from '../matches';
import { requireMutualFollow, requirePair } from '../pairs';
import { tradingRefusal } from '../tradingRefusal';
import { getCurrentState, selectRequestsBetween, selectRequestsOf, type StoredRequest } from './storedRequests';

const MAX_OPEN_REQUESTS = 10;

/** Whether it still waits for an answer. */
export const isOpen = (request: StoredRequest) => EXPIRABLE_TRADE_REQUEST_STATES.includes(getCurrentState(request));

/** Refuses a request that this collector may not send. */
export function requireEligibility(
  database: Database,
  initiatorId: string,
  recipientId: string,
  source: TradeRequestSource,
): void {
  requirePair(database, initiatorId, recipientId);
  // Ahead of the match, which the pauses of an accepted request may have undone.
  checkEarlierRequests(database, initiatorId, recipientId);
  if (source === 'mutual_follow') requireMutualFollow(database, initiatorId, recipientId);
  else if (!isMatch(database, initiatorId, recipientId)) throw tradingRefusal('TRADING_MATCH_CHANGED');
}

/** Whether a request from the other collector's profile would be let through. */
export function readPairEligibility(database: Database, userId: string, otherId: string): TradingPairEligibility {
  try {
    requireEligibility(database, userId, otherId, 'mutual_follow');
    return { eligible: true };
  } catch (error) {
    if (error instanceof ServiceError) return { eligible: false };
    throw error;
  }
}

/** Refuses another request while an earlier one of the pair, or too many others, stand in its way. */
export function checkEarlierRequests(database: Database, initiatorId: string, recipientId: string): void {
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
