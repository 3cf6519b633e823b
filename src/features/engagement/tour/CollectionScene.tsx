/*
 * Raises one sample card into place and fades in two chips, owned and wanted, beneath it. Both
 * styles read the same progress value, and their ranges overlap so that the chips begin to show
 * before the card has come to rest.
 */
import Check from 'lucide-react-native/icons/check';
import Heart from 'lucide-react-native/icons/heart';
import type { ReactNode } from 'react';
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { SampleCard } from './SampleCard';
import { type SceneArtProps, stageShadow } from './sceneArt';

function Chip({ icon, children }: { icon: ReactNode; children: string }) {
  return (
    <XStack height={36} px="3" gap="1-5" items="center" rounded={100} bg="surfaceSubtle" style={stageShadow}>
      {icon}
      <SizableText fontWeight="600">{children}</SizableText>
    </XStack>
  );
}

/** Marking a card as owned or wanted. */
export function CollectionScene({ side, progress }: SceneArtProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  // With a side of 300 the card starts 60 too low, is 30 too low at 0.175 and rests from 0.35 on.
  // The clamp keeps it from rising further.
  const cardStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: interpolate(progress.get(), [0, 0.35], [side * 0.2, 0], 'clamp') }],
  }));
  // Half visible at 0.3, while the card is still on its way up.
  const chipStyle = useAnimatedStyle(() => ({ opacity: interpolate(progress.get(), [0.2, 0.4], [0, 1], 'clamp') }));

  return (
    <YStack flexGrow={1} items="center" justify="center" gap="4">
      <Animated.View style={cardStyle}>
        <SampleCard index={0} width={side * 0.48} />
      </Animated.View>
      <Animated.View style={chipStyle}>
        <XStack flexWrap="wrap" justify="center" gap="2-5">
          <Chip icon={<Check size={18} strokeWidth={2.5} color={theme.success.val} />}>{t('discovery.owned')}</Chip>
          <Chip icon={<Heart size={18} color={theme.primary.val} />}>{t('discovery.wanted')}</Chip>
        </XStack>
      </Animated.View>
    </YStack>
  );
}
