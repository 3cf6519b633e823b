import type { Server as HttpServer } from 'node:http';
import { Server } from 'socket.io';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';

/**
 * Stands in for the push service: hands each queued push to the open pages that listen with its token. The others miss
 * it. As with a real push service, the token is the only secret.
 *
 * Pages listen on a WebSocket: a request that stays open would take one of the six connections that a browser's tabs share.
 */
export class PushFeed {
  private readonly io: Server;

  constructor(
    server: HttpServer,
    webOrigins: string[],
    private readonly database: Database,
  ) {
    this.io = new Server(server, {
      path: '/push',
      transports: ['websocket'],
      serveClient: false,
      allowRequest: ({ headers: { origin } }, decide) => decide(null, !origin || webOrigins.includes(origin)),
    });
    this.io.on('connection', (socket) => void socket.join(`device:${String(socket.handshake.auth.token)}`));
    database.onCommit(() => void this.deliver().catch(console.error));
  }

  close(): void {
    this.io.engine.close();
  }

  private async deliver(): Promise<void> {
    const { database } = this;
    const queued = query.selectFrom('queuedPush').selectAll();
    if (!database.get(queued.limit(1))) return;
    const pushes = await database.write(() => {
      const rows = database.all(queued);
      database.run(query.deleteFrom('queuedPush'));
      return rows;
    });
    for (const { token, ...push } of pushes) this.io.to(`device:${token}`).emit('push', push);
  }
}
