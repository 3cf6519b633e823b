import type { Page } from '@/domain/records/page';
import type { FollowListUser } from '@/domain/records/profiles';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Reader } from '../../http/reader';
import { ServiceError } from '../../http/ServiceError';
import { announceFollow } from '../feed/announceFollow';
import { describeCollectors } from './describeCollectors';
import { findFollow, hasBlocked } from './relations';
import { requireUserId } from './requireUserId';

/** Following again changes nothing, and tells nobody. */
export function follow(database: Database, followerId: string, idOrUsername: string): void {
  const followedId = requireUserId(database, idOrUsername);
  if (followedId === followerId) throw new ServiceError(422, 'You cannot follow yourself');
  if (hasBlocked(database, followerId, followedId) || hasBlocked(database, followedId, followerId)) {
    throw new ServiceError(403, 'You cannot follow this collector');
  }
  if (findFollow(database, followerId, followedId)) return;
  database.run(query.insertInto('follow').values({ followerId, followedId, createdAt: new Date().toISOString() }));
  announceFollow(database, followerId, followedId);
}

export function unfollow(database: Database, followerId: string, idOrUsername: string): void {
  const followedId = requireUserId(database, idOrUsername);
  database.run(query.deleteFrom('follow').where((eb) => eb.and({ followerId, followedId })));
}

export function setNotifying(database: Database, followerId: string, idOrUsername: string, notify: boolean): void {
  const followedId = requireUserId(database, idOrUsername);
  const changed = database.run(
    query
      .updateTable('follow')
      .set({ notify })
      .where((eb) => eb.and({ followerId, followedId })),
  );
  if (changed === 0) throw new ServiceError(409, 'Follow this collector first');
}

const sides = {
  followers: { owner: 'follow.followedId', listed: 'follow.followerId' },
  following: { owner: 'follow.followerId', listed: 'follow.followedId' },
} as const;

type FollowList = { user: string; page: number; pageSize: number };

/** The latest follow comes first. */
export function listFollows(
  database: Database,
  reader: Reader,
  side: keyof typeof sides,
  list: FollowList,
): Page<FollowListUser> {
  const { owner, listed } = sides[side];
  const page = database.page(
    query
      .selectFrom('follow')
      .innerJoin('user', 'user.id', listed)
      .leftJoin('follow as own', (own) =>
        own.onRef('own.followedId', '=', 'id').on('own.followerId', '=', reader.userId),
      )
      .select(['id', 'username', 'displayUsername', 'image', 'own.followerId'])
      .where(owner, '=', requireUserId(database, list.user))
      .orderBy('follow.createdAt', 'desc')
      .orderBy('username')
      .orderBy('id'),
    list,
  );
  return describeCollectors(reader, page);
}
