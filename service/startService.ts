import { type HttpBindings, serve } from '@hono/node-server';
import { Hono } from 'hono';
import type { Server } from 'node:http';
import { join } from 'node:path';
import { createApp } from './app';
import { ChatSockets } from './chat/ChatSockets';
import { Database } from './database/Database';
import { SeededState } from './database/SeededState';
import { Outbox } from './dev/Outbox';
import { RequestRules } from './dev/RequestRules';
import { createAuth, type Auth } from './session/createAuth';
import { providerRoutes } from './session/provider/routes';
import { readSecret } from './session/readSecret';
import type { Settings } from './settings';

/** What the parts of the service work with. */
export type Service = {
  settings: Settings;
  /** Host names, with port, under which the service answers. */
  hosts: string[];
  /** Origins of the pages that may call it: its own and those of the settings. */
  webOrigins: string[];
  database: Database;
  auth: Auth;
  sockets: ChatSockets;
  outbox: Outbox;
  rules: RequestRules;
  /** Brings back the state that a new service starts with. */
  reset(): Promise<void>;
};

export type RunningService = { origin: string; stop(): Promise<void> };

/** Starts to listen on this machine's loopback address. Resolves when everything answers. */
export async function startService(settings: Settings): Promise<RunningService> {
  const { port, dataDir } = settings;
  const origin = `http://127.0.0.1:${port}`;
  // An Android emulator reaches this machine as 10.0.2.2.
  const hosts = ['127.0.0.1', 'localhost', '10.0.2.2'].map((name) => `${name}:${port}`);
  const webOrigins = [...hosts.map((host) => `http://${host}`), ...settings.webOrigins];
  let app = new Hono<{ Bindings: HttpBindings }>();
  app.all('*', (c) => c.json({ message: 'The service is starting' }, 503));
  const server = serve({ fetch: (request, env) => app.fetch(request, env), port, hostname: '127.0.0.1' }) as Server;
  await new Promise<void>((resolve, reject) => {
    server.once('listening', resolve);
    server.once('error', reject);
  });

  // Only now is it certain that no other service works with these files.
  const seeded = await SeededState.prepare(dataDir);
  const database = new Database(join(dataDir, 'service.db'));

  // The session service reads its sign-in providers from this address when it is created, so they answer first.
  const providers = providerRoutes(origin, hosts, () =>
    database.all('select name, email from user order by createdAt, name limit 3'),
  );
  app = new Hono<{ Bindings: HttpBindings }>();
  app.route('/provider', providers);

  const outbox = new Outbox();
  const auth = createAuth({
    connection: database.connection,
    origin,
    hosts,
    trustedOrigins: ['vellumtrove://', ...webOrigins],
    outbox,
    secret: readSecret(dataDir),
  });
  await auth.$context;

  const sockets = new ChatSockets(server, webOrigins, auth);
  const rules = new RequestRules();
  const reset = async () => {
    sockets.drop();
    outbox.clear();
    rules.clear();
    await database.idle();
    await seeded.restore();
  };
  app = createApp({ settings, hosts, webOrigins, database, auth, sockets, outbox, rules, reset }, providers);

  return {
    origin,
    stop: async () => {
      server.closeAllConnections();
      await sockets.close();
      database.connection.close();
    },
  };
}
