import type { Socket } from 'socket.io-client';
import { API_URL } from '@/core/config';
import { addMobileBreadcrumb, captureMobileException } from '@/core/errors/capture';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { authClient } from '@/core/session/authClient';
import type { ChatClientEvents, ChatServerEvents, OutgoingChatMessage, SendMessageAck } from '@/domain/records/chat';

type ChatSocket = Socket<ChatServerEvents, ChatClientEvents>;
type ChatEvents = ChatServerEvents & { connect: () => void };
type EventName = keyof ChatEvents;

const RECONNECT_DELAY_MS = 1000;
const MAX_RECONNECT_DELAY_MS = 5000;
const PREPARATION_TIMEOUT_MS = 10_000;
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
  /** Rises when attempts are given up; one that began before drops its result. */
  private generation = 0;
  private isConnecting = false;
  private reconnectAttempts = 0;
  private reconnectTimer: ReturnType<typeof setTimeout> | undefined;
  private readonly listeners = new Map<EventName, Set<ChatEvents[EventName]>>();
  /** How many screens hold each conversation. */
  private readonly rooms = new Map<string, number>();

  static getInstance(): ChatSocketService {
    return (ChatSocketService.instance ??= new ChatSocketService());
  }

  get isConnected(): boolean {
    return this.socket?.connected ?? false;
  }

  /**
   * Starts a connection unless one is up or under way, and goes on trying until `disconnect`: a room that hears nothing
   * looks like one in which nobody writes. It resolves before the connection is up.
   */
  async connect(): Promise<void> {
    if (this.isConnected || this.isConnecting) return;
    this.isConnecting = true;
    clearTimeout(this.reconnectTimer);
    // What was asked for just before a tunnel may never be answered.
    this.reconnectTimer = setTimeout(() => {
      this.generation++;
      this.scheduleReconnect();
    }, PREPARATION_TIMEOUT_MS);

    const { generation } = this;
    const [token, client] = await Promise.all([fetchToken(), loadClient()]);
    if (generation !== this.generation) return;
    clearTimeout(this.reconnectTimer);
    if (!token || !client) return this.scheduleReconnect();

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

  /** Never rejects, and queues nothing: it waits for a connection under way, and fails at once without one. */
  async sendMessageWithAck(message: OutgoingChatMessage): Promise<SendMessageAck> {
    if (this.isConnecting) await this.waitForConnection();
    if (!this.isConnected) {
      addMobileBreadcrumb('chat.message_unavailable', { reason: 'disconnected' });
      return { success: false, error: 'Socket not connected' };
    }
    // All that reports may say of a private message.
    const outline = { message_length: message.content.length, message_type: message.type };
    try {
      const ack = await this.emitMessage(message).catch(async () => {
        // Perhaps only the answer was lost, with its connection. The id keeps a second try from adding a second message.
        await this.waitForConnection();
        return this.emitMessage(message);
      });
      if (ack.success) return ack;
      addMobileBreadcrumb('chat.message_rejected', { has_error: !!ack.error, ...outline });
      return { success: false, error: ack.error || 'Failed to send message' };
    } catch (error) {
      const { name, message: text } = error as Error;
      addMobileBreadcrumb('chat.message_ack_failed', { error_type: name, ...outline });
      captureMobileException(error, { operation: 'chat.message-ack', tags: { error_class: 'ack' }, extra: outline });
      return { success: false, error: text };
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

  private async emitMessage(message: OutgoingChatMessage): Promise<SendMessageAck> {
    if (!this.socket?.connected) throw new Error('Socket not connected');
    return this.socket.timeout(ACK_TIMEOUT_MS).emitWithAck('sendMessage', message);
  }

  /** Resolves once connected, or when the time runs out. */
  private async waitForConnection(): Promise<void> {
    if (this.isConnected) return;
    await new Promise<void>((resolve) => {
      const settle = () => {
        clearTimeout(timer);
        this.off('connect', settle);
        resolve();
      };
      const timer = setTimeout(settle, CONNECTION_TIMEOUT_MS);
      this.on('connect', settle);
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
    this.scheduleReconnect();
  }

  private scheduleReconnect(): void {
    this.isConnecting = false;
    const attempt = ++this.reconnectAttempts;
    addMobileBreadcrumb('chat.reconnect_scheduled', { attempt });
    const reconnect = handleAsyncAction(() => this.connect(), 'chat.reconnect');
    // A handshake that breaks off may be told twice.
    clearTimeout(this.reconnectTimer);
    this.reconnectTimer = setTimeout(reconnect, Math.min(RECONNECT_DELAY_MS * attempt, MAX_RECONNECT_DELAY_MS));
  }
}

export const chatSocketService = ChatSocketService.getInstance();
