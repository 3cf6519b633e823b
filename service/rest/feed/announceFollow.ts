import type { Database } from '../../database/Database';
import { pushNewFollower } from '../notifications/pushes';
import { addActivities } from './addActivities';

/** Tells both sides. Following anew after an unfollow renews their entries and adds none. */
export function announceFollow(database: Database, followerId: string, followedId: string): void {
  const follow = {
    type: 'followed_user',
    actorId: followerId,
    targetUserId: followedId,
    groupKey: `followed_user:${followerId}:${followedId}`,
  } as const;
  addActivities(
    database,
    [followerId, followedId].map((recipientId) => ({ ...follow, recipientId })),
  );
  pushNewFollower(database, followerId, followedId);
}
