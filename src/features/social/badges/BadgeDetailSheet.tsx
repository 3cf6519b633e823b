/*
 * Shows one badge in a sheet: its icon, name, unlock date and description, then its tiers, then
 * the progress towards the first one. The collector's current tier decides nearly all of it: above
 * 0 the badge counts as unlocked, which brings the reveal and the date, while at 0 a record brings
 * the progress line instead. The same number marks the rows of the tier list as reached or still
 * ahead.
 */
import { Separator, SizableText, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Badge, BadgeTier, UserBadge } from '@/domain/records/badges';
import { formatDate } from '@/ui/dates/formatDate';
import { SuccessReveal } from '@/ui/motion/SuccessReveal';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { SheetTitle } from '@/ui/sheet/SheetTitleRow';
import { Heading } from '@/ui/text/Heading';
import { BadgeIcon, getTierColor, TIER_EDGE } from './BadgeIcon';

interface BadgeDetailSheetProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /**
   * Undefined until a badge has been picked; the sheet then renders nothing, even if open is true.
   */
  badge: Badge | undefined;
  /**
   * Without a record the badge counts as locked, and the progress line is left out too, since
   * there is no number to show.
   */
  userBadge: UserBadge | undefined;
}

/** What a badge is for, its tiers, and how far the collector has come. */
export function BadgeDetailSheet({ open, onOpenChange, badge, userBadge }: BadgeDetailSheetProps) {
  const { t } = useAppTranslation();
  if (!badge) return null;

  const { code, category, tiers } = badge;
  // Tier 0 covers both a missing record and one that has not reached a tier yet. With currentTier
  // 2, the rows of levels 1 and 2 are reached and level 3 is not.
  const tier = userBadge?.currentTier ?? 0;
  const isUnlocked = tier > 0;
  const name = t(`badges.${code}.name`, { defaultValue: code });
  // Built once for both cases below, bare or inside SuccessReveal. The reveal is keyed by code and
  // tier, so another badge or a new tier mounts it afresh, and it is mounted only while the sheet
  // is open.
  const icon = <BadgeIcon category={category} tier={tier} isLocked={!isUnlocked} size={80} />;

  return (
    <AppSheet open={open} onOpenChange={onOpenChange} label={name} heightPercent={80}>
      <InteractiveSheetScrollView showsVerticalScrollIndicator={false} tabIndex={0}>
        <YStack gap="4" pt="2">
          <YStack items="center" gap="2">
            {open && isUnlocked ? <SuccessReveal key={`${code}-${tier}`}>{icon}</SuccessReveal> : icon}
            <SheetTitle mt="2" text="center">
              {name}
            </SheetTitle>
            {isUnlocked && userBadge?.unlockedAt ? (
              <SizableText size="3" color="textMuted" text="center">
                {t('badges.unlockedOn', { date: formatDate(userBadge.unlockedAt, 'PP') })}
              </SizableText>
            ) : null}
            <SizableText lineHeight="21px" text="center">
              {t(`badges.${code}.description`, { defaultValue: '' })}
            </SizableText>
          </YStack>

          {tiers.length > 1 ? (
            <YStack gap="3">
              <Separator borderWidth={0} borderBottomWidth={1} borderColor="borderMuted" />
              <Heading level={3}>{t('badges.tiersTitle')}</Heading>
              {tiers.map((step) => (
                <TierRow key={step.level} tier={step} isReached={step.level <= tier} />
              ))}
            </YStack>
          ) : null}

          {userBadge && !isUnlocked ? (
            <YStack gap="4">
              <Separator borderWidth={0} borderBottomWidth={1} borderColor="borderMuted" />
              <SizableText size="5" fontWeight="600" text="center">
                {t('badges.progress', { current: userBadge.progress, target: tiers[0]?.threshold || 1 })}
              </SizableText>
            </YStack>
          ) : null}
        </YStack>
      </InteractiveSheetScrollView>
    </AppSheet>
  );
}

/**
 * One step of the tier list. A label without a translation is shown with its underscores as
 * spaces, so "very_rare" reads "very rare".
 */
function TierRow({ tier: { level, label, threshold }, isReached }: { tier: BadgeTier; isReached: boolean }) {
  const { t } = useAppTranslation();
  return (
    <XStack items="center" gap="3">
      <View {...TIER_EDGE} width={12} height={12} rounded={6} bg={getTierColor(level)} opacity={isReached ? 1 : 0.5} />
      {/* Grey rather than faded: the tiers ahead are the ones that a collector wants to read. */}
      <SizableText flex={1} fontWeight={isReached ? '600' : '400'} color={isReached ? 'color' : 'textMuted'}>
        {t(`badges.tierLabels.${label}`, { defaultValue: label.replaceAll('_', ' ') })}
      </SizableText>
      <SizableText size="3" color="textMuted">
        {threshold}
      </SizableText>
    </XStack>
  );
}
