/*
 * Turns stored messages into what the app gets, for a single message, the latest one or a page of
 * history. Each of these narrows one shared query and hands it to `readMessages`, which shapes the
 * rows. Only the history checks that the reader takes part; the other two leave that to their
 * callers.
 */
import type { z } from 'zod';
import { type ChatSystemEvent, MESSAGE_PAGE_SIZE } from '@/domain/enums/chat';
import type { ChatMessage } from '@/domain/records/chat';
import type { listMessagesSchema } from '@/domain/schemas/chat';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Reader } from '../../http/reader';
import { notFound } from '../../http/ServiceError';
import { describeAttachment, type StoredAttachment } from './attachments';
import { requireParticipant } from './participants';

/**
 * Ordered by `number`, which paging by `beforeId` compares as well, so messages created at the
 * same instant don't upset the pages.
 */
const newestFirst = query
  .selectFrom('message')
  .select(['id', 'conversationId', 'senderId', 'type', 'content', 'attachment', 'createdAt'])
  .orderBy('number', 'desc');

function readMessages(database: Database, { origin }: Reader, messages: typeof newestFirst): ChatMessage[] {
  return database.all(messages).map(({ attachment, ...message }) => {
    // A system message's `content` holds the event itself, which is repeated in `metadata`.
    if (message.type === 'system') return { ...message, metadata: { event: message.content as ChatSystemEvent } };
    if (!attachment) return message;
    const stored = attachment as StoredAttachment;
    return { ...message, attachment: describeAttachment(database, origin, stored, message.content) };
  });
}

/** For a reader who is known to take part in its conversation. */
export function readMessage(database: Database, reader: Reader, messageId: string): ChatMessage {
  const [message] = readMessages(database, reader, newestFirst.where('id', '=', messageId));
  if (!message) throw notFound('Message');
  return message;
}

/** As a list of one, or of none. */
export const readLatestMessage = (database: Database, reader: Reader, conversationId: string): ChatMessage[] =>
  readMessages(database, reader, newestFirst.where('conversationId', '=', conversationId).limit(1));

/** One page of a conversation's history, the newest message first. */
export function listMessages(
  database: Database,
  reader: Reader,
  conversationId: string,
  { beforeId, before }: z.output<typeof listMessagesSchema>,
): ChatMessage[] {
  requireParticipant(database, conversationId, reader.userId);
  let messages = newestFirst.where('conversationId', '=', conversationId).limit(MESSAGE_PAGE_SIZE);
  // `beforeId` wins if both are given.
  if (beforeId) {
    const oldestLoaded = query.selectFrom('message').select('number').where('id', '=', beforeId);
    // For a message numbered 41 the page goes down from 40. An id that is unknown or from another
    // conversation makes the subquery null, so no number compares as smaller and the page is
    // empty.
    messages = messages.where('number', '<', oldestLoaded.where('conversationId', '=', conversationId));
  } else if (before) {
    // Brought to UTC in ISO form, so 12:00 at +02:00 is compared as 10:00Z. A message of exactly
    // that instant is left out.
    messages = messages.where('createdAt', '<', new Date(before).toISOString());
  }
  return readMessages(database, reader, messages);
}
