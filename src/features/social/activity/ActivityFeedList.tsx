/*
 * Shows the pages of the activity feed as one endless list, with pull to refresh and loading of
 * further pages. Entries pass through `selectActivities` and `isShowable` before they become rows,
 * so the list can be empty though pages have arrived. A failed refresh is told in one of two
 * places: above the rows if there are some, or else in `WhyEmpty`, which stands in for the rows.
 */
import { LegendList } from '@legendapp/list/react-native';
import Bell from 'lucide-react-native/icons/bell';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Search from 'lucide-react-native/icons/search';
import { useMemo } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import { useSignedInUserId } from '@/core/session/authStore';
import { Card } from '@/ui/layout/Card';
import type { useNewestFirst } from '@/ui/layout/useNewestFirst';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { EmptyState } from '@/ui/states/EmptyState';
import { NextPageFooter, PagedListFooter } from '@/ui/states/PagedListFooter';
import { StateLayout } from '@/ui/states/StateLayout';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { ActivityFeedItem } from './ActivityFeedItem';
import { ActivityRowSkeleton } from './ActivityRowSkeleton';
import { isShowable, selectActivities } from './entries';
import type { ActivityFeed } from './queries';

interface ActivityFeedListProps {
  feed: ActivityFeed;
  /**
   * Made by the page, which reads `maintainVisibleContentPosition` from the same object to tell
   * whether the newest entries are in view.
   */
  newestFirst: ReturnType<typeof useNewestFirst>;
}

/** Every entry of the feed, page by page, or why there is none. */
export function ActivityFeedList({ feed, newestFirst }: ActivityFeedListProps) {
  const { bottom } = useSafeAreaInsets();
  const viewerId = useSignedInUserId();
  const pages = feed.data?.pages;
  // Works on all pages together, since an entry can come again on a later page and must give one
  // row: its id is the row's key. `isShowable` drops what `ActivityRow` can't word, such as an
  // added card without any collector.
  const rows = useMemo(() => selectActivities(pages ?? [], viewerId).filter(isShowable), [pages, viewerId]);
  const { isRefreshing, triggerRefresh } = useRefreshControl(feed.refetch);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);
  // A next page would cover up the failure of a refresh: the newest entries would never come.
  const fetchNextPage = useSafeFetchNextPage(feed, !feed.isRefetchError);

  // Rows are recycled: one component may show several entries in turn, and `getItemType` steers
  // the reuse towards entries of the same type. State kept inside a row would carry over to the
  // next entry, so what a row shows should follow from its `activity`.
  return (
    <LegendList
      {...newestFirst}
      data={rows}
      keyExtractor={({ id }) => id}
      getItemType={({ type }) => type}
      renderItem={({ item }) => <ActivityFeedItem activity={item} />}
      recycleItems
      estimatedItemSize={130}
      drawDistance={700}
      onEndReached={() => void fetchNextPage()}
      onEndReachedThreshold={0.5}
      refreshControl={refreshControl}
      // Where the missing news would stand.
      ListHeaderComponent={
        <PagedListFooter isLoading={false} isError={rows.length > 0 && feed.isRefetchError} onRetry={feed.refetch} />
      }
      ListEmptyComponent={<WhyEmpty feed={feed} />}
      ListFooterComponent={<NextPageFooter list={feed} onRetry={fetchNextPage} />}
      style={{ flex: 1 }}
      contentContainerStyle={{ paddingTop: 16, paddingBottom: bottom + 24 }}
    />
  );
}

function WhyEmpty({ feed }: { feed: ActivityFeed }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // Pending means that there is no data yet, and paused that the fetch waits for a connection. A
  // skeleton would then promise entries that aren't on their way.
  if (feed.isPending) return feed.isPaused ? <WaitingForNetwork onRetry={feed.refetch} /> : <ActivityFeedSkeleton />;

  const openSearch = () => navigate(routes.search(), { source: 'activity_empty' });
  return (
    <YStack pt="8">
      {feed.isError ? (
        <StateLayout icon={CircleAlert} tone="danger" title={t('errors.title')} text={t('feedLoadError')}>
          <RetryButton theme="active" onRetry={feed.refetch}>
            {t('retry')}
          </RetryButton>
        </StateLayout>
      ) : (
        <EmptyState
          icon={Bell}
          title={t('activity.empty')}
          action={{ label: t('common.search'), icon: Search, onPress: openSearch }}
        />
      )}
    </YStack>
  );
}

/**
 * The three cards are one status to screen readers, with a single label for the whole group.
 */
function ActivityFeedSkeleton() {
  const { t } = useAppTranslation();
  return (
    <YStack role="status" aria-busy aria-label={t('loading')} gap="2" px="4">
      {[0, 1, 2].map((place) => (
        <Card key={place}>
          <ActivityRowSkeleton />
        </Card>
      ))}
    </YStack>
  );
}
