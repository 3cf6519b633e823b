/*
 * Opens feedback tickets and adds to them, with the messages themselves kept in a chat
 * conversation between the author and the staff user. The functions work inside a transaction
 * handed in by the caller, so a ticket and its messages are stored together or not at all. The
 * ones that return a whole ticket read it back at the end, once their changes are in.
 */
import { randomUUID } from 'node:crypto';
import { z } from 'zod';
import { feedbackTicketStatuses } from '@/domain/enums/feedback';
import type { FeedbackTicketDetail, FeedbackTicketReply } from '@/domain/records/feedback';
import { createFeedbackTicketMessageSchema, type createFeedbackTicketSchema } from '@/domain/schemas/feedbackTicket';
import { query } from '../../database/query';
import type { Reader } from '../../http/reader';
import { notFound } from '../../http/ServiceError';
import { createConversation } from '../chat/changeConversations';
import { sendMessage } from '../chat/sendMessage';
import { storeMessage, type Transaction } from '../chat/storeMessage';
import { readTicket, requireOwnTicket } from './readTickets';
import { STAFF_USER_ID } from './staff';

export function createTicket(
  transaction: Transaction,
  author: Reader,
  { content, ...ticket }: z.output<typeof createFeedbackTicketSchema>,
): FeedbackTicketDetail {
  const { database } = transaction;
  const { userId } = author;
  const id = randomUUID();
  const kind = { type: 'direct', isFeedbackConversation: true } as const;
  // The conversation comes first because the ticket row refers to it, and the message needs its id
  // as well.
  const conversationId = createConversation(transaction, kind, [userId, STAFF_USER_ID]);
  database.run(query.insertInto('feedbackTicket').values({ ...ticket, id, userId, conversationId }));
  sendMessage(transaction, author, { conversationId, content });
  // Reading only now brings in the first message and the conversation's time of change.
  return readTicket(database, userId, id);
}

export function replyToTicket(
  transaction: Transaction,
  author: Reader,
  ticketId: string,
  reply: z.output<typeof createFeedbackTicketMessageSchema>,
): FeedbackTicketReply {
  // Throws before anything is sent if the ticket is unknown or belongs to somebody else.
  const { conversationId } = requireOwnTicket(transaction.database, author.userId, ticketId);
  // The conversation id stands after the spread, so the ticket's own one is used whatever the
  // reply holds.
  const { id, content, createdAt } = sendMessage(transaction, author, { ...reply, conversationId });
  return { id, senderRole: 'user', content, createdAt, conversationId };
}

export const staffAnswerSchema = z
  .strictObject({
    content: createFeedbackTicketMessageSchema.shape.content.optional(),
    status: z.enum(feedbackTicketStatuses).optional(),
  })
  .refine(({ content, status }) => content ?? status, 'Give content, status or both');

export function answerAsStaff(
  transaction: Transaction,
  ticketId: string,
  { content, status = 'answered' }: z.output<typeof staffAnswerSchema>,
): FeedbackTicketDetail {
  const { database } = transaction;
  // Looked up by id alone, without regard to the owner, because the staff answer tickets of any
  // collector.
  const ticket = database.get(query.selectFrom('feedbackTicket').selectAll().where('id', '=', ticketId));
  if (!ticket) throw notFound('Ticket');
  if (content) storeMessage(transaction, { conversationId: ticket.conversationId, senderId: STAFF_USER_ID, content });
  // The status is set after the message, so the one given here is what remains, whatever storing a
  // message does to it.
  database.run(query.updateTable('feedbackTicket').set({ status }).where('id', '=', ticketId));
  // Read with the owner's id, since readTicket finds a ticket by its owner and takes other senders
  // for staff.
  return readTicket(database, ticket.userId, ticketId);
}
