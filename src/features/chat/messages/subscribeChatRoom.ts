import { addMobileBreadcrumb } from '@/core/errors/capture';
import type { ChatMessage, ChatTypist } from '@/domain/records/chat';
import { type ChatSocketService, CONNECTION_TIMEOUT_MS } from '../socket/ChatSocketService';

const TYPING_EXPIRY_MS = 3000;

interface ChatRoomSubscription {
  socket: ChatSocketService;
  conversationId: string;
  currentUserId: string | undefined;
  onMessage: (message: ChatMessage) => void;
  /** Told whenever somebody else starts or stops. */
  onTyping: (userIds: string[]) => void;
  /** Told when messages may have been written that never come live: at each connection, and again once the room is joined. */
  onGap: () => void;
}

/** Joins a conversation and listens to it, until the returned function is called. */
export function subscribeChatRoom(subscription: ChatRoomSubscription): () => void {
  const { socket, conversationId, currentUserId, onMessage, onTyping, onGap } = subscription;
  const expiries = new Map<string, ReturnType<typeof setTimeout>>();

  // The service doesn't tell when it has joined the room, and what was written before that never comes live. The first
  // message shows it; without one, some time must do.
  let joinTimer: ReturnType<typeof setTimeout> | undefined;
  const endJoin = () => {
    clearTimeout(joinTimer);
    joinTimer = undefined;
    onGap();
  };
  const awaitJoin = () => {
    clearTimeout(joinTimer);
    joinTimer = setTimeout(() => {
      if (!socket.isConnected) addMobileBreadcrumb('chat.room_unavailable', { timeout_ms: CONNECTION_TIMEOUT_MS });
      endJoin();
    }, CONNECTION_TIMEOUT_MS);
  };
  const handleConnect = () => {
    onGap();
    awaitJoin();
  };

  const handleMessage = (message: ChatMessage) => {
    if (message.conversationId !== conversationId) return;
    if (joinTimer) endJoin();
    onMessage(message);
  };
  const handleStoppedTyping = (typist: ChatTypist) => {
    if (typist.conversationId !== conversationId) return;
    clearTimeout(expiries.get(typist.userId));
    if (expiries.delete(typist.userId)) onTyping([...expiries.keys()]);
  };
  const handleTyping = (typist: ChatTypist) => {
    if (typist.conversationId !== conversationId || typist.userId === currentUserId) return;
    const previous = expiries.get(typist.userId);
    clearTimeout(previous);
    expiries.set(
      typist.userId,
      setTimeout(() => handleStoppedTyping(typist), TYPING_EXPIRY_MS),
    );
    if (previous === undefined) onTyping([...expiries.keys()]);
  };

  socket.on('newMessage', handleMessage);
  socket.on('userTyping', handleTyping);
  socket.on('userStoppedTyping', handleStoppedTyping);
  socket.on('connect', handleConnect);
  socket.joinRoom(conversationId);
  awaitJoin();

  return () => {
    clearTimeout(joinTimer);
    socket.leaveRoom(conversationId);
    socket.off('newMessage', handleMessage);
    socket.off('userTyping', handleTyping);
    socket.off('userStoppedTyping', handleStoppedTyping);
    socket.off('connect', handleConnect);
    for (const expiry of expiries.values()) clearTimeout(expiry);
  };
}
