/*
 * Turns a system message into a translated line by looking up its event name.
 */
import type { TFunction } from 'i18next';
import type { ChatSystemEvent } from '@/domain/enums/chat';
import type { ChatMessage } from '@/domain/records/chat';

/**
 * `satisfies` makes the compiler demand a key for each known event. A `Map` finds only these
 * entries, while a plain object would also answer to inherited names such as "constructor".
 */
const keysByEvent = new Map<string, string>(
  Object.entries({
    trade_accepted: 'trading.systemEvents.accepted',
    matching_pause_released: 'trading.systemEvents.pauseReleased',
    trade_completion_declared: 'trading.systemEvents.completionDeclared',
    trade_completed: 'trading.systemEvents.completed',
    trade_closed: 'trading.systemEvents.closed',
    trade_blocked: 'trading.systemEvents.blocked',
  } satisfies Record<ChatSystemEvent, string>),
);

/** An event that this version doesn't know shows as the service wrote it. */
export function getSystemMessageText({ metadata, content }: ChatMessage, t: TFunction): string {
  // Without an event in the metadata, the content itself may be the name: 'trade_closed' alone
  // still finds its translation.
  const key = keysByEvent.get(metadata?.event ?? content);
  return key ? t(key) : content;
}
