import type { ReactNode } from 'react';
import { YStack } from 'tamagui';
import { Heading } from '@/ui/text/Heading';

/** A small heading above a group of entries that belong together. */
export function SettingsSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <YStack gap="2">
      <Heading level={2} fontSize="2" lineHeight="2" color="textMuted" paddingHorizontal="2">
        {title}
      </Heading>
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
