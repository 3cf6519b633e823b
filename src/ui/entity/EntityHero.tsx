import type { ReactElement, ReactNode } from 'react';
import { YStack } from 'tamagui';
import { LinearGradient } from 'tamagui/linear-gradient';

const TOP = { x: 0.5, y: 0 };
const BOTTOM = { x: 0.5, y: 1 };

interface EntityHeroProps {
  /** Fills the hero; without it only the gradient shows. */
  image?: ReactElement | null;
  /** From top to bottom; they keep the text over the picture readable. */
  gradientColors: string[];
  /** Laid over the bottom of the picture. */
  children: ReactNode;
}

/** The picture at the top of a catalogue page, with the record's name over it. */
export function EntityHero({ image, gradientColors, children }: EntityHeroProps) {
  return (
    <YStack position="relative" width="100%" height={300} overflow="hidden">
      {image}
      <LinearGradient position="absolute" inset={0} colors={gradientColors} start={TOP} end={BOTTOM} />
      <YStack position="absolute" inset={0} justifyContent="flex-end">
        {children}
      </YStack>
    </YStack>
  );
}
