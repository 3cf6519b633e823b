import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { Note } from '@/ui/text/Note';
import { getTradingErrorKey } from './errorKey';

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
      <Note role="alert" color="danger">
        {t(getTradingErrorKey(error))}
      </Note>
      <RetryButton disabled={isRefreshing} onRetry={onRefresh}>
        {isRefreshing ? t('loading') : t('refresh')}
      </RetryButton>
    </YStack>
  );
}
