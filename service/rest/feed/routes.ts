import { Hono } from 'hono';
import { currentUser, type SignedIn } from '../../http/session';
import type { Service } from '../../Service';
import { countUnreadActivities, markActivitiesRead } from './unreadActivities';

export const feedRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .get('/activities/unread-count', (c) => c.json(countUnreadActivities(database, currentUser(c).id)))
    .post('/activities/mark-read', async (c) => {
      await database.write(() => markActivitiesRead(database, currentUser(c).id));
      return c.body(null, 204);
    });
