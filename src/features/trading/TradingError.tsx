import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { getTradingErrorKey } from './errorKey';
import { TradingNote } from './TradingNote';

export interface TradingErrorProps {
  error: unknown;
  onRefresh: () => unknown;
  isRefreshing?: boolean;
}

/** Every failed load or action of trading. */
export function TradingError({ error, onRefresh, isRefreshing = false }: TradingErrorProps) {
  const { t } = useAppTranslation();
  return (
    <YStack gap="2">
      <TradingNote role="alert" color="danger">
        {t(getTradingErrorKey(error))}
      </TradingNote>
      <RetryButton disabled={isRefreshing} onRetry={onRefresh}>
        {isRefreshing ? t('loading') : t('refresh')}
      </RetryButton>
    </YStack>
  );
}
