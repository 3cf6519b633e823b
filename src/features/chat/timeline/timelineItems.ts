import type { Locale } from 'date-fns';
import { format } from 'date-fns/format';
import { isThisYear } from 'date-fns/isThisYear';
import { isToday } from 'date-fns/isToday';
import { isYesterday } from 'date-fns/isYesterday';
import type { TFunction } from 'i18next';
import type { ChatMessage } from '@/domain/records/chat';
import { readDateValue } from '@/ui/dates/dateValue';

export type ChatTimelineItem =
  | { type: 'date'; key: string; time: string }
  | { type: 'message'; key: string; message: ChatMessage };

function formatIfReadable(time: string, pattern: string): string {
  const date = readDateValue(time);
  return date ? format(date, pattern) : '';
}

/** "09:05" in every language. */
export const formatMessageTime = (time: string): string => formatIfReadable(time, 'HH:mm');

/** "Today", "Yesterday" or the date. */
export function getChatDateLabel(time: string, t: TFunction, locale: Locale): string {
  const date = readDateValue(time);
  if (!date) return '';
  if (isToday(date)) return t('chat.dateSeparator.today');
  if (isYesterday(date)) return t('chat.dateSeparator.yesterday');
  return format(date, t(isThisYear(date) ? 'chat.dateSeparator.day' : 'chat.dateSeparator.dayWithYear'), { locale });
}

/**
 * Takes messages newest first and gives them in reading order, each day under its label. While there are older ones to
 * load, the first day has none: it may begin earlier, and the list would jump if the label that it holds on to moved.
 */
export function buildChatTimelineItems(
  messages: readonly ChatMessage[],
  hasOlderMessages: boolean,
): ChatTimelineItem[] {
  const items: ChatTimelineItem[] = [];
  const days = new Set<string>();
  for (const message of messages.toReversed()) {
    const day = formatIfReadable(message.createdAt, 'yyyy-MM-dd');
    if (day && !days.has(day)) {
      const mayBeginEarlier = hasOlderMessages && days.size === 0;
      days.add(day);
      if (!mayBeginEarlier) items.push({ type: 'date', key: `date-${day}`, time: message.createdAt });
    }
    items.push({ type: 'message', key: message.id, message });
  }
  return items;
}
