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
  /** Told of each new connection: what was written before it never comes live. */
  onConnect: () => void;
  /** The connection hasn't come up in time. A later one still joins the room. */
  onError: (error: Error) => void;
}

/** Joins a conversation and listens to it, until the returned function is called. */
export function subscribeChatRoom(subscription: ChatRoomSubscription): () => void {
  const { socket, conversationId, currentUserId, onMessage, onTyping, onConnect, onError } = subscription;
  const abort = new AbortController();
  const expiries = new Map<string, ReturnType<typeof setTimeout>>();

  const handleMessage = (message: ChatMessage) => {
    if (message.conversationId === conversationId) onMessage(message);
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
  socket.on('connect', onConnect);
  socket.joinRoom(conversationId);

  const watchConnection = async () => {
    const isConnected = await socket.waitForConnection(CONNECTION_TIMEOUT_MS, abort.signal);
    if (isConnected || abort.signal.aborted) return;
    addMobileBreadcrumb('chat.room_unavailable', { timeout_ms: CONNECTION_TIMEOUT_MS });
    onError(new Error('Chat connection unavailable'));
  };
  void watchConnection();

  return () => {
    abort.abort();
    socket.leaveRoom(conversationId);
    socket.off('newMessage', handleMessage);
    socket.off('userTyping', handleTyping);
    socket.off('userStoppedTyping', handleStoppedTyping);
    socket.off('connect', onConnect);
    for (const expiry of expiries.values()) clearTimeout(expiry);
  };
}
