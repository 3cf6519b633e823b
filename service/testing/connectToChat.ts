import { randomUUID } from 'node:crypto';
import { io, type Socket } from 'socket.io-client';
import type { ChatClientEvents, ChatMessage, ChatServerEvents, ChatTypist } from '@/domain/records/chat';
import type { TestClient } from './TestClient';

/** Opens the chat's socket for a signed-in client and joins a room. The next reset of the service closes it. */
export async function connectToChat(origin: string, client: TestClient, conversationId: string) {
  const { token } = (await client.request('/api/auth/one-time-token/generate')).body;
  const options = { auth: { token }, transports: ['websocket'], reconnection: false, forceNew: true };
  const socket: Socket<ChatServerEvents, ChatClientEvents> = io(`${origin}/chat`, options);
  const messages: ChatMessage[] = [];
  const typists: ChatTypist[] = [];
  socket.on('newMessage', (message) => messages.push(message));
  socket.on('userTyping', (typist) => typists.push(typist));

  const send = (content: string, more = {}) =>
    socket.emitWithAck('sendMessage', {
      clientMessageId: randomUUID(),
      conversationId,
      content,
      type: 'text',
      ...more,
    });
  /** Events keep their order: once an empty message is refused, all before it have been handled and heard. */
  const settle = () => send('');

  socket.emit('joinRoom', { conversationId });
  await settle();
  return {
    socket,
    typists,
    send,
    settle,
    /** The contents of the messages that have reached the room so far. */
    async heard() {
      await settle();
      return messages.map(({ content }) => content);
    },
  };
}
