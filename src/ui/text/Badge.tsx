import type { LucideIcon } from 'lucide-react-native';
import type { ComponentProps } from 'react';
import { SizableText, useTheme, XStack } from 'tamagui';

const tones = {
  neutral: { ground: 'surfaceStrong', ink: 'textMuted' },
  accent: { ground: 'primary', ink: 'primaryText' },
  success: { ground: 'successBg', ink: 'successText' },
  warning: { ground: 'warningBg', ink: 'warningText' },
  danger: { ground: 'dangerBg', ink: 'dangerText' },
  /** Readable over any picture, in both themes. */
  overlay: { ground: 'rgba(0,0,0,0.72)', ink: 'white' },
} as const;

export type BadgeTone = keyof typeof tones;

type BadgeProps = Omit<ComponentProps<typeof XStack>, 'children'> & {
  label: string | number;
  tone?: BadgeTone;
  icon?: LucideIcon;
  isIconFilled?: boolean;
};

/** A small label that says a status or a number. It takes no presses: that is a `Chip`. */
export function Badge({ label, tone = 'neutral', icon: Icon, isIconFilled, ...props }: BadgeProps) {
  const theme = useTheme();
  const { ground, ink } = tones[tone];
  return (
    // The outer row keeps the pill as narrow as its text, in a column too.
    <XStack maxW="100%" {...props}>
      <XStack shrink={1} minW={22} items="center" justify="center" gap="1" px="2" rounded={1000} bg={ground}>
        {Icon ? (
          <Icon size={12} strokeWidth={2.5} color={theme[ink].val} fill={isIconFilled ? theme[ink].val : 'none'} />
        ) : null}
        <SizableText size="2" fontWeight="600" color={ink} shrink={1} numberOfLines={1}>
          {label}
        </SizableText>
      </XStack>
    </XStack>
  );
}
