import { fromNodeHeaders } from 'better-auth/node';
import { sql } from 'kysely';
import type { Server as HttpServer } from 'node:http';
import { Server } from 'socket.io';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Auth } from '../../session/createAuth';

const roomOf = (sessionId: string, token: string) => `${sessionId}:${token}`;

/**
 * Stands in for the push service: hands each queued push to the open pages that listen with its token, within the
 * session that has registered it. The others miss it. The token alone won't do: a browser keeps it over a change of account.
 *
 * Pages listen on a WebSocket: a request that stays open would take one of the six connections that a browser's tabs share.
 */
export class PushFeed {
  private readonly io: Server;

  constructor(
    server: HttpServer,
    webOrigins: string[],
    auth: Auth,
    private readonly database: Database,
  ) {
    this.io = new Server(server, {
      path: '/push',
      transports: ['websocket'],
      serveClient: false,
      allowRequest: ({ headers: { origin } }, decide) => decide(null, !origin || webOrigins.includes(origin)),
    });
    this.io.use(async (socket, next) => {
      const headers = fromNodeHeaders(socket.handshake.headers);
      const login = await auth.api.getSession({ headers, query: { disableRefresh: true } }).catch(() => null);
      const token: unknown = socket.handshake.auth.token;
      if (!login || typeof token !== 'string') return next(new Error('UNAUTHORIZED'));
      await socket.join(roomOf(login.session.id, token));
      next();
    });
    database.onCommit(() => void this.deliver().catch(console.error));
  }

  close(): void {
    this.io.engine.close();
  }

  private async deliver(): Promise<void> {
    const { database } = this;
    if (!database.get(query.selectFrom('queuedPush').select('id').limit(1))) return;
    const queued = query
      .selectFrom('queuedPush')
      .innerJoin('device', 'device.token', 'queuedPush.token')
      .innerJoin('session', 'session.id', 'device.sessionId')
      .selectAll('queuedPush')
      .select(['sessionId', 'expiresAt'])
      .orderBy(sql`queuedPush.rowid`);
    const pushes = await database.write(() => {
      const rows = database.all(queued);
      database.run(query.deleteFrom('queuedPush'));
      return rows;
    });
    for (const { token, sessionId, expiresAt, ...push } of pushes) {
      // A session that has run out stays in its table, and so does its device, until somebody asks for it.
      if (new Date(expiresAt) > new Date()) this.io.to(roomOf(sessionId, token)).emit('push', push);
    }
  }
}
