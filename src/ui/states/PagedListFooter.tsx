import type { UseInfiniteQueryResult } from '@tanstack/react-query';
import { SizableText, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { AppSpinner } from './AppSpinner';

interface PagedListFooterProps {
  /** The next page is on its way. */
  isLoading: boolean;
  /** The next page has failed. */
  isError?: boolean;
  /** The next page waits for a connection. */
  isPaused?: boolean;
  errorText?: string;
  onRetry: () => unknown;
}

/** The same in every state, so that the end of the list doesn't jump. */
const HEIGHT = 68;

/** The end of a list that loads page by page: says why no more rows follow yet, and draws nothing otherwise. */
export function PagedListFooter({ isLoading, isError, isPaused, errorText, onRetry }: PagedListFooterProps) {
  const { t } = useAppTranslation();
  if (isLoading && !isPaused) return <AppSpinner height={HEIGHT} justify="center" />;
  if (!isError && !isPaused) return null;

  return (
    <XStack minH={HEIGHT} items="center" justify="center" gap="3" px="4" py="2">
      <SizableText role="alert" size="3" lineHeight="18px" color="textMuted" shrink={1}>
        {isPaused ? t('network.offlineSpot') : (errorText ?? t('feedLoadError'))}
      </SizableText>
      <RetryButton variant="outlined" shrink={0} onRetry={onRetry}>
        {t('retry')}
      </RetryButton>
    </XStack>
  );
}

interface NextPageFooterProps {
  list: Pick<UseInfiniteQueryResult, 'hasNextPage' | 'isFetchingNextPage' | 'isFetchNextPageError' | 'isPaused'>;
  errorText?: string;
  onRetry: () => unknown;
}

/** The footer of a list that is a single infinite query. A refresh that fails or waits is not its business. */
export function NextPageFooter({ list, ...props }: NextPageFooterProps) {
  return (
    <PagedListFooter
      {...props}
      isLoading={list.isFetchingNextPage}
      isError={list.isFetchNextPageError}
      isPaused={list.isPaused && list.hasNextPage}
    />
  );
}
