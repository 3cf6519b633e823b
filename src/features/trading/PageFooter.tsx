import type { ReactNode } from 'react';
import { YStack } from 'tamagui';
import { useContentPadding } from './useContentPadding';

/** Stands below a scrolling page, for what must be seen however far that is scrolled. */
export function PageFooter({ children }: { children: ReactNode }) {
  const { paddingBottom } = useContentPadding();
  return (
    <YStack gap="2" px="4" pt="3" pb={paddingBottom} borderTopWidth={1} borderColor="borderMuted" bg="background">
      {children}
    </YStack>
  );
}
