import type { ReactNode } from 'react';
import { YStack } from 'tamagui';
import { Heading } from '@/ui/text/Heading';

interface SettingsSectionProps {
  title: string;
  /** What is done here can't be undone. */
  isDangerous?: boolean;
  children: ReactNode;
}

/** A small heading above a group of entries that belong together. */
export function SettingsSection({ title, isDangerous = false, children }: SettingsSectionProps) {
  return (
    <YStack gap="2">
      <Heading level={2} fontSize="2" lineHeight="2" color={isDangerous ? 'danger' : 'textMuted'} paddingHorizontal="2">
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
