import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { type ColorTokens, View } from 'tamagui';

interface ProgressFillProps {
  /** From 0 to 1. */
  progress: number;
  /** Where it begins; at `progress` when absent. */
  initialProgress?: number;
  /** Milliseconds that it takes to reach a new `progress`. */
  duration: number;
  color: ColorTokens;
}

const toFraction = (value: number) => Math.min(1, Math.max(0, value));

/** The filled part of a bar. Its parent is the track: it is positioned, and gives the height and the corners. */
export function ProgressFill({ progress, initialProgress = progress, duration, color }: ProgressFillProps) {
  const fraction = useSharedValue(toFraction(initialProgress));
  useEffect(() => {
    fraction.set(withTiming(toFraction(progress), { duration, easing: Easing.linear }));
    return () => cancelAnimation(fraction);
  }, [fraction, progress, duration]);
  const width = useAnimatedStyle(() => ({ width: `${fraction.get() * 100}%` }));

  return (
    <Animated.View style={[styles.fill, width]}>
      <View flex={1} bg={color} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ fill: { position: 'absolute', top: 0, bottom: 0, left: 0 } });
