/*
 * Serves the signed-in user's notification preferences, kept as one JSON text per user. An update
 * is laid over what is stored, and the whole result is written back and returned.
 */
import { Hono } from 'hono';
import {
  type NotificationPreferences,
  notificationPreferencesSchema,
  updateNotificationPreferencesSchema,
} from '@/domain/schemas/notificationPreferences';
import type { Database } from '../database/Database';
import { currentUser, type SignedIn } from '../http/session';
import { readChanges } from '../http/validate';

export const notificationPreferenceRoutes = (database: Database) => {
  const getPreferences = (userId: string): NotificationPreferences => {
    const stored = database.get<{ preferences: string }>(
      'select preferences from notificationPreferences where userId = ?',
      userId,
    );
    // Without a stored row the schema parses an empty object, so its own defaults make up the
    // answer.
    return notificationPreferencesSchema.parse(JSON.parse(stored?.preferences ?? '{}'));
  };

  return new Hono<SignedIn>()
    .get('/users/notification-preferences', (c) => {
      const userId = currentUser(c).id;
      return c.json({ userId, ...getPreferences(userId) });
    })
    .put('/users/notification-preferences', async (c) => {
      const userId = currentUser(c).id;
      const changes = await readChanges(c, updateNotificationPreferencesSchema);
      // The stored preferences are read inside the write: read before it, they could be outdated
      // by another update, whose changes would then be lost.
      const preferences = await database.write(() => {
        // With `trading: false` stored, a change of `frequency` alone keeps trading off.
        const changed = { ...getPreferences(userId), ...changes };
        database.run(
          'insert or replace into notificationPreferences (userId, preferences) values (?, ?)',
          userId,
          JSON.stringify(changed),
        );
        return changed;
      });
      return c.json({ userId, ...preferences });
    });
};
