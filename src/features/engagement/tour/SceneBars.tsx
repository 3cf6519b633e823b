/*
 * Draws a row of bars from the list of scenes: full before the current scene, growing at it and
 * empty after it. To screen readers the row is a single progress bar counted in whole scenes, so
 * index 2 of four is announced with the value 3.
 */
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useTheme, View, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { scenes } from './scenes';

function RunningBar({ progress }: { progress: SharedValue<number> }) {
  const backgroundColor = useTheme().primary.val;
  // At progress 0.25 the bar is a quarter wide. Reading the value in the animated style lets it
  // grow without rendering the row again.
  const style = useAnimatedStyle(() => ({ width: `${progress.get() * 100}%` }));
  return <Animated.View style={[{ height: '100%', backgroundColor }, style]} />;
}

/** How far the tour has come: one bar for each scene. */
export function SceneBars({ scene, progress }: { scene: number; progress: SharedValue<number> }) {
  const { t } = useAppTranslation();
  const total = scenes.length;
  return (
    <XStack
      gap="1-5"
      role="progressbar"
      aria-label={t('discovery.progress', { current: scene + 1, total })}
      aria-valuemin={0}
      aria-valuemax={total}
      aria-valuenow={scene + 1}
    >
      {scenes.map(({ titleKey }, index) => (
        <View key={titleKey} flex={1} height={4} rounded={2} overflow="hidden" bg="surfaceStrong">
          {index < scene && <View flex={1} bg="primary" />}
          {index === scene && <RunningBar progress={progress} />}
        </View>
      ))}
    </XStack>
  );
}
