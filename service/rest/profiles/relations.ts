import type { Database } from '../../database/Database';
import { query } from '../../database/query';

export const findFollow = (database: Database, followerId: string, followedId: string) =>
  database.get(
    query
      .selectFrom('follow')
      .select('notify')
      .where((eb) => eb.and({ followerId, followedId })),
  );

export const hasBlocked = (database: Database, blockerId: string, blockedId: string): boolean =>
  database.get(
    query
      .selectFrom('block')
      .select('blockerId')
      .where((eb) => eb.and({ blockerId, blockedId })),
  ) !== undefined;

/** The ids of all whom this user has blocked, or who have blocked them. */
export const selectBlockedEitherWay = (userId: string) =>
  query
    .selectFrom('block')
    .select('blockedId as userId')
    .where('blockerId', '=', userId)
    .union(query.selectFrom('block').select('blockerId as userId').where('blockedId', '=', userId));

/** Who hears of what a collector does: their followers, but for those with a block between them. */
export const listAudience = (database: Database, userId: string): string[] =>
  database.column(
    query
      .selectFrom('follow')
      .select('followerId')
      .where('followedId', '=', userId)
      .where('followerId', 'not in', selectBlockedEitherWay(userId)),
  );

export const userExists = (database: Database, userId: string): boolean =>
  database.get(query.selectFrom('user').select('id').where('id', '=', userId)) !== undefined;
