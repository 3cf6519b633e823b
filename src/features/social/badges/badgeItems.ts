import { compareTexts } from '@/core/i18n/compareTexts';
import type { Badge, UserBadge } from '@/domain/records/badges';

export type BadgeItem = { badge: Badge; userBadge: UserBadge | undefined; isUnlocked: boolean };

const isBetterUserBadge = (record: UserBadge, than: UserBadge) =>
  record.currentTier === than.currentTier ? record.progress > than.progress : record.currentTier > than.currentTier;

/** Of each badge, the record that has come furthest; among equals, the first. */
export function selectBestUserBadgeByCode(userBadges: readonly UserBadge[] = []): Map<string, UserBadge> {
  const best = new Map<string, UserBadge>();
  for (const record of userBadges) {
    const choice = best.get(record.badge.code);
    if (!choice || isBetterUserBadge(record, choice)) best.set(record.badge.code, record);
  }
  return best;
}

/** Every badge with the collector's record of it: the unlocked ones first, each half by category. */
export function buildBadgeItems(badges: readonly Badge[], userBadges: readonly UserBadge[]): BadgeItem[] {
  const best = selectBestUserBadgeByCode(userBadges);
  return badges
    .map((badge) => {
      const userBadge = best.get(badge.code);
      return { badge, userBadge, isUnlocked: (userBadge?.currentTier ?? 0) > 0 };
    })
    .sort((a, b) => Number(b.isUnlocked) - Number(a.isUnlocked) || compareTexts(a.badge.category, b.badge.category));
}
