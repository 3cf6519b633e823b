import type { ReactNode } from 'react';
import { Paragraph, YStack } from 'tamagui';
import { Heading } from '@/ui/text/Heading';
import { BlockingScreen } from './BlockingScreen';

type StartupNoticeProps = {
  icon: ReactNode;
  title: string;
  description: string;
  /** The ways on, one under the other. */
  children: ReactNode;
};

/** What the start-up screens have in common: one sign, one sentence, one way on. */
export function StartupNotice({ icon, title, description, children }: StartupNoticeProps) {
  return (
    <BlockingScreen>
      {icon}
      <YStack gap="2" alignItems="center" maxWidth={320}>
        <Heading level={1} text="center">
          {title}
        </Heading>
        <Paragraph size="4" color="textMuted" textAlign="center">
          {description}
        </Paragraph>
      </YStack>
      <YStack gap="2" width="100%" maxWidth={300} marginTop="2">
        {children}
      </YStack>
    </BlockingScreen>
  );
}
