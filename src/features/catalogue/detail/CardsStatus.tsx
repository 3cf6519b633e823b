/*
 * Covers what a page says about its cards besides drawing them: `CardsStatus` stands in their
 * place, `CardsFooter` below them. Both take their flags, column count and retry functions from
 * the same `CardSection` and hold no state themselves.
 */
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { PhotocardCollectionFooter } from '@/features/photocards/grid/PhotocardCollectionFooter';
import { PhotocardGridSkeleton } from '@/features/photocards/grid/PhotocardGridSkeleton';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { PagedListFooter } from '@/ui/states/PagedListFooter';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import type { CardsNoticeType } from './cardsNotice';
import type { CardSection } from './useCardSection';

/** Says why a page's cards are not there. What "none" looks like is each page's own business. */
export function CardsStatus({ type, cards }: { type: Exclude<CardsNoticeType, 'empty'>; cards: CardSection }) {
  const { t } = useAppTranslation();
  if (type === 'loading') return <PhotocardGridSkeleton columns={cards.columns} />;
  if (type === 'paused') return <WaitingForNetwork onRetry={cards.refresh} />;
  // Any type but `loading` and `paused` lands here, as a failed read.
  return (
    <YStack items="center" gap="3" p="5">
      <SizableText role="alert" color="danger" text="center">
        {t('errors.loading_photocards')}
      </SizableText>
      <RetryButton variant="outlined" onRetry={cards.refresh}>
        {t('retry')}
      </RetryButton>
    </YStack>
  );
}

/** Below cards that are shown: the next page's places, or why no more cards come. */
export function CardsFooter({ cards }: { cards: CardSection }) {
  const { t } = useAppTranslation();
  const { hasNextPage, isError, isPaused } = cards;
  // Without cards there is nothing to stand below; that case is left to the page's notice.
  if (cards.photocards.length === 0) return null;
  // With a next page still due, a retry asks for that page; without one, it reads the section
  // again. `isLoading` stays false because the wrapper learns of a page on its way through
  // `isFetchingNextPage`.
  return (
    <PhotocardCollectionFooter isFetchingNextPage={cards.isFetchingNextPage} columns={cards.columns}>
      {hasNextPage || isError ? (
        <PagedListFooter
          isLoading={false}
          isError={isError}
          isPaused={isPaused}
          errorText={t('errors.loading_photocards')}
          onRetry={hasNextPage ? cards.fetchNextPageSafely : cards.refresh}
        />
      ) : null}
    </PhotocardCollectionFooter>
  );
}
