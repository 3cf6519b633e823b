/** Labelled "trading.request.state." and the state. */
export const tradeRequestStates = [
  'pending',
  'needs_update',
  'accepted',
  'completed',
  'closed',
  'declined',
  'cancelled',
  'expired',
  'blocked',
] as const;
export type TradeRequestState = (typeof tradeRequestStates)[number];

/** Where a request was started: at a match of either kind, or on the profile of a mutual follow. */
export const tradeRequestSources = ['mutual_match', 'partial_match', 'mutual_follow'] as const;
export type TradeRequestSource = (typeof tradeRequestSources)[number];

/** Labelled "trading.safety.reason." and the reason. */
export const tradeSafetyReasons = [
  'unsafe_contact',
  'harassment',
  'fraud_concern',
  'counterfeit_concern',
  'other',
] as const;
export type TradeSafetyReason = (typeof tradeSafetyReasons)[number];

export const TRADE_FEEDBACK_COMMENT_MAX_LENGTH = 500;

/** Why the rules of a request deny an event. */
export type TradeDenyCode =
  | 'not_participant'
  | 'request_expired'
  | 'stale_proposal'
  | 'unexpected_actor'
  | 'invalid_state';

/** The `code` of a trading refusal's body. */
export type TradingErrorCode =
  | TradeDenyCode
  | 'unavailable_quantity'
  | 'PARTICIPATION_RESTRICTED'
  | 'TRADING_MATCH_CHANGED'
  | 'TRADING_RECIPIENT_UNAVAILABLE'
  | 'TRADING_PAIR_INELIGIBLE'
  | 'TRADING_MANUAL_REQUEST_DISABLED'
  | 'TRADING_PAUSED'
  | 'TRADING_NOT_ACTIVATED'
  | 'TRADING_HIDDEN'
  | 'TRADING_ACTIVE_REQUEST_EXISTS'
  | 'TRADING_REQUEST_QUOTA'
  | 'TRADING_DECLINE_COOLDOWN';
