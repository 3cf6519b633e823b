/*
 * Reads feedback tickets along with their chat conversations. The listing and the single ticket
 * start from the same query, which is bound to one owner, so neither can return a ticket of
 * somebody else.
 */
import type { FeedbackTicket, FeedbackTicketDetail } from '@/domain/records/feedback';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { notFound } from '../../http/ServiceError';

/** Tickets are their owner's alone: to anybody else they don't exist. */
const selectOwnTickets = (userId: string) =>
  query
    .selectFrom('feedbackTicket as ticket')
    .innerJoin('conversation', 'conversation.id', 'conversationId')
    .select(['ticket.id', 'ticket.type', 'subject', 'status', 'conversationId', 'updatedAt as lastMessageAt'])
    .where('userId', '=', userId);

/** The one with the latest message first. */
export const listTickets = (database: Database, userId: string): FeedbackTicket[] =>
  database.all(selectOwnTickets(userId).orderBy('updatedAt', 'desc'));

export function requireOwnTicket(database: Database, userId: string, ticketId: string) {
  const ticket = database.get(selectOwnTickets(userId).where('ticket.id', '=', ticketId));
  // An unknown id and another user's ticket end in the same error, so the caller can't tell them
  // apart.
  if (!ticket) throw notFound('Ticket');
  return ticket;
}

export function readTicket(database: Database, userId: string, ticketId: string): FeedbackTicketDetail {
  const ticket = requireOwnTicket(database, userId, ticketId);
  const messages = database.all(
    query
      .selectFrom('message')
      .select(['id', 'senderId', 'content', 'createdAt'])
      .where('conversationId', '=', ticket.conversationId)
      .orderBy('number'),
  );
  return {
    ...ticket,
    messages: messages.map(({ senderId, ...message }) => ({
      ...message,
      senderRole: senderId === userId ? 'user' : 'admin',
    })),
  };
}
