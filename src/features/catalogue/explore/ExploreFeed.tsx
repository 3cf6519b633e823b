/*
 * Shows the explore query as a photocard grid and connects it to paging, pull to refresh, the
 * viewer and a refresh on return. Two small elements explain what the grid cannot show: `whyEmpty`
 * stands in for missing cards, `whyNoMore` sits below cards whose next page did not come. The
 * return refresh runs through `useNewestOnReturn`, which shares two refs between the focus
 * callback and the scroll handler.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { type ReactElement, useCallback, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { buildPhotocardViewerHref } from '@/core/navigation/photocardViewerLink';
import { useInFront } from '@/core/navigation/useInFront';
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
  // The screen name becomes part of the query key, so two screens that show this feed keep
  // separate pages.
  const feed = useExploreFeedV3({ list: screenName });
  const { isPaused, isFetchNextPageError } = feed;
  const { isRefreshing, triggerRefresh } = useRefreshControl(feed.refresh);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);

  const followScroll = useNewestOnReturn(feed.refreshOld);

  // The viewer gets the same context that the feed was read with.
  const openViewer = useCallback(
    ({ id }: Photocard) =>
      navigate(buildPhotocardViewerHref({ photocardId: id, context: EXPLORE_FEED_CONTEXT }), {
        preserveBackStack: true,
        source: 'photocard_grid_item',
      }),
    [navigate],
  );

  // Paused is asked before error, so that a lack of network is not shown as a failed load. While
  // loading, or after a read that found no cards, this is null and `loadingState` is what the grid
  // has to go by.
  const whyEmpty = isPaused ? (
    <NetworkPausedState refreshing={isRefreshing} onRetry={handleAsyncAction(triggerRefresh, `${screenName}.retry`)} />
  ) : feed.isError ? (
    <StateLayout icon={CircleAlert} tone="danger" title={t('errors.title')} text={t('feedLoadError')}>
      <RetryButton theme="active" onRetry={feed.refetch}>
        {t('retry')}
      </RetryButton>
    </StateLayout>
  ) : null;

  // Shown only where a further page exists but is held up. At the true end of the list, and while
  // paging goes well, there is no footer.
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
      onEndReached={feed.fetchNextPageSafely}
      onPressItem={openViewer}
      navigationSource={menuSource}
      refreshControl={refreshControl}
      onScroll={followScroll}
      ListHeaderComponent={header}
      ListEmptyComponent={whyEmpty}
      ListFooterComponent={whyNoMore}
    />
  );
}

/**
 * A tab stays built, so a return to it or to the app asks for the newest cards. Further down they would move those in view:
 * there they wait until the list is back at its top. Gives the list's `onScroll`.
 */
function useNewestOnReturn(refreshOld: () => void) {
  // Refs rather than state: scroll events come often and must not draw the grid again. A new list
  // stands at its top, hence the true.
  const isAtTop = useRef(true);
  const isAsked = useRef(false);

  // Runs when both a return is pending and the list is at its top. A return at offset 900 sets
  // `isAsked` but stops here; the scroll event that reports 0 then gets through. The flag is
  // cleared before the call, so further events at the top ask for nothing until the next return.
  const refreshAtTop = useCallback(() => {
    if (!isAsked.current || !isAtTop.current) return;
    isAsked.current = false;
    refreshOld();
  }, [refreshOld]);

  useInFront(
    useCallback(() => {
      isAsked.current = true;
      refreshAtTop();
    }, [refreshAtTop]),
  );

  return useCallback(
    ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      // A bounce past the top gives a negative offset, which counts as the top too.
      isAtTop.current = nativeEvent.contentOffset.y <= 0;
      refreshAtTop();
    },
    [refreshAtTop],
  );
}
