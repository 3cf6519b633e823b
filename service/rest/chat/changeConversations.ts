/*
 * Starts conversations, records how far they were read and closes them to writing. Opening a
 * direct conversation looks for the pair's existing one first and checks the conditions only when
 * a new one is needed. Reading is stored as a number of messages for each participant, and closing
 * as a time on the conversation. Where a transaction is passed, its now is used, so all rows of
 * one change carry the same moment.
 */
import type { Insertable } from 'kysely';
import { randomUUID } from 'node:crypto';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Tables } from '../../database/tables';
import { notFound, ServiceError } from '../../http/ServiceError';
import { findFollow, userExists } from '../profiles/relations';
import { requireParticipant, selectConversationIds, selectDirectPartners } from './participants';
import { chatRefusal, requireNoBlock } from './refusals';
import { countMessages, type Transaction } from './storeMessage';

/**
 * What a caller decides about a new conversation; createConversation supplies the id and the
 * times.
 */
type ConversationKind = Pick<Insertable<Tables['conversation']>, 'type' | 'contextId' | 'isFeedbackConversation'>;

/** Tells the new conversation's id. */
export function createConversation({ database, now }: Transaction, kind: ConversationKind, userIds: string[]): string {
  const id = randomUUID();
  database.run(query.insertInto('conversation').values({ ...kind, id, createdAt: now, updatedAt: now }));
  // Comes after the conversation itself, whose id these rows refer to.
  database.run(
    query.insertInto('conversationParticipant').values(userIds.map((userId) => ({ conversationId: id, userId }))),
  );
  return id;
}

/** The pair's direct conversation. A new one can be started only with a follower; one that exists goes on. */
export function openDirectConversation(transaction: Transaction, userId: string, targetUserId: string) {
  const { database } = transaction;
  const existing = database.get(selectDirectPartners(userId).select('id').where('partner.userId', '=', targetUserId));
  // Returned before the checks below, so neither a block nor a follow that has ended keeps anyone
  // from opening it.
  if (existing) return { id: existing.id, isNew: false };

  if (targetUserId === userId) throw new ServiceError(422, 'You cannot write to yourself');
  if (!userExists(database, targetUserId)) throw notFound('User');
  requireNoBlock(database, userId, targetUserId);
  // The order of the ids matters: the target has to follow the writer, and the writer's own follow
  // doesn't help.
  if (!findFollow(database, targetUserId, userId)) throw chatRefusal('DM_REQUIRES_INVERSE_FOLLOW');
  return { id: createConversation(transaction, { type: 'direct' }, [userId, targetUserId]), isNew: true };
}

export function markConversationRead(database: Database, conversationId: string, userId: string): void {
  requireParticipant(database, conversationId, userId);
  // With 12 messages readThrough becomes 12, and a thirteenth lies beyond it.
  database.run(
    query
      .updateTable('conversationParticipant')
      .set({ readThrough: countMessages(database, conversationId) })
      .where((eb) => eb.and({ conversationId, userId })),
  );
}

/**
 * Skips conversations that are closed already. They keep their first closing time and don't count
 * as changed rows, which is how makeReadOnly can tell whether it closed anything.
 */
const setReadOnly = (now: string) =>
  query.updateTable('conversation').set({ readOnlyAt: now }).where('readOnlyAt', 'is', null);

/** Tells whether it was open until now. */
export const makeReadOnly = ({ database, now }: Transaction, conversationId: string): boolean =>
  database.run(setReadOnly(now).where('id', '=', conversationId)) > 0;

/** For an account that is about to go: partners keep what was written, the staff doesn't. */
export function leaveConversations({ database, now }: Transaction, userId: string): void {
  const ids = selectConversationIds(userId);
  // Goes first, so the next statement is left with the conversations that stay for the partners.
  database.run(query.deleteFrom('conversation').where('id', 'in', ids).where('isFeedbackConversation', '=', true));
  database.run(setReadOnly(now).where('id', 'in', ids));
}
