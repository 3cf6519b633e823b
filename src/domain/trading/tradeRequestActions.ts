import type { TradeRequest, TradingSettings } from '@/domain/records/trading';
import { decideTradeRequest, type TradeEvent } from './decideTradeRequest';

export type TradeRequestActions = {
  /** To decline or to counter. */
  canRespond: boolean;
  canAccept: boolean;
  canCancel: boolean;
  canReleasePauses: boolean;
  canConfirmCompletion: boolean;
  canClose: boolean;
};

function decide(request: TradeRequest, event: TradeEvent, now: number) {
  const { state, initiatorId, recipientId, activeProposal: proposal } = request;
  const expiresAt = Date.parse(request.expiresAt);
  return decideTradeRequest({ state, initiatorId, recipientId, expiresAt, proposal }, event, now);
}

/** What a request's page offers to this viewer. */
export function getTradeRequestActions(
  request: TradeRequest,
  actorId: string | undefined,
  now = Date.now(),
): TradeRequestActions {
  const allows = (event: TradeEvent) => decide(request, event, now).allowed;
  const canRespond = allows({ type: 'decline', actorId });
  const completion = decide(request, { type: 'confirm_completion', actorId }, now);

  return {
    canRespond,
    // The rules would let another accept through, but its cards are known to be gone.
    canAccept:
      canRespond &&
      request.state !== 'needs_update' &&
      allows({ type: 'accept', actorId, proposalVersion: request.activeProposal.version }),
    canCancel: !canRespond && allows({ type: 'cancel', actorId }),
    canReleasePauses: allows({ type: 'release_pauses', actorId }),
    canConfirmCompletion:
      completion.allowed && completion.effects.includes('record_completion') && !request.currentUserConfirmedAt,
    canClose: allows({ type: 'close', actorId }),
  };
}

const errorByStatus = {
  restricted: 'trading.errors.restricted',
  paused: 'trading.errors.personallyPaused',
  not_activated: 'trading.errors.notActivated',
  active: null,
} as const;

/**
 * The key of the text that says why no proposal can be composed, or null. `requestId` names the request to counter;
 * what is wrong with that comes before the viewer's own status.
 */
export function getTradeComposerError(
  settings: Pick<TradingSettings, 'status'>,
  actorId: string | undefined,
  requestId?: string | null,
  request?: TradeRequest | null,
  now = Date.now(),
) {
  if (requestId) {
    if (request?.id !== requestId) return 'trading.errors.request';
    if (request.state === 'expired') return 'trading.errors.expired';
    const counter = decide(request, { type: 'counter', actorId, proposalVersion: request.activeProposal.version }, now);
    if (!counter.allowed) {
      if (counter.code === 'request_expired') return 'trading.errors.expired';
      return counter.code === 'not_participant' ? 'trading.errors.restricted' : 'trading.errors.invalidState';
    }
  }
  return errorByStatus[settings.status];
}
