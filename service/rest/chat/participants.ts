import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { notFound } from '../../http/ServiceError';

export const selectConversationIds = (userId: string) =>
  query.selectFrom('conversationParticipant').select('conversationId').where('userId', '=', userId);

export const isParticipant = (database: Database, conversationId: string, userId: string): boolean =>
  database.get(selectConversationIds(userId).where('conversationId', '=', conversationId)) !== undefined;

/** To anybody else a conversation doesn't exist. */
export function requireParticipant(database: Database, conversationId: string, userId: string): void {
  if (!isParticipant(database, conversationId, userId)) throw notFound('Conversation');
}

/** The other side of each of this user's conversations, as `partner`. */
export const selectPartners = (userId: string) =>
  query
    .selectFrom('conversationParticipant as partner')
    .innerJoin('conversation', 'conversation.id', 'partner.conversationId')
    .where('partner.conversationId', 'in', selectConversationIds(userId))
    .where('partner.userId', '!=', userId);

/** Each of them once: a pair has one direct conversation. */
export const selectDirectPartners = (userId: string) =>
  selectPartners(userId).where('type', '=', 'direct').where('isFeedbackConversation', '=', false);
