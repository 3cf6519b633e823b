import type { Socket } from 'socket.io-client';
import { API_URL } from '@/core/config';
import { addMobileBreadcrumb, captureMobileException } from '@/core/errors/capture';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { authClient } from '@/core/session/authClient';
import type { ChatClientEvents, ChatMessage, ChatServerEvents, SendMessageAck } from '@/domain/records/chat';
import { randomUuid } from '@/platform/random';

type ChatSocket = Socket<ChatServerEvents, ChatClientEvents>;
type ChatEvents = ChatServerEvents & { connect: () => void };
type EventName = keyof ChatEvents;

const MAX_RECONNECT_ATTEMPTS = 5;
const RECONNECT_DELAY_MS = 1000;
const ACK_TIMEOUT_MS = 5000;
export const CONNECTION_TIMEOUT_MS = 5000;

const getAddress = () => `${(API_URL ?? '').replace(/\/api\/?$/, '')}/chat`;

/** A one-time token of the session, or nothing once the failure has been reported. */
async function fetchToken(): Promise<string | undefined> {
  const { data, error } = await authClient.oneTimeToken.generate().catch((error: unknown) => ({ data: null, error }));
  if (!error && data?.token) return data.token;

  const extra = { has_error: !!error, has_token: !!data?.token };
  addMobileBreadcrumb('chat.connection_token_failed', extra);
  captureMobileException(error ?? new Error('Chat connection token unavailable'), {
    operation: 'chat.connection-token',
    tags: { error_class: 'token' },
    extra,
  });
  return undefined;
}

/** The client comes with the first room, so that the app's start doesn't pay for it. */
const loadClient = () =>
  import('socket.io-client').catch((error: unknown) => {
    captureMobileException(error, { operation: 'chat.connect', tags: { error_class: 'client' } });
    return undefined;
  });

/**
 * The app's one live connection. Rooms and handlers outlast a socket: each new one gets them all again. It reconnects by
 * itself rather than through the client, since every connection needs a fresh token.
 */
export class ChatSocketService {
  private static instance: ChatSocketService | undefined;

  private socket: ChatSocket | undefined;
  /** Rises with each `disconnect`; an attempt that began before it drops its result. */
  private generation = 0;
  private isConnecting = false;
  private reconnectAttempts = 0;
  private reconnectTimer: ReturnType<typeof setTimeout> | undefined;
  private readonly listeners = new Map<EventName, Set<ChatEvents[EventName]>>();
  /** How many screens hold each conversation. */
  private readonly rooms = new Map<string, number>();
  /** A message keeps its id until it is accepted, so that the service recognises a repeat. */
  private readonly pendingMessageIds = new Map<string, string>();
  private readonly inFlightMessageKeys = new Set<string>();

  static getInstance(): ChatSocketService {
    return (ChatSocketService.instance ??= new ChatSocketService());
  }

  get isConnected(): boolean {
    return this.socket?.connected ?? false;
  }

  /** Starts a connection unless one is up or under way. It resolves before the connection is up. */
  async connect(): Promise<void> {
    if (this.isConnected || this.isConnecting) return;
    this.isConnecting = true;
    clearTimeout(this.reconnectTimer);

    const { generation } = this;
    const [token, client] = await Promise.all([fetchToken(), loadClient()]);
    if (generation !== this.generation) return;
    if (!token || !client) return this.handleFailedAttempt();

    this.socket?.disconnect();
    const socket: ChatSocket = client.io(getAddress(), {
      path: '/socket.io',
      transports: ['polling', 'websocket'],
      auth: { token },
      reconnection: false,
    });
    this.socket = socket;
    for (const [event, handlers] of this.listeners) {
      for (const handler of handlers) socket.on(event, handler);
    }
    socket.on('connect', () => this.handleConnect());
    socket.on('disconnect', (reason) => this.handleDisconnect(reason));
    socket.on('connect_error', (error) => {
      // A socket that was closed in mid-handshake may still time out.
      if (socket === this.socket) this.handleConnectError(error);
    });
  }

  /** Ends the connection and every attempt at one, and forgets the rooms. Handlers stay. */
  disconnect(): void {
    this.generation++;
    this.isConnecting = false;
    this.reconnectAttempts = 0;
    clearTimeout(this.reconnectTimer);
    this.rooms.clear();
    this.socket?.disconnect();
    this.socket = undefined;
  }

  /** Joins now, or else with the next connection. Each call needs its own `leaveRoom`. */
  joinRoom(conversationId: string): void {
    this.rooms.set(conversationId, (this.rooms.get(conversationId) ?? 0) + 1);
    if (this.isConnected) this.socket?.emit('joinRoom', { conversationId });
  }

  leaveRoom(conversationId: string): void {
    const others = (this.rooms.get(conversationId) ?? 0) - 1;
    if (others > 0) {
      this.rooms.set(conversationId, others);
    } else {
      this.rooms.delete(conversationId);
      this.socket?.emit('leaveRoom', { conversationId });
    }
  }

