/*
 * Puts one activity entry on a card. `ActivityRow` draws the sentence, the time and the avatar,
 * and takes the pictures, the detail line and the badge panel as its children. The detail and the
 * badge texts are worked out before rendering because they are used twice: on screen, and in
 * `spokenDetails` for the row's label.
 */
import type { TFunction } from 'i18next';
import { memo } from 'react';
import { SizableText, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { ActivityEntry } from '@/domain/records/feed';
import { Card } from '@/ui/layout/Card';
import { getBadgeActivityDisplayName, getBadgeActivityMetadata } from '../badges/badgeActivity';
import { BadgeIcon } from '../badges/BadgeIcon';
import { ActivityPhotocardPreviewStrip } from './ActivityPhotocardPreviewStrip';
import { ActivityRow } from './ActivityRow';
import { getActivityDetail } from './entries';

/**
 * Gives what the badge panel shows, or undefined for entries of another type and for metadata
 * without a category, which the icon is chosen by. A badge without a tier shows as tier 1, and one
 * without a display name takes the general words for an unlocked badge.
 */
function getUnlockedBadge({ type, metadata }: ActivityEntry, t: TFunction) {
  const badge = type === 'badge_unlocked' ? getBadgeActivityMetadata(metadata) : undefined;
  if (!badge?.category) return undefined;
  return {
    category: badge.category,
    tier: badge.tier || 1,
    name: getBadgeActivityDisplayName(badge, t) || t('activity.unlockedBadge'),
    tierText: t('badges.tier', { level: badge.tier ?? 1 }),
  };
}

/** One entry of the activity page, with all that it has to show: cards, the record it concerns, a badge. */
export const ActivityFeedItem = memo(function ActivityFeedItem({ activity }: { activity: ActivityEntry }) {
  const { t } = useAppTranslation();
  // Undefined unless the entry is a moderator's decision, so a detail line and a badge panel never
  // appear together.
  const detail = getActivityDetail(activity);
  const badge = getUnlockedBadge(activity, t);

  return (
    <Card mx="4" mb="2">
      <ActivityRow isNameLink activity={activity} spokenDetails={[detail, badge?.name, badge?.tierText]}>
        {activity.photocards.length > 0 && (
          <View py="1">
            <ActivityPhotocardPreviewStrip photocards={activity.photocards} />
          </View>
        )}
        {detail ? (
          <SizableText size="3" lineHeight="18px" color="textMuted" text="left" numberOfLines={3}>
            {`${detail} `}
          </SizableText>
        ) : null}
        {badge && (
          <XStack items="center" gap="3" my="1" p="2" rounded={12} bg="surfaceMuted">
            <View aria-hidden>
              <BadgeIcon category={badge.category} tier={badge.tier} size={40} />
            </View>
            <YStack flex={1} minW={0}>
              <SizableText size="4" lineHeight="20px" fontWeight="700" text="left">{`${badge.name} `}</SizableText>
              <SizableText size="2" lineHeight="16px" color="textMuted" text="left">{`${badge.tierText} `}</SizableText>
            </YStack>
          </XStack>
        )}
      </ActivityRow>
    </Card>
  );
});
