/*
 * Two gallery sections show the motion components: a pressable tile beside its disabled twin, and
 * a filling bar above a revealed text.
 */
import { SizableText, View, XStack, YStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { PressFeedback } from './PressFeedback';
import { ProgressFill } from './ProgressFill';
import { SuccessReveal } from './SuccessReveal';

/**
 * Shared by both tiles. The colour's last digit is its alpha, 3 of 15 or 20 %, so the background
 * shows through.
 */
const tile = { padding: 16, borderRadius: 12, backgroundColor: '#8883' };

export const sections: GallerySection[] = [
  {
    title: 'Press feedback',
    render: () => (
      <XStack gap="3">
        <PressFeedback role="button" style={tile}>
          <SizableText>Press me</SizableText>
        </PressFeedback>
        <PressFeedback role="button" disabled style={tile}>
          <SizableText color="textSubtle">Disabled</SizableText>
        </PressFeedback>
      </XStack>
    ),
  },
  {
    title: 'Progress and success',
    // The bar runs from 0 to 0.7. The View clips it to a radius of 3, half its height of 6, which
    // rounds the ends.
    render: () => (
      <YStack gap="3">
        <View position="relative" height={6} rounded={3} overflow="hidden" bg="surfaceStrong">
          <ProgressFill initialProgress={0} progress={0.7} duration={1000} color="primary" />
        </View>
        <SuccessReveal>
          <SizableText fontWeight="700">Well done</SizableText>
        </SuccessReveal>
      </YStack>
    ),
  },
];
