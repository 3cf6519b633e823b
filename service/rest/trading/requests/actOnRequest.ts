import type { TradeRequestActionResult } from '@/domain/records/trading';
import type { Reader } from '../../../http/reader';
import type { Transaction } from '../../chat/storeMessage';
import { tradingRefusal } from '../tradingRefusal';
import { applyTradeEvent, type TradeAction } from './applyTradeEvent';
import { readTradeRequest } from './readRequests';
import { requireOwnRequest } from './storedRequests';

type WithoutActor<Action> = Action extends { actorId: unknown } ? Omit<Action, 'actorId'> : never;

/** What a participant asks for. `expectedProposalVersion` guards the actions for which the rules compare none. */
export type ParticipantAction = WithoutActor<TradeAction> & { expectedProposalVersion?: number };

export function actOnRequest(
  transaction: Transaction,
  actor: Reader,
  requestId: string,
  action: ParticipantAction,
): TradeRequestActionResult {
  const request = requireOwnRequest(transaction.database, actor.userId, requestId);
  const { expectedProposalVersion = request.proposalVersion } = action;
  if (expectedProposalVersion !== request.proposalVersion) throw tradingRefusal('stale_proposal');

  const effects = applyTradeEvent(transaction, request, { ...action, actorId: actor.userId });
  return {
    request: readTradeRequest(transaction.database, actor, requestId),
    needsUpdate: effects.includes('mark_needs_update'),
  };
}
