/*
 * Builds the feed entry for a reached badge tier, adds it for the owner and their audience, then
 * hands the news to the push notifications.
 */
import type { Badge } from '@/domain/records/badges';
import type { Database } from '../../database/Database';
import { pushUnlockedBadge } from '../notifications/pushes';
import { listAudience } from '../profiles/relations';
import { addActivities } from './addActivities';

export const describeUnlockedBadge = ({ code, category }: Badge, tier: number) =>
  ({
    type: 'badge_unlocked',
    metadata: { badgeCode: code, badgeName: `badges.${code}.name`, category, tier },
  }) as const;

/** Tells a collector and their followers of a tier that has just been reached. */
export function announceBadge(database: Database, ownerId: string, badge: Badge, tier: number): void {
  const unlocked = { ...describeUnlockedBadge(badge, tier), actorId: ownerId };
  // The owner is put in front of the audience, so an entry is written even when nobody follows
  // them.
  addActivities(
    database,
    [ownerId, ...listAudience(database, ownerId)].map((recipientId) => ({ ...unlocked, recipientId })),
  );
  pushUnlockedBadge(database, ownerId, badge.code, tier);
}
