export type ChatMessage = {
  id: string;
  conversationId: string;
  /** Missing on a system message, and when the sender's account is gone. */
  senderId?: string | null;
  type: 'text' | 'image' | 'system';
  content: string;
  createdAt: string;
};

export type ConversationParticipant = {
  userId: string;
  user: { id: string; username: string | null; displayUsername: string | null; name: string; image: string | null };
};

export type Conversation = {
  id: string;
  type: 'direct' | 'trade';
  /** The trade request that a "trade" conversation belongs to. */
  contextId?: string | null;
  readOnlyAt?: string | null;
  /** It is held with the service's staff, about a feedback ticket. */
  isFeedbackConversation: boolean;
  /** The reader is among them. */
  participants: ConversationParticipant[];
  /** In a list, the latest message comes first. */
  messages: ChatMessage[];
  /** Only lists say so; none where it is missing. */
  unreadCount?: number | null;
  updatedAt: string;
};
