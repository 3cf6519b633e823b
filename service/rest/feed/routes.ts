/*
 * Connects the feed's addresses to the functions that answer them. The reads take the reader or
 * user id from the session, so a client can't ask for another collector's news. Marking as read is
 * the one route here that changes data, and it goes through the database's write.
 */
import { Hono } from 'hono';
import { paginationSchema } from '@/domain/schemas/pagination';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readQuery } from '../../http/validate';
import type { Service } from '../../Service';
import { listActivities } from './listActivities';
import { listPromotions } from './listPromotions';
import { readStansFeed } from './readStansFeed';
import { countUnreadActivities, markActivitiesRead } from './unreadActivities';

export const feedRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .get('/promotions/active', (c) => c.json(listPromotions(database, readerOf(c), new Date())))
    .get('/feed/stans', (c) => c.json(readStansFeed(database, readerOf(c), readQuery(c, paginationSchema))))
    .get('/activities/feed', (c) => c.json(listActivities(database, readerOf(c), readQuery(c, paginationSchema))))
    .get('/activities/unread-count', (c) => c.json(countUnreadActivities(database, currentUser(c).id)))
    .post('/activities/mark-read', async (c) => {
      await database.write(() => markActivitiesRead(database, currentUser(c).id));
      // The answer has no body; the new count comes from the unread-count route.
      return c.body(null, 204);
    });
