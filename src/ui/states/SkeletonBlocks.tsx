/*
 * Draws the placeholder for loading content and staggers one shared animation over its lines, so
 * that the light seems to run downwards.
 */
import Animated, { type CSSAnimationKeyframes } from 'react-native-reanimated';
import { View, YStack } from 'tamagui';
import { useReduceMotionPreference } from '@/ui/motion/useReduceMotionPreference';

const BLOCKS = [0, 1, 2];
/**
 * The widths double as React keys within a block, so no two may be the same.
 */
const LINE_WIDTHS = ['60%', '100%', '80%'] as const;

/**
 * Run with `alternate`, it takes 800 ms up and 800 ms back, without a jump. The delays go from 0
 * to 300 ms: the last line of the last block waits 2 * 100 + 2 * 50.
 */
const glow: CSSAnimationKeyframes = { from: { opacity: 0.3 }, to: { opacity: 1 } };

/** Three blocks of three grey lines that light up from the top; they stand still under reduced motion. */
export function SkeletonBlocks({ label }: { label: string }) {
  // Under reduced motion the style carries no animation, and the lines keep their full opacity.
  const isReduced = useReduceMotionPreference();
  return (
    <YStack gap="3" p="4" role="status" aria-busy aria-label={label}>
      {BLOCKS.map((block) => (
        <YStack key={block} gap="3" p="4" rounded="4" bg="surfaceMuted">
          {LINE_WIDTHS.map((width, line) => (
            <Animated.View
              key={width}
              style={[
                { width },
                !isReduced && {
                  animationName: glow,
                  animationDuration: 800,
                  animationDelay: block * 100 + line * 50,
                  animationDirection: 'alternate',
                  animationIterationCount: 'infinite',
                  animationTimingFunction: 'ease-in-out',
                },
              ]}
            >
              <View height={16} rounded="2" bg="surfaceStrong" />
            </Animated.View>
          ))}
        </YStack>
      ))}
    </YStack>
  );
}
