/*
 * Draws four sample cards under a mock search field and moves them with the shared progress value.
 * CatalogueScene places the cards on top of one another in the centre, and useCardStyle turns
 * progress into an offset, tilt, scale and opacity for each index. Progress is read inside the
 * animated style, so the motion needs no React render.
 */
import Search from 'lucide-react-native/icons/search';
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { CARD_RATIO, SampleCard } from './SampleCard';
import { type SceneArtProps, stageShadow } from './sceneArt';

const GAP = 10;
const CARDS = [0, 1, 2, 3];

/** From a fan to two rows of two; then the first card comes forward and the others go. */
function useCardStyle(index: number, width: number, progress: SharedValue<number>) {
  // With a width of 100, index 0 has column -0.5 and row -0.5, so its grid place is 55 left of and
  // 79 above the centre: half of 100 + 10 and half of 148 + 10.
  const column = index % 2 === 0 ? -0.5 : 0.5;
  const row = index < 2 ? -0.5 : 0.5;
  // Centres the fan on zero: -1.5, -0.5, 0.5 and 1.5, which tilts the cards by -13.5, -4.5, 4.5
  // and 13.5 degrees.
  const fan = index - 1.5;
  return useAnimatedStyle(() => {
    const gathered = interpolate(progress.get(), [0, 0.3], [0, 1], 'clamp');
    // Starts well after the gathering ends, so the grid stands still from 0.3 to 0.65.
    const chosen = interpolate(progress.get(), [0.65, 0.8], [0, 1], 'clamp');
    // Shrinks the first card's grid offset to zero, so it ends in the centre at 1.25 times its
    // size while the others fade where they are.
    const away = index === 0 ? 1 - chosen : 1;
    return {
      opacity: index === 0 ? 1 : 1 - chosen,
      transform: [
        { translateX: interpolate(gathered, [0, 1], [fan * width * 0.62, column * (width + GAP) * away]) },
        { translateY: interpolate(gathered, [0, 1], [Math.abs(fan) * 12, row * (width * CARD_RATIO + GAP) * away]) },
        { rotate: `${interpolate(gathered, [0, 1], [fan * 9, 0])}deg` },
        { scale: index === 0 ? 1 + 0.25 * chosen : 1 },
      ],
    };
  });
}

/**
 * A component of its own, because useCardStyle is a hook and must not be called in a loop. The
 * first card lies on top since it grows over its neighbours.
 */
function PlayedCard({ index, width, progress }: { index: number; width: number; progress: SharedValue<number> }) {
  const style = useCardStyle(index, width, progress);
  return (
    <Animated.View style={[{ position: 'absolute', zIndex: index === 0 ? 1 : 0 }, style]}>
      <SampleCard index={index} width={width} />
    </Animated.View>
  );
}

/** Finding cards in the catalogue. */
export function CatalogueScene({ side, progress }: SceneArtProps) {
  const { t } = useAppTranslation();
  const color = useTheme().textMuted.val;
  return (
    <YStack flex={1} width="100%" items="center">
      <XStack
        width={side * 0.72}
        height={40}
        px="3"
        gap="2"
        items="center"
        rounded={100}
        bg="surfaceSubtle"
        style={stageShadow}
      >
        <Search size={18} color={color} />
        <SizableText color="textMuted">{t('discovery.catalogue')}</SizableText>
      </XStack>
      <View flex={1} items="center" justify="center">
        {CARDS.map((index) => (
          <PlayedCard key={index} index={index} width={side * 0.28} progress={progress} />
        ))}
      </View>
    </YStack>
  );
}
