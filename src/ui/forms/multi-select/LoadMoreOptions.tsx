import { SizableText, styled } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BareButton } from '@/ui/forms/BareButton';
import { AppSpinner } from '@/ui/states/AppSpinner';

const RowFrame = styled(BareButton, {
  width: '100%',
  minHeight: 44,
  gap: '2',
});

/** The paging of the options. */
export interface OptionsPaging {
  hasNextPage?: boolean;
  isFetchingNextPage?: boolean;
  isFetchNextPageError?: boolean;
  onLoadMore?: () => void;
}

/** The last row of the options while there are more. A failed page is loaded again by the retry in its place. */
export function LoadMoreOptions({
  hasNextPage = false,
  isFetchingNextPage = false,
  isFetchNextPageError = false,
  onLoadMore,
}: OptionsPaging) {
  const { t } = useAppTranslation();
  if (!hasNextPage || isFetchNextPageError) return null;
  return (
    <RowFrame
      aria-busy={isFetchingNextPage}
      aria-disabled={isFetchingNextPage}
      disabled={isFetchingNextPage}
      opacity={isFetchingNextPage ? 0.6 : undefined}
      onPress={onLoadMore}
    >
      {isFetchingNextPage ? <AppSpinner aria-hidden /> : null}
      <SizableText size="4" fontWeight="600" color="primary">
        {isFetchingNextPage ? t('loading') : t('loadMore')}
      </SizableText>
    </RowFrame>
  );
}
