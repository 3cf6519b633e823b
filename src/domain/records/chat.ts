import type { ChatSystemEvent } from '@/domain/enums/chat';
import type { Pictured } from './pictures';

export type PhotocardAttachment = {
  kind: 'photocard';
  photocardId: string | null;
  /** The card can still be opened. */
  available: boolean;
  note?: string | null;
  /** The card as it was when it was sent. */
  snapshot: Pictured & { memberNames: string[]; artistNames: string[]; albumNames: string[] };
};

export type ChatMessage = {
  id: string;
  conversationId: string;
  /** Missing on a system message, and when the sender's account is gone. */
  senderId?: string | null;
  type: 'text' | 'image' | 'system';
  /** Of a system message, the event's name; of a photocard, its note or nothing. */
  content: string;
  createdAt: string;
  attachment?: PhotocardAttachment | null;
  metadata?: { event?: ChatSystemEvent } | null;
};

export type ConversationParticipant = {
  userId: string;
  user: { id: string; username: string | null; displayUsername: string | null; name: string; image: string | null };
  /** The reader has blocked them. Lists need not say so. */
  blockedByCurrentUser?: boolean;
};

export type Conversation = {
  id: string;
  type: 'direct' | 'trade';
  /** The trade request that a "trade" conversation belongs to. */
  contextId?: string | null;
  readOnlyAt?: string | null;
  /** It is held with the service's staff, about a feedback ticket. */
  isFeedbackConversation: boolean;
  /** The reader is among them, and alone once the other account is gone. */
  participants: ConversationParticipant[];
  /** In a list, the latest message comes first. */
  messages: ChatMessage[];
  /** Only lists say so; none where it is missing. */
  unreadCount?: number | null;
  updatedAt: string;
};

/** Somebody to whom the reader may send a photocard. */
export type DmRecipient = {
  userId: string;
  username: string;
  displayName: string;
  image: string | null;
  /** The two have a conversation already; the others follow the reader. */
  isRecent: boolean;
};

/** `conversationState` says whether the card began the conversation. */
export type PhotocardMessageResult = { conversationState: string; message: ChatMessage };

type ChatRoom = { conversationId: string };

export type ChatTypist = ChatRoom & { userId: string };

export type OutgoingChatMessage = ChatRoom & {
  /** Names the message, so that sending it again adds no second one. */
  clientMessageId?: string;
  content: string;
  type: ChatMessage['type'];
};

/** A refusal's `error` holds a `ChatErrorCode` where one applies. */
export type SendMessageAck = { success: true; message: ChatMessage } | { success: false; error?: string };

/** What the app emits on the chat's socket. */
export type ChatClientEvents = {
  joinRoom: (room: ChatRoom) => void;
  leaveRoom: (room: ChatRoom) => void;
  typing: (room: ChatRoom) => void;
  sendMessage: (message: OutgoingChatMessage, acknowledge: (ack: SendMessageAck) => void) => void;
};

/** What the service emits to those who have joined a room. A message also reaches its own sender. */
export type ChatServerEvents = {
  newMessage: (message: ChatMessage) => void;
  userTyping: (typist: ChatTypist) => void;
  userStoppedTyping: (typist: ChatTypist) => void;
};
