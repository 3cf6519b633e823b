import type { TFunction } from 'i18next';
import type { BadgeCategory } from '@/domain/records/badges';

const CATEGORIES: readonly BadgeCategory[] = ['special', 'activity', 'collection', 'contribution'];
const NAME_KEY = /^badges\.\w+\.name$/;

type BadgeActivityMetadata = { badgeCode?: string; badgeName?: string; category?: BadgeCategory; tier?: number };

const textOrNone = (value: unknown) => (typeof value === 'string' ? value : undefined);

/** What an entry of the activity says of its badge. A field of another type counts as absent. */
export function getBadgeActivityMetadata(metadata: unknown): BadgeActivityMetadata | undefined {
  if (typeof metadata !== 'object' || metadata === null || Array.isArray(metadata)) return undefined;
  const { badgeCode, badgeName, category, tier }: Partial<Record<keyof BadgeActivityMetadata, unknown>> = metadata;
  return {
    badgeCode: textOrNone(badgeCode),
    badgeName: textOrNone(badgeName),
    category: CATEGORIES.find((known) => known === category),
    tier: typeof tier === 'number' ? tier : undefined,
  };
}

/** Empty when the entry names no badge. Older entries carry only a name, or the key of one. */
export function getBadgeActivityDisplayName({ badgeCode, badgeName }: BadgeActivityMetadata, t: TFunction): string {
  if (badgeCode) return t(`badges.${badgeCode}.name`, { defaultValue: badgeName || badgeCode });
  if (!badgeName) return '';
  return NAME_KEY.test(badgeName) ? t(badgeName, { defaultValue: badgeName }) : badgeName;
}
