/*
 * Gathers a conversation list in a few queries and joins the parts in memory by conversation id.
 * The reader's conversations come first, and their ids limit the query for participants. Unread
 * messages are fetched for the reader as a whole, while the latest message takes one query per
 * conversation.
 */
import type { ChatMessage, Conversation } from '@/domain/records/chat';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { avatarAddress } from '../../http/pictures';
import type { Reader } from '../../http/reader';

/** The reader's conversations, the one that changed last first, each with its latest message. */
export function listConversations(database: Database, { userId, origin }: Reader): Conversation[] {
  const conversations = database.all(
    query
      .selectFrom('conversation')
      .innerJoin('conversationParticipant', 'conversationId', 'id')
      .select(['id', 'type', 'contextId', 'readOnlyAt', 'updatedAt'])
      .where('userId', '=', userId)
      .orderBy('updatedAt', 'desc'),
  );
  const ids = conversations.map(({ id }) => id);
  // The reader isn't filtered out, so `participants` holds them as well as the other side.
  const usersOf = database.groups(
    query
      .selectFrom('conversationParticipant')
      .innerJoin('user', 'id', 'userId')
      .select(['conversationId as ownerId', 'id', 'username', 'displayUsername', 'name', 'image'])
      .where('conversationId', 'in', ids),
  );
  const unreadOf = database.groups(selectUnreadMessages(userId));

  return conversations.map((conversation) => ({
    ...conversation,
    isFeedbackConversation: false,
    participants: usersOf(conversation.id).map((user) => ({
      userId: user.id,
      user: { ...user, image: avatarAddress(origin, user.image) },
    })),
    messages: readLatestMessage(database, conversation.id),
    unreadCount: unreadOf(conversation.id).length,
  }));
}

/**
 * Gives one row per unread message, so the length of a group is the count. With `readAt` at 10:00,
 * a message of exactly 10:00 is read and one of 10:01 unread; with `readAt` null, all messages
 * from others are unread. `is not` also keeps messages whose `senderId` is null, which `!=` would
 * drop.
 */
const selectUnreadMessages = (userId: string) =>
  query
    .selectFrom('conversationParticipant as reader')
    .innerJoin('message', 'message.conversationId', 'reader.conversationId')
    .select('message.conversationId as ownerId')
    .where('reader.userId', '=', userId)
    .whereRef('senderId', 'is not', 'reader.userId')
    .where((eb) => eb('readAt', 'is', null).or('createdAt', '>', eb.ref('readAt')));

const readLatestMessage = (database: Database, conversationId: string): ChatMessage[] =>
  database.all(
    query
      .selectFrom('message')
      .select(['id', 'conversationId', 'senderId', 'type', 'content', 'createdAt'])
      .where('conversationId', '=', conversationId)
      .orderBy('createdAt', 'desc')
      .limit(1),
  );
