/*
 * Explains why a collection request failed and offers to try again, either as a state that fills
 * the screen or as a small block beside the cards. It keeps no state of its own: the source's
 * error picks the text, while the running fetch and the cooldown decide whether the button can be
 * pressed.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { SizableText, useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { StateLayout } from '@/ui/states/StateLayout';
import { isCollectionRateLimited } from './rateLimit';
import type { UserCollectionPageData } from './useUserCollectionPageData';

interface CollectionRequestErrorProps {
  page: UserCollectionPageData;
  /** In place of the cards, instead of beside them. */
  fullScreen?: boolean;
}

/** Why cards are missing, with a Retry that waits out a rate limit. */
export function CollectionRequestError({ page, fullScreen = false }: CollectionRequestErrorProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const { error, isFetching, isFetchNextPageError } = page.source;
  // A failed next page leaves the earlier cards in place, so it has a text of its own.
  const failureKey = isFetchNextPageError ? 'collection.paginationError' : 'collection.loadError';

  // A rate limit goes before both other texts, whichever request ran into it.
  const text = t(isCollectionRateLimited(error) ? 'collection.rateLimited' : failureKey);

  // Disabled during a fetch as well as during the cooldown, so that a second press neither doubles
  // a request nor sends one too early.
  const retryButton = (
    <RetryButton
      {...(fullScreen ? { theme: 'active' } : { variant: 'outlined' })}
      disabled={isFetching || page.isRateLimitCoolingDown}
      allowOffline={page.isOffline}
      onRetry={page.handleCollectionRetry}
    >
      {t(isFetching ? 'loading' : 'retry')}
    </RetryButton>
  );
  if (fullScreen) {
    return (
      <StateLayout icon={CircleAlert} tone="danger" title={t('errors.title')} text={text}>
        {retryButton}
      </StateLayout>
    );
  }
  return (
    <YStack items="center" gap="3" p="4">
      <CircleAlert size={28} strokeWidth={1.75} color={theme.danger.val} />
      <SizableText role="alert" lineHeight="21px" color="textMuted" text="center">
        {text}
      </SizableText>
      {retryButton}
    </YStack>
  );
}
