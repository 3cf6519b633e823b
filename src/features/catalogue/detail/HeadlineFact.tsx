/*
 * Draws a card with an icon in a round disc, a bold value beside it and a muted label below the
 * value. The tone picks the colours of the disc, the icon and the value, and is neutral when none
 * is given.
 */
import type { LucideIcon } from 'lucide-react-native';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';

/**
 * Names of theme colours. `ink` also indexes the theme object for the icon, so each name here must
 * exist in the theme.
 */
const tones = {
  neutral: { ground: 'surfaceStrong', ink: 'color' },
  success: { ground: 'successBg', ink: 'successText' },
  danger: { ground: 'dangerBg', ink: 'dangerText' },
} as const;

interface HeadlineFactProps {
  icon: LucideIcon;
  value: string;
  label: string;
  tone?: keyof typeof tones;
}

/** The first fact about a record, over the page's full width. */
export function HeadlineFact({ icon: Icon, value, label, tone = 'neutral' }: HeadlineFactProps) {
  const theme = useTheme();
  const { ground, ink } = tones[tone];
  return (
    <XStack items="center" gap="3" p="3" rounded={12} bg="surfaceMuted">
      <View p={11} rounded={1000} bg={ground}>
        <Icon size={22} color={theme[ink].val} />
      </View>
      <YStack flex={1}>
        <SizableText size="5" lineHeight="22px" fontWeight="700" color={ink}>
          {value}
        </SizableText>
        <SizableText size="2" lineHeight="18px" color="textMuted">
          {label}
        </SizableText>
      </YStack>
    </XStack>
  );
}
