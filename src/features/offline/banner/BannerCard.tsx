/*
 * Draws the offline banner from a BannerModel: a tinted card with an icon, a title and a button
 * that unfolds the details. Tone, phase, title and figures come from the model, while the card
 * itself keeps just whether it is expanded. Figures draws the count, the time of the last
 * synchronization and the progress bar; BannerDetails joins it below when the card is open.
 */
import type { LucideIcon } from 'lucide-react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CirclePause from 'lucide-react-native/icons/circle-pause';
import Clock from 'lucide-react-native/icons/clock';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import { type ComponentProps, useState } from 'react';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { formatDate } from '@/ui/dates/formatDate';
import { BareButton } from '@/ui/forms/BareButton';
import { ProgressFill } from '@/ui/motion/ProgressFill';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import type { OfflinePreparationPhase } from '../preparation/region';
import { BannerDetails } from './BannerDetails';
import type { BannerModel } from './bannerModel';

/**
 * The parent decides where the card sits, through margins, position and offsets. Colours and shape
 * are not open to it.
 */
export type BannerPlace = Pick<
  ComponentProps<typeof YStack>,
  'mx' | 'my' | 'mt' | 'mb' | 'position' | 'b' | 'l' | 'r' | 'z'
>;

/**
 * Serves as the width of the icon's box and as the left padding of the lower block, so figures and
 * details line up under the title.
 */
const ICON_COLUMN = 40;

/**
 * Theme colour names for each tone. `as const` keeps them as literal types, so they can index the
 * theme and be checked as colour props.
 */
const COLORS = {
  red: { ground: 'dangerBg', ink: 'dangerText' },
  orange: { ground: 'warningBg', ink: 'warningText' },
  green: { ground: 'successBg', ink: 'successText' },
  blue: { ground: 'surfaceMuted', ink: 'primary' },
} as const;

/**
 * Phases in which no work is going on. A phase without an entry gets BusyIcon, so a new resting
 * phase must be added here or it will look busy.
 */
const RESTING_ICONS: Partial<Record<OfflinePreparationPhase, LucideIcon>> = {
  ready: CircleCheck,
  paused: CirclePause,
  error: CircleAlert,
};

export function BannerCard({ model, isOffline, ...place }: BannerPlace & { model: BannerModel; isOffline: boolean }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  // Local state: a card that is mounted anew starts folded.
  const [isExpanded, setIsExpanded] = useState(false);
  const { visualPhase, count, completedAt } = model;
  const { ground, ink } = COLORS[model.tone];
  // The icons are given the colour's value from the theme, while the texts take the name in `ink`.
  const iconColor = theme[ink].val;
  // Being offline outranks the phase. An offline card in the error phase shows WifiOff, yet its
  // title, colours and alert role still follow the model.
  const Icon = isOffline ? WifiOff : (RESTING_ICONS[visualPhase] ?? BusyIcon);
  const Chevron = isExpanded ? ChevronUp : ChevronDown;
  // An error is announced by screen readers at once, other phases when the reader is idle.
  const isError = visualPhase === 'error';
  // A percentage alone does not count as a figure: without a count or a completion time, no
  // progress bar is drawn either.
  const hasFigures = count !== undefined || completedAt !== null;

  // The lower block appears when the card is expanded, or when there are figures and the model is
  // not compact. Its margin of -10 takes back most of the title's bottom padding of 12, which
  // leaves a gap of 2.
  return (
    <YStack
      testID="offline-banner"
      role={isError ? 'alert' : 'status'}
      aria-live={isError ? 'assertive' : 'polite'}
      shrink={0}
      rounded={12}
      borderWidth={1}
      borderColor="borderMuted"
      bg={ground}
      {...place}
    >
      <XStack items="flex-start">
        <View width={ICON_COLUMN} height={44} items="center" justify="center">
          <Icon size={18} color={iconColor} />
        </View>
        <SizableText flex={1} py={12} size="3" lineHeight="20px" fontWeight="700" color={ink}>
          {t(model.titleKey)}
        </SizableText>
        <BareButton
          aria-label={isExpanded ? t('offline.hideDetails') : t('offline.showDetails')}
          aria-expanded={isExpanded}
          width={44}
          height={44}
          rounded={12}
          onPress={() => setIsExpanded(!isExpanded)}
        >
          <Chevron size={18} color={iconColor} />
        </BareButton>
      </XStack>
      {isExpanded || (hasFigures && !model.isCompact) ? (
        <YStack mt={-10} pl={ICON_COLUMN} pr={12} pb={12} gap="2">
          {hasFigures ? <Figures model={model} /> : null}
          {isExpanded ? <BannerDetails model={model} ink={ink} /> : null}
        </YStack>
      ) : null}
    </YStack>
  );
}

/**
 * Each part has its own condition, so a count can stand without a time or a bar.
 */
function Figures({ model: { tone, count, completedAt, percentage } }: { model: BannerModel }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const { ink } = COLORS[tone];
  // Without a count the label is undefined, which drops the text line and leaves the progress bar
  // without an accessible name.
  const countLabel = count && t(count.key, { completed: count.completed, total: count.total });

  // The bar reports 0 to 100 to assistive technology but hands ProgressFill a fraction: 40 becomes
  // 0.4. A percentage of 0 still draws the track; undefined draws none.
  return (
    <YStack gap={2}>
      {countLabel ? (
        <SizableText size="2" lineHeight="17px" color={ink}>
          {countLabel}
        </SizableText>
      ) : null}
      {completedAt === null ? null : (
        <XStack gap={5}>
          <View height={17} justify="center">
            <Clock size={12} color={theme[ink].val} />
          </View>
          <SizableText flex={1} size="2" lineHeight="17px" color={ink}>
            {`${t('offline.lastSynchronized')}: ${formatDate(completedAt, 'PPp')}`}
          </SizableText>
        </XStack>
      )}
      {percentage === undefined ? null : (
        <View
          role="progressbar"
          aria-label={countLabel}
          aria-valuemin={0}
          aria-valuemax={100}
          aria-valuenow={percentage}
          position="relative"
          height={4}
          mt={6}
          rounded={2}
          overflow="hidden"
          bg="borderMuted"
        >
          <ProgressFill progress={percentage / 100} duration={200} color={ink} />
        </View>
      )}
    </YStack>
  );
}
