import type { Server as HttpServer } from 'node:http';
import { type DefaultEventsMap, type Namespace, Server, type Socket } from 'socket.io';
import type { ChatClientEvents, ChatServerEvents } from '@/domain/records/chat';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Reader } from '../../http/reader';
import type { Auth } from '../../session/createAuth';

/** A client may send anything along with an event. */
type UncheckedEvents = Record<keyof ChatClientEvents, (payload: unknown, acknowledge: unknown) => void>;

type Login = { reader: Reader; sessionId: string };

export type ChatSocket = Socket<UncheckedEvents, ChatServerEvents, DefaultEventsMap, Login>;

/**
 * The live side of the chat. Who connects shows a one-time token of the session. Once that session has ended, the
 * socket is cut before it says or hears anything more.
 */
export class ChatSockets {
  private readonly io: Server<UncheckedEvents, ChatServerEvents, DefaultEventsMap, Login>;
  private readonly chat: Namespace<UncheckedEvents, ChatServerEvents, DefaultEventsMap, Login>;

  constructor(
    server: HttpServer,
    webOrigins: string[],
    auth: Auth,
    private readonly database: Database,
  ) {
    this.io = new Server(server, { cors: { origin: webOrigins, credentials: true } });
    this.chat = this.io.of('/chat').use(async (socket, next) => {
      const token = String(socket.handshake.auth.token ?? '');
      const login = await auth.api.verifyOneTimeToken({ body: { token } }).catch(() => undefined);
      if (!login) return next(new Error('UNAUTHORIZED'));
      socket.data.reader = { userId: login.user.id, origin: `http://${socket.handshake.headers.host}` };
      socket.data.sessionId = login.session.id;
      socket.use((_, handle) => {
        if (this.keepIfSignedIn(socket)) handle();
      });
      next();
    });
  }

  onConnection(listener: (socket: ChatSocket) => void): void {
    this.chat.on('connection', listener);
  }

  /** Those who have joined this conversation's room. */
  inRoom(conversationId: string): ChatSocket[] {
    return [...this.chat.sockets.values()].filter(
      (socket) => socket.rooms.has(conversationId) && this.keepIfSignedIn(socket),
    );
  }

  /** Cuts every connection, as a lost network would. */
  drop(): void {
    for (const socket of this.chat.sockets.values()) socket.conn.close();
  }

  async close(): Promise<void> {
    await this.io.close();
  }

  private keepIfSignedIn(socket: ChatSocket): boolean {
    const session = this.database.get(
      query.selectFrom('session').select('expiresAt').where('id', '=', socket.data.sessionId),
    );
    const isSignedIn = session !== undefined && new Date(session.expiresAt) > new Date();
    if (!isSignedIn) socket.disconnect(true);
    return isSignedIn;
  }
}
