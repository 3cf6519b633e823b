import type { ComponentProps, ReactNode } from 'react';
import { View, YStack } from 'tamagui';
import { SectionHeader } from '@/ui/text/SectionHeader';

type HomeSectionProps = Pick<ComponentProps<typeof SectionHeader>, 'title' | 'action'> & { children: ReactNode };

/** A titled part of the home page. Its content has the whole width, so that a strip can scroll to the edges. */
export function HomeSection({ children, ...header }: HomeSectionProps) {
  return (
    <YStack role="region" aria-label={header.title} pb="3">
      <View px="4">
        <SectionHeader {...header} />
      </View>
      {children}
    </YStack>
  );
}
