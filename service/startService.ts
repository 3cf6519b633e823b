import { type HttpBindings, serve } from '@hono/node-server';
import { Hono } from 'hono';
import type { Server } from 'node:http';
import { join } from 'node:path';
import { createApp } from './app';
import { Database } from './database/Database';
import { query } from './database/query';
import { SeededState } from './database/SeededState';
import { Outbox } from './dev/Outbox';
import { RequestRules } from './dev/RequestRules';
import { GivenAnswers } from './http/answerOnce';
import { answerChatEvents } from './rest/chat/answerChatEvents';
import { ChatSockets } from './rest/chat/ChatSockets';
import { deleteAccount } from './rest/deleteAccount';
import { PushFeed } from './rest/notifications/PushFeed';
import { ScanJobs } from './rest/scan/ScanJobs';
import { createAvatars } from './rest/uploads/avatars';
import { UploadFiles } from './rest/uploads/UploadFiles';
import { removeStrayFiles } from './rest/uploads/uploads';
import { createAuth } from './session/createAuth';
import { providerRoutes } from './session/provider/routes';
import { readSecret } from './session/readSecret';
import type { Settings } from './settings';

export type RunningService = { origin: string; database: Database; stop(): Promise<void> };

/** The app tries again after a 503; a 404 it would take for the last word. */
const whileStarting = (providers = new Hono()) =>
  new Hono<{ Bindings: HttpBindings }>()
    .route('/provider', providers)
    .all('*', (c) => c.json({ message: 'The service is starting' }, 503));

/** Starts to listen on this machine's loopback address. Resolves when everything answers. */
export async function startService(settings: Settings): Promise<RunningService> {
  const { port, dataDir } = settings;
  const origin = `http://127.0.0.1:${port}`;
  // An Android emulator reaches this machine as 10.0.2.2.
  const hosts = ['127.0.0.1', 'localhost', '10.0.2.2'].map((name) => `${name}:${port}`);
  const webOrigins = [...hosts.map((host) => `http://${host}`), ...settings.webOrigins];
  let app = whileStarting();
  const server = serve({ fetch: (request, env) => app.fetch(request, env), port, hostname: '127.0.0.1' }) as Server;
  // Idle connections are left to the client: a request sent just as the server closes one would be lost.
  server.keepAliveTimeout = 0;
  await new Promise<void>((resolve, reject) => {
    server.once('listening', resolve);
    server.once('error', reject);
  });

  // Only now is it certain that no other service works with these files.
  const seeded = await SeededState.prepare(dataDir);
  const database = new Database(join(dataDir, 'service.db'));

  // The session service reads its sign-in providers from this address when it is created, so they answer first.
  const providers = providerRoutes(origin, hosts, () =>
    database.all(query.selectFrom('user').select(['name', 'email']).orderBy('createdAt').orderBy('name').limit(3)),
  );
  app = whileStarting(providers);

  const uploads = new UploadFiles(dataDir);
  await removeStrayFiles({ database, uploads });
  const scans = new ScanJobs({ database, uploads });

  const outbox = new Outbox();
  const auth = createAuth({
    connection: database.connection,
    origin,
    hosts,
    trustedOrigins: ['vellumtrove://', ...webOrigins],
    outbox,
    secret: readSecret(dataDir),
    deleteAccount: (userId) => deleteAccount({ database, sockets, uploads }, userId),
    avatars: createAvatars(database),
  });
  await auth.$context;

  const sockets: ChatSockets = new ChatSockets(server, webOrigins, auth, database);
  const pushFeed = new PushFeed(server, webOrigins, auth, database);
  const rules = new RequestRules();
  const givenAnswers = new GivenAnswers();
  const reset = async () => {
    sockets.drop();
    outbox.clear();
    rules.clear();
    scans.clear();
    await database.idle();
    await seeded.restore();
    givenAnswers.clear();
    await removeStrayFiles({ database, uploads });
  };
  const service = {
    settings,
    hosts,
    webOrigins,
    database,
    auth,
    sockets,
    uploads,
    scans,
    outbox,
    rules,
    givenAnswers,
    reset,
  };
  sockets.onConnection((socket) => answerChatEvents(service, socket));
  app = createApp(service, providers);

  return {
    origin,
    database,
    stop: async () => {
      server.closeAllConnections();
      pushFeed.close();
      await sockets.close();
      database.connection.close();
    },
  };
}
