import type { UserBadge } from '@/domain/records/badges';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { announceBadge } from '../feed/announceBadge';
import { badges, tierFor } from './badges';
import { measures } from './measures';

/** One record for each badge, also for those that are locked. */
export function listUserBadges(database: Database, userId: string): UserBadge[] {
  const stored = readStored(database, userId);
  return badges.map(({ code }) => {
    const { tier = 0, progress = 0, unlockedAt = null } = stored.get(code) ?? {};
    return { badge: { code }, currentTier: tier, progress, unlockedAt };
  });
}

/** Called after a change of what badges depend on. A tier is announced once, and never taken back. */
export function updateBadges(database: Database, userId: string, changed: keyof typeof measures): void {
  const measured = measures[changed](database, userId);
  const stored = readStored(database, userId);
  for (const badge of badges) {
    const { code } = badge;
    const progress = measured[code];
    const before = stored.get(code);
    if (progress === undefined || progress === (before?.progress ?? 0)) continue;

    const tier = tierFor(badge, progress);
    const isNewTier = tier > (before?.tier ?? 0);
    const reached = isNewTier ? { tier, unlockedAt: new Date().toISOString() } : { tier: 0, ...before };
    database.run(query.replaceInto('userBadge').values({ ...reached, userId, code, progress }));
    if (isNewTier) announceBadge(database, userId, badge, tier);
  }
}

function readStored(database: Database, userId: string) {
  const rows = database.all(query.selectFrom('userBadge').selectAll().where('userId', '=', userId));
  return new Map(rows.map((row) => [row.code, row]));
}
