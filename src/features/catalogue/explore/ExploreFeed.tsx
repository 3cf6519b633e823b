import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { type ReactElement, useCallback } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { buildPhotocardViewerHref } from '@/core/navigation/photocardViewerLink';
import type { Photocard } from '@/domain/records/photocards';
import { PhotocardGrid } from '@/features/photocards/grid/PhotocardGrid';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { NetworkPausedState } from '@/ui/states/NetworkPausedState';
import { PagedListFooter } from '@/ui/states/PagedListFooter';
import { StateLayout } from '@/ui/states/StateLayout';
import { EXPLORE_FEED_CONTEXT, useExploreFeedV3 } from './queries';

interface ExploreFeedProps {
  /** Names the screen's list, also in error reports. */
  screenName: string;
  menuSource: string;
  header?: ReactElement;
}

/** The newest cards of the catalogue as a grid without an end. */
export function ExploreFeed({ screenName, menuSource, header }: ExploreFeedProps) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const feed = useExploreFeedV3({ list: screenName });
  const { isPaused, isFetchNextPageError } = feed;
  // A refetch begins at the oldest page still held, so it would never bring back the newest cards.
  const { isRefreshing, triggerRefresh } = useRefreshControl(feed.droppedCount > 0 ? feed.refresh : feed.refetch);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);

  const openViewer = useCallback(
    ({ id }: Photocard) =>
      navigate(buildPhotocardViewerHref({ photocardId: id, context: EXPLORE_FEED_CONTEXT }), {
        preserveBackStack: true,
        source: 'photocard_grid_item',
      }),
    [navigate],
  );

  const whyEmpty = isPaused ? (
    <NetworkPausedState refreshing={isRefreshing} onRetry={handleAsyncAction(triggerRefresh, `${screenName}.retry`)} />
  ) : feed.isError ? (
    <StateLayout icon={CircleAlert} tone="danger" title={t('errors.title')} text={t('feedLoadError')}>
      <RetryButton theme="active" onRetry={feed.refetch}>
        {t('retry')}
      </RetryButton>
    </StateLayout>
  ) : null;

  const whyNoMore =
    feed.hasNextPage && (isPaused || isFetchNextPageError) ? (
      <PagedListFooter
        isLoading={false}
        isError={isFetchNextPageError}
        isPaused={isPaused}
        onRetry={feed.fetchNextPageSafely}
      />
    ) : null;

  return (
    <PhotocardGrid
      data={feed.photocards}
      droppedCount={feed.droppedCount}
      loadingState={feed}
      onEndReached={handleAsyncAction(feed.fetchNextPageSafely, `${screenName}.fetchNextPageSafely`)}
      onPressItem={openViewer}
      navigationSource={menuSource}
      refreshControl={refreshControl}
      ListHeaderComponent={header}
      ListEmptyComponent={whyEmpty}
      ListFooterComponent={whyNoMore}
    />
  );
}
