/*
 * Turns a trading error code into a `ServiceError` with its HTTP status and message. The table is
 * checked against `TradingErrorCode`, so a new code without an entry does not compile. Callers
 * throw the result themselves, as nothing is thrown here.
 */
import type { TradingErrorCode } from '@/domain/enums/trading';
import { ServiceError } from '../../http/ServiceError';

/** The app repeats a failed read unless its status is one like 403, so what can refuse a read takes that. */
const refusals = {
  not_participant: [403, 'Only participants can see this request'],
  request_expired: [409, 'This request has expired'],
  stale_proposal: [409, 'The active proposal changed'],
  unexpected_actor: [409, 'It is not your turn'],
  invalid_state: [409, 'This request does not allow that'],
  unavailable_quantity: [422, 'These cards are not all in the two lots'],
  PARTICIPATION_RESTRICTED: [403, 'Your participation in trading is restricted'],
  TRADING_PAUSED: [403, 'You have paused trading'],
  TRADING_NOT_ACTIVATED: [403, 'You have not activated trading'],
  TRADING_HIDDEN: [403, 'You have hidden trading'],
  TRADING_RECIPIENT_UNAVAILABLE: [403, 'This collector does not trade at present'],
  TRADING_PAIR_INELIGIBLE: [403, 'You cannot trade with this collector'],
  TRADING_MANUAL_REQUEST_DISABLED: [403, 'This collector takes no requests without a match'],
  TRADING_MATCH_CHANGED: [409, 'Your cards no longer match'],
  TRADING_ACTIVE_REQUEST_EXISTS: [403, 'A request with this collector is still going on'],
  TRADING_REQUEST_QUOTA: [403, 'Too many of your requests await an answer'],
  TRADING_DECLINE_COOLDOWN: [403, 'This collector has declined your proposal less than a day ago'],
} as const satisfies Record<TradingErrorCode, readonly [number, string]>;

/**
 * The default message is looked up from `code`. A caller may pass its own text, but the status and
 * the code stay tied together: `request_expired` is a 409 with any message.
 */
export const tradingRefusal = (code: TradingErrorCode, message: string = refusals[code][1]) =>
  new ServiceError(refusals[code][0], message, { code });