  /** Never rejects, and queues nothing: without a connection it fails at once. */
  async sendMessageWithAck(
    conversationId: string,
    content: string,
    type: ChatMessage['type'] = 'text',
  ): Promise<SendMessageAck> {
    if (!this.socket?.connected) {
      addMobileBreadcrumb('chat.message_unavailable', { reason: 'disconnected' });
      return { success: false, error: 'Socket not connected' };
    }
    const key = [conversationId, type, content].join(':');
    if (this.inFlightMessageKeys.has(key)) return { success: false, error: 'Message already sending' };

    const clientMessageId = this.pendingMessageIds.get(key) ?? randomUuid();
    this.pendingMessageIds.set(key, clientMessageId);
    this.inFlightMessageKeys.add(key);
    // All that reports may say of a private message.
    const outline = { message_length: content.length, message_type: type };
    try {
      const ack: SendMessageAck = await this.socket
        .timeout(ACK_TIMEOUT_MS)
        .emitWithAck('sendMessage', { clientMessageId, conversationId, content, type });
      if (ack.success) {
        this.pendingMessageIds.delete(key);
        return ack;
      }
      addMobileBreadcrumb('chat.message_rejected', { has_error: !!ack.error, ...outline });
      return { success: false, error: ack.error || 'Failed to send message' };
    } catch (error) {
      const { name, message } = error as Error;
      addMobileBreadcrumb('chat.message_ack_failed', { error_type: name, ...outline });
      captureMobileException(error, { operation: 'chat.message-ack', tags: { error_class: 'ack' }, extra: outline });
      return { success: false, error: message };
    } finally {
      this.inFlightMessageKeys.delete(key);
    }
  }

  emitTyping(conversationId: string): void {
    this.socket?.emit('typing', { conversationId });
  }

  on<Event extends EventName>(event: Event, handler: ChatEvents[Event]): void {
    this.listeners.set(event, (this.listeners.get(event) ?? new Set()).add(handler));
    this.socket?.on<EventName>(event, handler);
  }

  off<Event extends EventName>(event: Event, handler: ChatEvents[Event]): void {
    this.listeners.get(event)?.delete(handler);
    this.socket?.off<EventName>(event, handler);
  }

  /** True once connected; false when the time runs out or the signal aborts first. */
  async waitForConnection(timeoutMs = CONNECTION_TIMEOUT_MS, signal?: AbortSignal): Promise<boolean> {
    if (signal?.aborted) return false;
    if (this.isConnected) return true;

    return new Promise((resolve) => {
      const settle = (isConnected: boolean) => {
        clearTimeout(timer);
        this.off('connect', succeed);
        signal?.removeEventListener('abort', giveUp);
        resolve(isConnected);
      };
      const succeed = () => settle(true);
      const giveUp = () => settle(false);
      const timer = setTimeout(giveUp, timeoutMs);
      this.on('connect', succeed);
      signal?.addEventListener('abort', giveUp);
    });
  }

  private handleConnect(): void {
    addMobileBreadcrumb('chat.connected', { reconnect_attempt: this.reconnectAttempts, room_count: this.rooms.size });
    for (const conversationId of this.rooms.keys()) this.socket?.emit('joinRoom', { conversationId });
    this.isConnecting = false;
    this.reconnectAttempts = 0;
  }

  private handleDisconnect(reason: Socket.DisconnectReason): void {
    const isOwnWish = reason === 'io client disconnect';
    this.isConnecting = false;
    addMobileBreadcrumb('chat.disconnected', {
      reason: isOwnWish ? 'client' : 'transport',
      reconnect_attempt: this.reconnectAttempts,
    });
    if (!isOwnWish) this.scheduleReconnect();
  }

  private handleConnectError(error: Error & { type?: string }): void {
    const errorClass = error.type === 'TransportError' || error.message === 'timeout' ? 'transport' : 'handshake';
    addMobileBreadcrumb('chat.connect_error', { error_type: error.name, error_class: errorClass });
    if (errorClass === 'handshake') {
      captureMobileException(error, { operation: 'chat.connect', tags: { error_class: errorClass } });
    }
    this.handleFailedAttempt();
  }

  /** Only a connection that was lost is fought for; after a failed first one the room asks again when it has a reason. */
  private handleFailedAttempt(): void {
    this.isConnecting = false;
    if (this.reconnectAttempts > 0) this.scheduleReconnect();
  }

  private scheduleReconnect(): void {
    if (this.reconnectAttempts >= MAX_RECONNECT_ATTEMPTS) {
      captureMobileException(new Error('Chat reconnect attempts exhausted'), {
        operation: 'chat.reconnect',
        tags: { error_class: 'reconnect_exhausted' },
        extra: { max_attempts: MAX_RECONNECT_ATTEMPTS },
      });
      return;
    }
    const attempt = ++this.reconnectAttempts;
    addMobileBreadcrumb('chat.reconnect_scheduled', { attempt, max_attempts: MAX_RECONNECT_ATTEMPTS });
    const reconnect = handleAsyncAction(() => this.connect(), 'chat.reconnect');
    this.reconnectTimer = setTimeout(reconnect, RECONNECT_DELAY_MS * attempt);
  }
}

export const chatSocketService = ChatSocketService.getInstance();
