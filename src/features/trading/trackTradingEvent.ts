/*
 * Hands trading events to the app's analytics; the union of names makes a misspelt event a type
 * error instead of a stray entry.
 */
import { trackCustomEvent } from '@/core/analytics/track';

type TradingEvent =
  | 'trading_tab_opened'
  | 'trading_match_opened'
  | 'trading_activation_started'
  | 'trading_activation_completed'
  | 'trading_activation_declined'
  | 'trade_request_composer_opened'
  | 'trading_notification_opened';

/** Nobody waits for it, and it never fails. */
export function trackTradingEvent(name: TradingEvent, properties?: Record<string, string>): void {
  trackCustomEvent(name, properties);
}
