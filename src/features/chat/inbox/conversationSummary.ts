/*
 * Turns the service's conversations into the rows of the inbox, and works on lists of such rows. A
 * row is seen from the current user's side: it holds the other participant as partner, and whether
 * the last message is the user's own. The functions change nothing they are given, so they can
 * work on cached lists.
 */
import type { ChatMessage, Conversation, ConversationParticipant } from '@/domain/records/chat';

type Collector = ConversationParticipant['user'];

type ConversationPartner = Pick<Collector, 'id' | 'username' | 'image'> & { displayName: string };

/** A row of the inbox. */
export type ConversationSummary = Pick<
  Conversation,
  'id' | 'type' | 'readOnlyAt' | 'isFeedbackConversation' | 'updatedAt'
> & {
  /** Missing once the other account is gone. */
  partner?: ConversationPartner;
  lastMessage?: ChatMessage;
  lastMessageFromMe: boolean;
  unreadCount: number;
};

/**
 * `||` passes over empty names as well as missing ones. With no name at all the result is '', and
 * the caller brings its own fallback.
 */
export const getDisplayName = ({ displayUsername, name, username }: Collector): string =>
  displayUsername || name || username || '';

export const findOtherParticipant = ({ participants }: Conversation, currentUserId: string | undefined) =>
  participants.find(({ userId }) => userId !== currentUserId);

export function toConversationSummary(conversation: Conversation, currentUserId: string): ConversationSummary {
  const { id, type, readOnlyAt, isFeedbackConversation, updatedAt, unreadCount, messages } = conversation;
  const user = findOtherParticipant(conversation, currentUserId)?.user;
  // Takes the first entry as the latest, so the messages must come newest first. Without any, the
  // row has no last message and `lastMessageFromMe` is false.
  const [lastMessage] = messages;
  return {
    id,
    type,
    readOnlyAt,
    isFeedbackConversation,
    updatedAt,
    partner: user
      ? { id: user.id, username: user.username, image: user.image, displayName: getDisplayName(user) }
      : undefined,
    lastMessage,
    lastMessageFromMe: lastMessage?.senderId === currentUserId,
    unreadCount: unreadCount ?? 0,
  };
}

/** Moves the conversation of a message to the top, with that message as its last. */
export function mergeMessageIntoConversationList(
  rows: ConversationSummary[],
  { currentUserId, message }: { currentUserId: string | undefined; message: ChatMessage },
): ConversationSummary[] {
  const row = rows.find(({ id }) => id === message.conversationId);
  // For an unknown conversation the very same array comes back, so a caller can tell by identity
  // that nothing was merged.
  if (!row) return rows;
  // Only the last message, its side and the time change; the unread count stays, whoever wrote the
  // message.
  const lastMessageFromMe = message.senderId === currentUserId;
  return [
    { ...row, lastMessage: message, lastMessageFromMe, updatedAt: message.createdAt },
    ...rows.filter((other) => other !== row),
  ];
}

/** Where to write to a collector: the direct conversation, else a trade's that still takes messages. Never a ticket's. */
export function findConversationWith(rows: ConversationSummary[], userId: string): ConversationSummary | undefined {
  // A row whose partner is gone matches nobody.
  const shared = rows.filter((row) => row.partner?.id === userId && !row.isFeedbackConversation);
  // A direct conversation wins wherever it stands in the list. Among the others, the first row
  // without `readOnlyAt` is taken.
  return shared.find(({ type }) => type === 'direct') ?? shared.find(({ readOnlyAt }) => !readOnlyAt);
}
