/*
 * Draws the two card lists of the picker, one from the synced collection and one from the
 * catalogue search, both through `PhotocardGrid`. Each names what it lists and hands that name to
 * `useKeptPlace`, which returns the grid's key, its starting offset and a scroll handler. A new
 * name therefore mounts a new grid at the top, while the same name resumes where the list was
 * left. Taps and selected ids pass through untouched from the caller.
 */
import type { ComponentProps } from 'react';
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNetworkStatus } from '@/core/network/NetworkStatusProvider';
import { collectionSyncViewKey } from '@/domain/collection/filters';
import type { CollectionFilterState } from '@/features/collection/filters/filterState';
import { useSyncedCollection } from '@/features/collection/useSyncedCollection';
import { PhotocardGrid } from '@/features/photocards/grid/PhotocardGrid';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { PagedListFooter } from '@/ui/states/PagedListFooter';
import { type KeptPlace, useKeptPlace } from './useKeptPlace';
import type { PlaceholderSearch } from './usePlaceholderSearch';

/**
 * `place` is taken out by each grid for `useKeptPlace`; what remains is spread onto
 * `PhotocardGrid` as it is.
 */
type Picking = Pick<ComponentProps<typeof PhotocardGrid>, 'onPressItem' | 'selectedPhotocardIds'> & {
  place: KeptPlace;
};

/** The cards that the collector has. */
export function CollectionGrid({
  userId,
  filters,
  place,
  ...picking
}: Picking & { userId: string; filters: CollectionFilterState }) {
  const { t } = useAppTranslation();
  const { networkOnline } = useNetworkStatus();
  // One object feeds both the place's key and the query, so a changed sort or filter cannot load
  // other cards under the old scroll position.
  const view = {
    status: 'have',
    sort: filters.sort,
    albumIds: filters.selectedAlbumIds,
    artistIds: filters.selectedArtistIds,
    memberIds: filters.selectedMemberIds,
  } as const;
  // `list` is split off because React takes it as the key; the rest holds `initialScrollOffset`
  // and `onScroll`.
  const { list, ...keptPlace } = useKeptPlace(place, collectionSyncViewKey(view));
  const collection = useSyncedCollection(userId, view, { enabled: userId !== '', networkOnline });
  const { hasNextPage, isFetchingNextPage, isError, fetchNextPageSafely } = collection;
  // The device may have nothing to show while the service is still being asked.
  const isLoading = collection.isLoading || collection.isFetching || (!collection.data && !isError);

  return (
    <PhotocardGrid
      key={list}
      {...picking}
      {...keptPlace}
      data={collection.photocards}
      loadingState={{ hasNextPage, isFetchingNextPage, isLoading }}
      onEndReached={() => void fetchNextPageSafely()}
      showStatusBadges={false}
      ListEmptyComponent={
        isError ? (
          <GridMessage text={t('collection.loadError')} onRetry={() => collection.refresh()} />
        ) : (
          <GridMessage text={t('binder.noPhotocards')} />
        )
      }
      ListFooterComponent={
        collection.isFetchNextPageError ? (
          <PagedListFooter isLoading={false} isError onRetry={fetchNextPageSafely} />
        ) : null
      }
    />
  );
}

/** The cards that the search of the catalogue has found. */
export function PlaceholderGrid({ search, place, ...picking }: Picking & { search: PlaceholderSearch }) {
  const { t } = useAppTranslation();
  // The cards of the last text stay until those of the next are there.
  const isOutdated = !search.isTooShort && (search.isTyping || search.results.isPlaceholderData);
  // While the old cards are still on view no name is given, so the grid keeps its key and
  // position. Going from "ab" to "abc", the list stays "ab" until the new results arrive, then
  // restarts at the top as "abc".
  const { list, ...keptPlace } = useKeptPlace(place, isOutdated ? undefined : search.text.trim());
  const { hasNextPage, isFetchingNextPage, isFetchNextPageError, isError, isPaused, refetch } = search.results;
  // This return has to stay below the hooks, which React needs to run in the same order on each
  // render.
  if (search.isTooShort) return null;

  // The order matters: an error comes before the offline text, and that before loading. `isTyping`
  // covers the debounce wait, when no request runs yet and "no results" would be premature.
  const renderEmpty = () => {
    if (isError) return <GridMessage text={t('error')} onRetry={refetch} />;
    if (isPaused) return <GridMessage text={t('network.offlineSpot')} />;
    return <GridMessage text={search.isSearching || search.isTyping ? t('loading') : t('multiSelect.noResults')} />;
  };

  return (
    <PhotocardGrid
      key={list}
      {...picking}
      {...keptPlace}
      data={search.photocards}
      loadingState={{ hasNextPage, isFetchingNextPage, isLoading: search.isFirstLoad }}
      onEndReached={() => void search.fetchNextPageSafely()}
      showStatusBadges={false}
      ListEmptyComponent={renderEmpty()}
      ListFooterComponent={
        isFetchNextPageError ? <PagedListFooter isLoading={false} isError onRetry={search.fetchNextPageSafely} /> : null
      }
    />
  );
}

/**
 * The retry button appears only when there is something to retry, so the offline and empty texts
 * stand alone.
 */
function GridMessage({ text, onRetry }: { text: string; onRetry?: () => unknown }) {
  const { t } = useAppTranslation();
  return (
    <YStack items="center" gap="3" px="4" py="8">
      <SizableText aria-live="polite" color="textMuted" text="center">
        {text}
      </SizableText>
      {onRetry ? <RetryButton onRetry={onRetry}>{t('retry')}</RetryButton> : null}
    </YStack>
  );
}
