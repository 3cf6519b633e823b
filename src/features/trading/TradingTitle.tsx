import type { ReactNode } from 'react';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Heading } from '@/ui/text/Heading';
import { TradingNote } from './TradingNote';

/** "Trading" with a line below it; the children stand at the end of the row. */
export function TradingTitle({ subtitle, children }: { subtitle: string; children?: ReactNode }) {
  const { t } = useAppTranslation();
  return (
    <XStack items="center" gap="3">
      <YStack flex={1} minW={0}>
        <Heading level={1}>{t('trading.title')}</Heading>
        <TradingNote>{subtitle}</TradingNote>
      </YStack>
      {children}
    </XStack>
  );
}
