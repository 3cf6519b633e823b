/*
 * Reads all of a reader's conversations or a single one through the same private function. Both
 * ways in pass a subquery of ids that starts from the reader's own participations, and this serves
 * as the membership check. Participants and unread messages are read in groups and attached by
 * conversation id.
 */
import type { Conversation } from '@/domain/records/chat';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { avatarAddress } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { notFound } from '../../http/ServiceError';
import { selectConversationIds } from './participants';
import { readLatestMessage } from './readMessages';

/** The reader's conversations, the one that changed last first, each with its latest message. */
export const listConversations = (database: Database, reader: Reader): Conversation[] =>
  readConversations(database, reader, selectConversationIds(reader.userId));

export function readConversation(database: Database, reader: Reader, conversationId: string): Conversation {
  const ids = selectConversationIds(reader.userId).where('conversationId', '=', conversationId);
  const [conversation] = readConversations(database, reader, ids);
  // An id that doesn't exist and the id of a conversation the reader isn't in both give an empty
  // list, so they get the same answer.
  if (!conversation) throw notFound('Conversation');
  return conversation;
}

function readConversations(
  database: Database,
  reader: Reader,
  ids: ReturnType<typeof selectConversationIds>,
): Conversation[] {
  // The reader's id stands in the join condition, not in a `where`, so users without a block stay,
  // with `blockerId` null. Blocks made against the reader don't show up here.
  const usersOf = database.groups(
    query
      .selectFrom('conversationParticipant')
      .innerJoin('user', 'id', 'userId')
      .leftJoin('block', (block) => block.onRef('blockedId', '=', 'userId').on('blockerId', '=', reader.userId))
      .select(['conversationId as ownerId', 'id', 'username', 'displayUsername', 'name', 'image', 'blockerId'])
      .where('conversationId', 'in', ids),
  );
  // Covers all the reader's conversations even when `ids` names one; the other groups are just not
  // looked up.
  const unreadOf = database.groups(selectUnreadMessages(reader.userId));
  const conversations = query
    .selectFrom('conversation')
    .select(['id', 'type', 'contextId', 'readOnlyAt', 'isFeedbackConversation', 'updatedAt'])
    .where('id', 'in', ids)
    .orderBy('updatedAt', 'desc');

  return database.all(conversations).map((conversation) => ({
    ...conversation,
    participants: usersOf(conversation.id).map(({ blockerId, ...user }) => ({
      userId: user.id,
      user: { ...user, image: avatarAddress(reader.origin, user.image) },
      blockedByCurrentUser: blockerId !== null,
    })),
    messages: readLatestMessage(database, reader, conversation.id),
    unreadCount: unreadOf(conversation.id).length,
  }));
}

/**
 * With `readThrough` 3 and messages up to 5, of which 5 is the reader's own, one row comes back,
 * for message 4. `is not` keeps messages with a null `senderId`.
 */
const selectUnreadMessages = (userId: string) =>
  query
    .selectFrom('conversationParticipant as reader')
    .innerJoin('message', 'message.conversationId', 'reader.conversationId')
    .select('message.conversationId as ownerId')
    .where('reader.userId', '=', userId)
    .whereRef('senderId', 'is not', 'reader.userId')
    .whereRef('number', '>', 'readThrough');
