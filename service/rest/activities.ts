import { Hono } from 'hono';
import type { Database } from '../database/Database';
import { currentUser, type SignedIn } from '../http/session';

export const activityRoutes = (database: Database) =>
  new Hono<SignedIn>()
    .get('/activities/unread-count', (c) => {
      const unread = database.get<{ count: number }>(
        `select count(*) as count from activity
         left join profile on profile.userId = activity.recipientId
         where recipientId = ? and activity.createdAt > coalesce(profile.activitiesReadAt, '')`,
        currentUser(c).id,
      );
      return c.json({ count: unread?.count ?? 0 });
    })
    .post('/activities/mark-read', async (c) => {
      const now = new Date().toISOString();
      await database.write(() =>
        database.run(
          `insert into profile (userId, activitiesReadAt) values (?, ?)
           on conflict do update set activitiesReadAt = excluded.activitiesReadAt`,
          currentUser(c).id,
          now,
        ),
      );
      return c.body(null, 204);
    });
