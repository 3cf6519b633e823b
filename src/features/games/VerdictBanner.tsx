/*
 * Renders an alert box for one verdict, whose single lookup yields the icon and the colours, with
 * children below the padded row, clipped to the rounded corners by the hidden overflow.
 */
import type { ReactNode } from 'react';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { type Verdict, verdictLooks } from './verdictLooks';

interface VerdictBannerProps {
  verdict: Verdict;
  title: string;
  /**
   * Without a detail the title drops from size 5 to 3, and an empty string counts as none.
   */
  detail?: string;
  /** Along the lower edge. */
  children?: ReactNode;
}

/** Tells what became of an answer, to screen readers too. */
export function VerdictBanner({ verdict, title, detail, children }: VerdictBannerProps) {
  const theme = useTheme();
  // `ink` is a theme key: the texts take it as it is, while the icon is given the value behind it.
  const { icon: Icon, line, ground, ink } = verdictLooks[verdict];
  return (
    <YStack
      role="alert"
      aria-live="assertive"
      overflow="hidden"
      rounded="3"
      borderWidth={1}
      borderColor={line}
      bg={ground}
    >
      <XStack items="center" gap="3" px="3" py="2">
        <Icon size={24} strokeWidth={2.5} color={theme[ink].val} />
        <YStack flex={1} minW={0}>
          <SizableText size={detail ? '5' : '3'} fontWeight="700" color={ink}>
            {title}
          </SizableText>
          {detail ? (
            <SizableText size="3" color={ink}>
              {detail}
            </SizableText>
          ) : null}
        </YStack>
      </XStack>
      {children}
    </YStack>
  );
}
