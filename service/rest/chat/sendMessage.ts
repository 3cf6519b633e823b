/*
 * Stores what collectors send, after deciding whether they may. A photocard message first makes
 * sure of the card and the direct conversation, then goes through `sendMessage` like a plain text,
 * so the same refusals and rate limit apply. There a repeat is looked up first, then the right to
 * write and the rate are checked, and only then is the message stored and read back. All steps
 * work on the caller's transaction.
 */
import type { z } from 'zod';
import type { ChatMessage, PhotocardMessageResult } from '@/domain/records/chat';
import type { sendPhotocardMessageSchema } from '@/domain/schemas/chat';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Reader } from '../../http/reader';
import { awaitStaffAnswer, isTicketClosed } from '../feedback/ticketStatus';
import { isPhotocardAvailable, takeSnapshot } from './attachments';
import { openDirectConversation } from './changeConversations';
import { requireParticipant, selectPartners } from './participants';
import { readMessage } from './readMessages';
import { chatRefusal, requireNoBlock } from './refusals';
import { type NewMessage, storeMessage, type Transaction } from './storeMessage';

const MESSAGES_PER_MINUTE = 30;
const MINUTE_MS = 60_000;

/**
 * Leaves out the sender and the type, which `sendMessage` sets itself.
 */
type OwnMessage = Pick<NewMessage, 'conversationId' | 'clientMessageId' | 'content' | 'attachment'>;

/** Stores what a collector writes. A repeated `clientMessageId` is answered with the message as first stored. */
export function sendMessage(transaction: Transaction, sender: Reader, message: OwnMessage): ChatMessage {
  const { database } = transaction;
  // Comes before the checks, so that a retry of a stored message still gets its answer after the
  // conversation has closed or the limit is reached.
  const repeated = findRepeated(database, sender, message.clientMessageId);
  if (repeated) return repeated;

  requireWritable(database, message.conversationId, sender.userId);
  // With 29 messages in the last minute the next one passes; with 30 it is refused.
  if (countSentInLastMinute(transaction, sender.userId) >= MESSAGES_PER_MINUTE) throw chatRefusal('CHAT_RATE_LIMITED');
  const id = storeMessage(transaction, { ...message, senderId: sender.userId, type: 'text' });
  awaitStaffAnswer(database, message.conversationId);
  return readMessage(database, sender, id);
}

export function sendPhotocard(
  transaction: Transaction,
  sender: Reader,
  { clientMessageId, photocardId, recipientId, note = '' }: z.output<typeof sendPhotocardMessageSchema>,
): PhotocardMessageResult {
  const { database } = transaction;
  // Looked up here too, so that a card that has since become unavailable doesn't refuse a retry.
  // The state is then `existing`, even if the first answer said `new`.
  const repeated = findRepeated(database, sender, clientMessageId);
  if (repeated) return { conversationState: 'existing', message: repeated };

  if (!isPhotocardAvailable(database, photocardId)) throw chatRefusal('PHOTOCARD_UNAVAILABLE');
  const { id: conversationId, isNew } = openDirectConversation(transaction, sender.userId, recipientId);
  const attachment = takeSnapshot(database, photocardId);
  return {
    conversationState: isNew ? 'new' : 'existing',
    message: sendMessage(transaction, sender, { conversationId, clientMessageId, content: note, attachment }),
  };
}

/** Refuses whoever may not write in this conversation now. */
export function requireWritable(database: Database, conversationId: string, userId: string): void {
  // Comes first, so an outsider is told "not found" and not that the conversation is read-only.
  requireParticipant(database, conversationId, userId);
  const room = database.get(
    selectPartners(userId)
      .select(['partner.userId as partnerId', 'readOnlyAt', 'isFeedbackConversation'])
      .where('id', '=', conversationId),
  );
  // `room` is missing when the conversation has no other participant.
  if (!room || room.readOnlyAt || isTicketClosed(database, conversationId)) throw chatRefusal('CONVERSATION_READ_ONLY');
  // In a feedback conversation a block between the two doesn't stop a message.
  if (!room.isFeedbackConversation) requireNoBlock(database, userId, room.partnerId);
}

/**
 * Without a `clientMessageId` nothing counts as a repeat. The lookup includes the sender, so
 * another person's message with the same id isn't taken for one.
 */
function findRepeated(database: Database, sender: Reader, clientMessageId: string | null | undefined) {
  if (!clientMessageId) return undefined;
  const stored = database.get(
    query
      .selectFrom('message')
      .select('id')
      .where((eb) => eb.and({ senderId: sender.userId, clientMessageId })),
  );
  return stored && readMessage(database, sender, stored.id);
}

/**
 * Counts across all conversations, back from the transaction's `now`: at 12:00:30, whatever was
 * created after 11:59:30.
 */
const countSentInLastMinute = ({ database, now }: Transaction, senderId: string): number =>
  database.get(
    query
      .selectFrom('message')
      .select(query.fn.countAll<number>().as('count'))
      .where('senderId', '=', senderId)
      .where('createdAt', '>', new Date(Date.parse(now) - MINUTE_MS).toISOString()),
  )?.count ?? 0;
