/*
 * Makes the two short texts of an inbox row, its preview and its age, from a summary and the
 * translations.
 */
import type { TFunction } from 'i18next';
import { readDateValue } from '@/ui/dates/dateValue';
import { formatDate } from '@/ui/dates/formatDate';
import { getSystemMessageText } from '../timeline/getSystemMessageText';
import type { ConversationSummary } from './conversationSummary';

export function getPreviewText({ lastMessage, lastMessageFromMe, partner }: ConversationSummary, t: TFunction): string {
  if (!lastMessage) return t('chat.newConversation');
  // Comes before the sender is worked out, since a system message is shown without "You:" or a
  // name in front.
  if (lastMessage.type === 'system') return getSystemMessageText(lastMessage, t);

  const sender = lastMessageFromMe ? t('chat.you') : partner?.displayName || t('chat.contact');
  if (lastMessage.type === 'image') return `${sender}: ${t('chat.image')}`;
  if (lastMessage.attachment?.kind === 'photocard') return `${sender}: ${t('chat.photocard.preview')}`;
  return `${sender}: ${lastMessage.content}`;
}

/** "5 min", "3 h", and from a day on the date. A time ahead of the device's clock counts as just now. */
export function getAgeLabel(time: string, t: TFunction): string {
  const date = readDateValue(time);
  // An empty age drops out of the row's spoken label.
  if (!date) return '';
  // Rounds down, so an age never runs ahead: 90 minutes read as 1 h, and 3599 s as 59 min.
  const minutes = Math.floor((Date.now() - date.getTime()) / 60_000);
  if (minutes < 1) return t('chat.age.now');
  if (minutes < 60) return t('chat.age.minutes', { count: minutes });
  return minutes < 24 * 60 ? t('chat.age.hours', { count: Math.floor(minutes / 60) }) : formatDate(date, 'P');
}
