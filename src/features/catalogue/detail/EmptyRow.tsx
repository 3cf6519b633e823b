import type { ReactNode } from 'react';
import { SizableText, YStack } from 'tamagui';

/** Says that a list which has loaded holds nothing. `children` offer a way on. */
export function EmptyRow({ text, children }: { text: string; children?: ReactNode }) {
  return (
    <YStack gap="4" px={16} py="5">
      <SizableText color="textMuted" text="center">
        {text}
      </SizableText>
      {children}
    </YStack>
  );
}
