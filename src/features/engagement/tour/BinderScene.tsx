/*
 * Draws a tilted binder page with nine sample cards, scaled from the given side length. The shared
 * progress value drives the first card's entrance, while the other eight stay still.
 */
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { SizableText, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { CARD_RATIO, SampleCard } from './SampleCard';
import { type SceneArtProps, stageShadow } from './sceneArt';

const GAP = 6;
const PADDING = 12;
const SLOTS = [0, 1, 2, 3, 4, 5, 6, 7, 8];

/** Arranging cards on the page of a binder; the first one slides into its slot. */
export function BinderScene({ side, progress }: SceneArtProps) {
  const { t } = useAppTranslation();
  // With a side of 300 a card is 57 wide, and the row measures 3 × 57 + 2 × 6 = 183, so the nine
  // slots wrap into three rows.
  const width = side * 0.19;
  // With that side the card starts 105 below its slot and arrives at progress 0.35, fully opaque
  // from 0.15 on. Clamping holds it in place for the rest of the scene.
  const arrivingStyle = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 0.15], [0, 1], 'clamp'),
    transform: [{ translateY: interpolate(progress.get(), [0, 0.35], [side * 0.35, 0], 'clamp') }],
  }));

  // The first slot is raised above its siblings, since later ones would otherwise cover the card
  // on its way up.
  return (
    <YStack flexGrow={1} justify="center">
      <YStack gap="2" p={PADDING} rounded="5" bg="surfaceSubtle" rotate="-2deg" style={stageShadow}>
        <SizableText fontWeight="700">{t('discovery.binder')}</SizableText>
        <XStack width={width * 3 + GAP * 2} flexWrap="wrap" gap={GAP}>
          {SLOTS.map((slot) => (
            <View
              key={slot}
              width={width}
              height={width * CARD_RATIO}
              rounded="1"
              bg="surfaceMuted"
              z={slot === 0 ? 1 : 0}
            >
              <Animated.View style={slot === 0 && arrivingStyle}>
                <SampleCard index={slot} width={width} />
              </Animated.View>
            </View>
          ))}
        </XStack>
      </YStack>
    </YStack>
  );
}
