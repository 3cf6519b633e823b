import { createMiddleware } from 'hono/factory';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { addDays, dayOf } from '../../days';
import { currentUser, type SignedIn } from '../../http/session';
import { updateBadges } from './userBadges';

const readStreak = (database: Database, userId: string) =>
  database.get(query.selectFrom('visitStreak').selectAll().where('userId', '=', userId));

/** A session lasts for days, so it is the first request of a day that counts as its visit, not a sign-in. */
export const countVisits = (database: Database) =>
  createMiddleware<SignedIn>(async (c, next) => {
    const userId = currentUser(c).id;
    const today = dayOf(new Date());
    if (readStreak(database, userId)?.lastDay !== today) await database.write(() => addVisit(database, userId, today));
    await next();
  });

function addVisit(database: Database, userId: string, today: string): void {
  const streak = readStreak(database, userId);
  // The app starts with several requests at once.
  if (streak?.lastDay === today) return;
  const days = streak?.lastDay === addDays(today, -1) ? streak.days + 1 : 1;
  database.run(query.replaceInto('visitStreak').values({ userId, lastDay: today, days }));
  updateBadges(database, userId, 'visits');
}
