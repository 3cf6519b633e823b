import type { LucideIcon } from 'lucide-react-native';
import type { ReactNode } from 'react';
import { SizableText, useTheme, View, YStack } from 'tamagui';
import { Heading } from '@/ui/text/Heading';

const tones = {
  neutral: { ground: 'surfaceMuted', ink: 'textMuted' },
  success: { ground: 'successBg', ink: 'success' },
  danger: { ground: 'dangerBg', ink: 'danger' },
} as const;

interface StateLayoutProps {
  icon: LucideIcon;
  tone: keyof typeof tones;
  title: string;
  text?: string;
  /** Buttons, one below the other. */
  children?: ReactNode;
}

/** What the empty and the failed state share: a sign, a few words and a way on, in the middle of the free space. */
export function StateLayout({ icon: Icon, tone, title, text, children }: StateLayoutProps) {
  const theme = useTheme();
  const { ground, ink } = tones[tone];
  return (
    <YStack grow={1} items="center" justify="center" gap="4" p="5">
      <View p="4" rounded={1000} bg={ground}>
        <Icon size={36} strokeWidth={1.75} color={theme[ink].val} />
      </View>
      <YStack role={tone === 'danger' ? 'alert' : undefined} maxW={360} gap="1-5">
        <Heading level={2} text="center">
          {title}
        </Heading>
        {text ? (
          <SizableText color="textMuted" lineHeight="21px" text="center">
            {text}
          </SizableText>
        ) : null}
      </YStack>
      {children ? (
        <YStack width="100%" maxW={280} gap="2">
          {children}
        </YStack>
      ) : null}
    </YStack>
  );
}
