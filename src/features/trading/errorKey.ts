/*
 * Maps a failure of unknown shape to a translation key, going by the code in its `data`.
 */
import { z } from 'zod';
import type { TradingErrorCode } from '@/domain/enums/trading';

/**
 * `satisfies` makes a code without a text a type error, and `as const` keeps the exact key names.
 * Several codes may share a text.
 */
const textByCode = {
  stale_proposal: 'staleProposal',
  unavailable_quantity: 'unavailableQuantity',
  request_expired: 'expired',
  invalid_state: 'invalidState',
  unexpected_actor: 'invalidState',
  not_participant: 'restricted',
  PARTICIPATION_RESTRICTED: 'restricted',
  TRADING_MATCH_CHANGED: 'matchChanged',
  TRADING_RECIPIENT_UNAVAILABLE: 'pairUnavailable',
  TRADING_PAIR_INELIGIBLE: 'pairUnavailable',
  TRADING_MANUAL_REQUEST_DISABLED: 'pairUnavailable',
  TRADING_PAUSED: 'personallyPaused',
  TRADING_NOT_ACTIVATED: 'notActivated',
  TRADING_HIDDEN: 'hidden',
  TRADING_ACTIVE_REQUEST_EXISTS: 'activeRequest',
  TRADING_REQUEST_QUOTA: 'quota',
  TRADING_DECLINE_COOLDOWN: 'cooldown',
} as const satisfies Record<TradingErrorCode, string>;

/**
 * Built from the same keys, so a code that passes has an entry.
 */
const refusalSchema = z.object({ data: z.object({ code: z.enum(Object.keys(textByCode) as TradingErrorCode[]) }) });

/** The key of the text for a failure: by the service's code, else a general one. */
export function getTradingErrorKey(error: unknown) {
  // `safeParse` doesn't throw: `TRADING_HIDDEN` gives `trading.errors.hidden`, null gives
  // `trading.errors.action`.
  const code = refusalSchema.safeParse(error).data?.data.code;
  return `trading.errors.${code ? textByCode[code] : 'action'}` as const;
}
