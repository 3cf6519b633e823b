import type { ComponentProps } from 'react';
import { useTheme, useThemeName, YStack } from 'tamagui';
import { LinearGradient } from 'tamagui/linear-gradient';

type PaletteColor = `${'color' | 'purple' | 'pink' | 'orange' | 'red'}${7 | 8 | 9 | 10}`;
type Gradient = readonly PaletteColor[];

const TOP_LEFT = { x: 0, y: 0 };
const BOTTOM_RIGHT = { x: 1, y: 1 };

/** The coloured cards of the games. The page shines through, so that ordinary text is readable in every colour scheme. */
export function GradientPanel({
  gradient,
  children,
  ...props
}: ComponentProps<typeof YStack> & { gradient: Gradient }) {
  const theme = useTheme();
  const isDark = useThemeName().startsWith('dark');
  return (
    <YStack position="relative" overflow="hidden" rounded="3">
      <LinearGradient
        position="absolute"
        inset={0}
        opacity={isDark ? 0.45 : 0.6}
        colors={gradient.map((name) => theme[name].val)}
        start={TOP_LEFT}
        end={BOTTOM_RIGHT}
      />
      <YStack position="relative" p="4" {...props}>
        {children}
      </YStack>
    </YStack>
  );
}
