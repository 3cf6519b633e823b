export type BadgeCategory = 'special' | 'activity' | 'collection' | 'contribution';

export type BadgeTier = {
  /** From 1. */
  level: number;
  /** The key of its name under "badges.tierLabels". */
  label: string;
  /** The progress that it takes. */
  threshold: number;
};

export type Badge = { code: string; category: BadgeCategory; tiers: BadgeTier[] };

/** How far a collector has come with a badge. Their list may hold a code twice. */
export type UserBadge = {
  badge: Pick<Badge, 'code'>;
  /** 0 while it is locked. */
  currentTier: number;
  progress: number;
  unlockedAt?: string | null;
};
