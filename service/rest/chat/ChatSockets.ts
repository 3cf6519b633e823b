import type { Server as HttpServer } from 'node:http';
import { Server } from 'socket.io';
import type { Auth } from '../../session/createAuth';

/** The live side of the chat. Who connects shows a one-time token of the session. */
export class ChatSockets {
  private readonly io: Server;

  constructor(server: HttpServer, webOrigins: string[], auth: Auth) {
    this.io = new Server(server, { cors: { origin: webOrigins, credentials: true } });
    this.io.of('/chat').use(async (socket, next) => {
      const token = String(socket.handshake.auth.token ?? '');
      const session = await auth.api.verifyOneTimeToken({ body: { token } }).catch(() => undefined);
      if (!session) return next(new Error('UNAUTHORIZED'));
      socket.data.userId = session.user.id;
      next();
    });
  }

  /** Cuts every connection, as a lost network would. */
  drop(): void {
    for (const socket of this.io.of('/chat').sockets.values()) socket.conn.close();
  }

  async close(): Promise<void> {
    await this.io.close();
  }
}
