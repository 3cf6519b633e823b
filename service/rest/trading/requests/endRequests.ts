import { BLOCKABLE_TRADE_REQUEST_STATES, CLOSABLE_TRADE_REQUEST_STATES } from '@/domain/trading/decideTradeRequest';
import type { Transaction } from '../../chat/storeMessage';
import { applyTradeEvent } from './applyTradeEvent';
import { getCurrentState, selectRequestsBetween, selectRequestsOf } from './storedRequests';

export function blockTradeRequests(transaction: Transaction, userId: string, otherId: string): void {
  for (const request of transaction.database.all(selectRequestsBetween(userId, otherId))) {
    if (!BLOCKABLE_TRADE_REQUEST_STATES.includes(getCurrentState(request))) continue;
    applyTradeEvent(transaction, request, { type: 'block', actorId: userId });
  }
}

/** For an account that is about to go: nobody is left waiting for it, or with cards paused for an unfinished trade. */
export function closeTradeRequests(transaction: Transaction, userId: string): void {
  for (const request of transaction.database.all(selectRequestsOf(userId))) {
    if (!CLOSABLE_TRADE_REQUEST_STATES.includes(getCurrentState(request))) continue;
    applyTradeEvent(transaction, request, { type: 'close_contacts' });
  }
}
