import type { ComponentProps } from 'react';
import { XStack, YStack } from 'tamagui';
import { Heading } from './Heading';
import { Note } from './Note';

type PageTitleProps = ComponentProps<typeof XStack> & { title: string; subtitle: string };

/** The name of a page with a line below it; the children stand at the end of the row. The screen gives it its margins. */
export function PageTitle({ title, subtitle, children, ...row }: PageTitleProps) {
  return (
    <XStack items="center" gap="3" {...row}>
      <YStack flex={1} minW={0}>
        <Heading level={1}>{title}</Heading>
        <Note>{subtitle}</Note>
      </YStack>
      {children}
    </XStack>
  );
}
