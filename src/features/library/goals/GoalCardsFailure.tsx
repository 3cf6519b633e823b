import type { PhotocardList } from '@/features/photocards/lists/photocardList';
import { PagedListFooter } from '@/ui/states/PagedListFooter';

type CardList = Pick<
  PhotocardList,
  'isError' | 'isPaused' | 'isPending' | 'isFetchNextPageError' | 'hasNextPage' | 'fetchNextPage' | 'refetch'
>;

/** Says why no more cards follow, where they would: right below the header when none has loaded. */
export function GoalCardsFailure({ list }: { list: CardList }) {
  return (
    <PagedListFooter
      isLoading={false}
      isError={list.isError}
      isPaused={list.isPaused && (list.isPending || list.hasNextPage)}
      onRetry={() => (list.isFetchNextPageError ? list.fetchNextPage() : list.refetch())}
    />
  );
}
