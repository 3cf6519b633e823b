/*
 * Turns a failure into a translated sentence with a refresh button, as a whole page or as a block
 * beside other content. A failure without a known code still gets a general text from
 * `getTradingErrorKey`.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import type { ReactNode } from 'react';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { StateLayout } from '@/ui/states/StateLayout';
import { Note } from '@/ui/text/Note';
import { getTradingErrorKey } from './errorKey';

interface TradingErrorProps {
  error: unknown;
  /**
   * Returns `unknown`, so that a query's refetch, which gives a promise, can be passed as it is.
   */
  onRefresh: () => unknown;
  isRefreshing?: boolean;
  /** In place of the page, instead of beside its content. */
  fullScreen?: boolean;
  /** Further ways on. */
  children?: ReactNode;
}

/** Every failed load or action of trading. */
export function TradingError({
  error,
  onRefresh,
  isRefreshing = false,
  fullScreen = false,
  children,
}: TradingErrorProps) {
  const { t } = useAppTranslation();
  const text = t(getTradingErrorKey(error));
  // Built once for both layouts. It is disabled while a refresh runs, so a second one can't be
  // started from here.
  const refreshButton = (
    <RetryButton theme={fullScreen ? 'active' : undefined} disabled={isRefreshing} onRetry={onRefresh}>
      {isRefreshing ? t('loading') : t('refresh')}
    </RetryButton>
  );
  if (fullScreen) {
    return (
      <StateLayout icon={CircleAlert} tone="danger" title={t('errors.title')} text={text}>
        {refreshButton}
        {children}
      </StateLayout>
    );
  }
  return (
    <YStack gap="2">
      <Note role="alert" color="danger">
        {text}
      </Note>
      {refreshButton}
      {children}
    </YStack>
  );
}
