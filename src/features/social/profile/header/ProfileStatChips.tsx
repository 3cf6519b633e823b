/*
 * Shows four counts side by side, each with a label, and dashes until the statistics are there.
 * Followers and following open the matching list, the trading partners open an explanation, and
 * the contributions can't be pressed. Whether a chip is a button follows solely from its having a
 * press handler, and both forms share one shape so that they line up.
 */
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { ProfileStatistics } from '@/domain/records/profiles';
import { showAlert } from '@/platform/alert';
import { playSelectionHaptic } from '@/platform/haptics';
import { BareButton } from '@/ui/forms/BareButton';

/**
 * The minimum width of 0 lets a chip become narrower than its text, which then wraps or is cut off
 * instead of pushing the row wider.
 */
const chipShape = {
  // By need: in equal quarters the two long labels would touch.
  flexGrow: 1,
  flexShrink: 1,
  minWidth: 0,
  minHeight: 60,
  alignItems: 'center',
  paddingVertical: 10,
} as const;

/** A collector's four counts of people and contributions. */
export function ProfileStatChips({ userId, stats }: { userId: string; stats: ProfileStatistics | undefined }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // Used twice, as the chip's label and as the title of the alert that explains it.
  const partners = t('trading.profile.partners');
  return (
    <XStack px="1" rounded={12} bg="surfaceMuted">
      <StatChip
        label={t('follows.followers')}
        value={stats?.followers}
        onPress={() => navigate(routes.profileFollows(userId, 'followers'))}
      />
      <StatChip
        label={t('follows.following')}
        value={stats?.following}
        onPress={() => navigate(routes.profileFollows(userId, 'following'))}
      />
      <StatChip label={t('profile.contributions')} value={stats?.photocardsAdded} />
      <StatChip
        label={partners}
        value={stats?.tradingPartners}
        onPress={() => showAlert({ title: partners, message: t('trading.profile.partnersHelp') })}
      />
    </XStack>
  );
}

function StatChip({ label, value, onPress }: { label: string; value: number | undefined; onPress?: () => void }) {
  // Only a missing value becomes a dash; a true 0 stays 0. The same text goes into the spoken
  // label, so both agree.
  const count = value ?? '—';
  const content = (
    <>
      <SizableText size="6" lineHeight="24px" fontWeight="700" numberOfLines={1}>{`${count} `}</SizableText>
      <SizableText
        // Beyond that, the four labels would break inside their words.
        maxFontSizeMultiplier={1.2}
        fontSize={11}
        lineHeight="14px"
        maxW="100%"
        color="textMuted"
        text="center"
        numberOfLines={2}
      >
        {label}
      </SizableText>
    </>
  );
  // Without a handler the content sits in a plain stack, so it gets neither a button's behaviour
  // nor a haptic.
  if (!onPress) return <YStack {...chipShape}>{content}</YStack>;

  // The spoken label joins number and name, so 12 followers are announced as one phrase and not as
  // two separate texts.
  return (
    <BareButton
      {...chipShape}
      aria-label={`${count} ${label}`}
      flexDirection="column"
      justify="flex-start"
      rounded={12}
      onPress={() => {
        playSelectionHaptic();
        onPress();
      }}
    >
      {content}
    </BareButton>
  );
}
