/*
 * Keeps one time of last reading for each user and counts the later activity against it. Marking
 * as read changes no activity entry; it just moves that time to now.
 */
import type { UnreadActivityCount } from '@/domain/records/feed';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';

/** What others did since the collector last read their news. */
export function countUnreadActivities(database: Database, userId: string): UnreadActivityCount {
  const mark = database.get(query.selectFrom('activityReadMark').select('readAt').where('userId', '=', userId));
  const unread = database.get(
    query
      .selectFrom('activity')
      .select(query.fn.countAll<number>().as('count'))
      .where('recipientId', '=', userId)
      .where('actorId', 'is not', userId)
      .where('createdAt', '>', mark?.readAt ?? ''),
  );
  return { count: unread?.count ?? 0 };
}

export function markActivitiesRead(database: Database, userId: string): void {
  // Replacing covers both the first reading and later ones, without a look at whether a mark
  // exists.
  database.run(query.replaceInto('activityReadMark').values({ userId, readAt: new Date().toISOString() }));
}
