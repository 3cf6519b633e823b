/*
 * Stores a device's token and platform under the user and session of the request, and answers 204
 * without a body.
 */
import { Hono } from 'hono';
import { registerDeviceSchema } from '@/domain/schemas/device';
import type { Database } from '../database/Database';
import type { SignedIn } from '../http/session';
import { readBody } from '../http/validate';

export const deviceRoutes = (database: Database) =>
  new Hono<SignedIn>().post('/users/devices', async (c) => {
    const { token, platform } = await readBody(c, registerDeviceSchema);
    const { session } = c.get('session');
    // A row that clashes on a unique key is replaced as a whole, so no old value survives.
    await database.write(() =>
      database.run(
        'insert or replace into device (token, userId, sessionId, platform, registeredAt) values (?, ?, ?, ?, ?)',
        token,
        session.userId,
        session.id,
        platform,
        new Date().toISOString(),
      ),
    );
    return c.body(null, 204);
  });
