import type { ReactNode } from 'react';
import { SizableText, YStack } from 'tamagui';

/** A small heading above a group of entries that belong together. */
export function SettingsSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <YStack gap="2">
      <SizableText role="heading" size="2" fontWeight="700" color="textMuted" paddingHorizontal="2">
        {title}
      </SizableText>
      {children}
    </YStack>
  );
}

/** The frame around the rows of a section. */
export function SettingsGroup({ children }: { children: ReactNode }) {
  return (
    <YStack
      overflow="hidden"
      borderRadius={12}
      borderWidth={1}
      borderColor="borderMuted"
      backgroundColor="surfaceSubtle"
    >
      {children}
    </YStack>
  );
}
