import { Hono } from 'hono';
import { registerDeviceSchema } from '@/domain/schemas/device';
import { updateNotificationPreferencesSchema } from '@/domain/schemas/notificationPreferences';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody, readChanges } from '../../http/validate';
import type { Service } from '../../Service';
import { readPreferences, updatePreferences } from './preferences';
import { registerDevice } from './registerDevice';

export const notificationRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .get('/users/notification-preferences', (c) => c.json(readPreferences(database, currentUser(c).id)))
    .put('/users/notification-preferences', async (c) => {
      const changes = await readChanges(c, updateNotificationPreferencesSchema);
      return c.json(await database.write(() => updatePreferences(database, currentUser(c).id, changes)));
    })
    .post('/users/devices', async (c) => {
      const device = await readBody(c, registerDeviceSchema);
      await database.write(() => registerDevice(database, c.get('session').session, device));
      return c.body(null, 204);
    });
