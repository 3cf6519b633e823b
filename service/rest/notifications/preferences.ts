/*
 * Reads and updates one user's notification preferences directly in the database, with the schema
 * completing whatever the stored object leaves out.
 */
import type { UserNotificationPreferences } from '@/domain/records/notifications';
import { type NotificationPreferences, notificationPreferencesSchema } from '@/domain/schemas/notificationPreferences';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';

export function readPreferences(database: Database, userId: string): UserNotificationPreferences {
  const stored = database.get(
    query.selectFrom('notificationPreferences').select('preferences').where('userId', '=', userId),
  );
  return { userId, ...notificationPreferencesSchema.parse(stored?.preferences ?? {}) };
}

export function updatePreferences(
  database: Database,
  userId: string,
  changes: Partial<NotificationPreferences>,
): UserNotificationPreferences {
  // The changes come last and so win over stored values. Parsing happens before the write, so a
  // combination that the schema refuses throws and leaves the row as it was.
  const preferences = notificationPreferencesSchema.parse({ ...readPreferences(database, userId), ...changes });
  database.run(query.replaceInto('notificationPreferences').values({ userId, preferences }));
  return { userId, ...preferences };
}
