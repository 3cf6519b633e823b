/*
 * Lists the signed-in user's conversations, the most recently updated first. One query finds them
 * with their unread counts; two more then run for each conversation, for its participants and its
 * latest message, so the number of queries grows with the list.
 */
import { Hono } from 'hono';
import type { Database } from '../database/Database';
import { avatarAddress } from '../http/pictures';
import { currentUser, type SignedIn } from '../http/session';

type ConversationRow = {
  id: string;
  type: string;
  contextId: string | null;
  readOnlyAt: string | null;
  updatedAt: string;
  unreadCount: number;
};
type ParticipantRow = { id: string; username: string; displayUsername: string; name: string; image: string | null };

export const conversationRoutes = (database: Database) =>
  new Hono<SignedIn>().get('/chat/conversations', (c) => {
    const reader = currentUser(c).id;
    // The join on the reader's own participant row limits the result to conversations they take
    // part in. `is not` also counts messages whose sender is null, which `<>` would pass over.
    const conversations = database.all<ConversationRow>(
      `select id, type, contextId, readOnlyAt, updatedAt,
         (select count(*) from message where conversationId = conversation.id
            and senderId is not reader.userId and createdAt > coalesce(reader.readAt, '')) as unreadCount
       from conversation join conversationParticipant reader on reader.conversationId = conversation.id
       where reader.userId = ? order by updatedAt desc`,
      reader,
    );
    // `participants` includes the reader. `messages` holds just the newest message, or nothing in
    // a conversation without any.
    return c.json(
      conversations.map((conversation) => ({
        ...conversation,
        isFeedbackConversation: false,
        participants: database
          .all<ParticipantRow>(
            `select user.id, username, displayUsername, name, image
             from conversationParticipant join user on user.id = userId where conversationId = ?`,
            conversation.id,
          )
          .map((user) => ({ userId: user.id, user: { ...user, image: avatarAddress(c, user.image) } })),
        messages: database.all(
          `select id, conversationId, senderId, type, content, createdAt from message
           where conversationId = ? order by createdAt desc limit 1`,
          conversation.id,
        ),
      })),
    );
  });
