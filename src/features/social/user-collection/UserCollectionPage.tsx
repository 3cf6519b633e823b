/*
 * Lays out the screen for one collector's cards, with the user, status and title taken from the
 * route. The filter state feeds the data hook, whose result feeds the header, the grid and the
 * error views; the sheets dispatch back into that state and so change what is asked for. A failure
 * has one of three places: the whole screen when there are no cards, above the cards when their
 * loading failed, and below them when the next page did.
 */
import { Stack, useLocalSearchParams } from 'expo-router';
import type { TFunction } from 'i18next';
import Layers from 'lucide-react-native/icons/layers';
import { useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import { CollectionSortSheet } from '@/features/collection/filters/CollectionSortSheet';
import { FilterBottomSheet } from '@/features/collection/filters/FilterBottomSheet';
import { useCollectionFilterState } from '@/features/collection/filters/filterState';
import { OfflineSyncBanner } from '@/features/offline/banner/OfflineSyncBanner';
import { PhotocardGrid } from '@/features/photocards/grid/PhotocardGrid';
import { EmptyState } from '@/ui/states/EmptyState';
import { CollectionRequestError } from './CollectionRequestError';
import { UserCollectionHeader } from './UserCollectionHeader';
import { useUserCollectionPageData } from './useUserCollectionPageData';

/**
 * A title from the route wins over the status. The `||` lets an empty title fall through as well,
 * to the name of the status or, without one, to the general title.
 */
const resolveUserCollectionPageTitle = (status: CardStatus | undefined, title: string | undefined, t: TFunction) =>
  title || t(status ? `photocard.status.${status}` : 'collection.title');

/** The cards that a collector holds in one status, or in any. */
export function UserCollectionPage() {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  const params = useLocalSearchParams<{ userId: string; status?: string; title?: string }>();
  // Route parameters are free text. One that matches no known status becomes undefined, which
  // stands for cards in any status, so an unknown value never gets into the request.
  const status = ALL_CARD_STATUSES.find((known) => known === params.status);
  const [view, dispatch] = useCollectionFilterState();
  // Never goes back to false: the filter sheet is first mounted when it is first opened, and stays
  // mounted afterwards so that it can close through its `open` prop.
  const [hasOpenedFilter, setHasOpenedFilter] = useState(false);
  const page = useUserCollectionPageData(params.userId, status, view);
  // The sheets check the cooldown again before they dispatch a choice. Disabled header buttons
  // don't help when a sheet was already open as the limit struck.
  const { source, isRateLimitCoolingDown } = page;
  const hasFailed = page.collectionViewState === 'error';

  // Shared by both branches below, so Sort and Filter stay in view even when a failure takes the
  // place of the grid.
  const header = (
    <UserCollectionHeader
      page={page}
      view={view}
      onOpenSort={() => dispatch({ type: 'open-sort', open: true })}
      onOpenFilter={() => {
        setHasOpenedFilter(true);
        dispatch({ type: 'open-filter', open: true });
      }}
    />
  );

  // The sync banner shows in one of two places: inside the header while offline, at the foot of
  // the page while online.
  return (
    <YStack flex={1} pb={bottom} bg="background">
      <Stack.Screen options={{ title: resolveUserCollectionPageTitle(status, params.title, t) }} />
      {hasFailed && source.photocards.length === 0 ? (
        <>
          {header}
          <CollectionRequestError page={page} fullScreen />
        </>
      ) : (
        <PhotocardGrid
          data={source.photocards}
          loadingState={source}
          droppedCount={source.droppedCount}
          quantityByPhotocardId={source.quantityByPhotocardId}
          context={page.context}
          refreshControl={page.refreshControlElement}
          onEndReached={page.handleEndReached}
          ListHeaderComponent={
            <>
              {header}
              {hasFailed && !source.isFetchNextPageError && <CollectionRequestError page={page} />}
            </>
          }
          ListEmptyComponent={<EmptyState icon={Layers} title={source.emptyText} />}
          ListFooterComponent={source.isFetchNextPageError ? <CollectionRequestError page={page} /> : null}
        />
      )}
      {page.isOffline ? null : (
        <OfflineSyncBanner enabled={page.isPersonalCollection} isOffline={false} mx="4" my="2" />
      )}
      <CollectionSortSheet
        open={view.sortOpen}
        onOpenChange={(open) => dispatch({ type: 'open-sort', open })}
        sort={view.sort}
        onSortChange={(value) => isRateLimitCoolingDown || dispatch({ type: 'set-sort', value })}
      />
      {hasOpenedFilter && (
        <FilterBottomSheet
          {...source.filterOptions}
          open={view.filterOpen}
          onOpenChange={(open) => dispatch({ type: 'open-filter', open })}
          selectedArtistIds={view.selectedArtistIds}
          selectedMemberIds={view.selectedMemberIds}
          selectedAlbumIds={view.selectedAlbumIds}
          onApply={(artistIds, memberIds, albumIds) =>
            isRateLimitCoolingDown || dispatch({ type: 'apply-filters', artistIds, memberIds, albumIds })
          }
        />
      )}
    </YStack>
  );
}
