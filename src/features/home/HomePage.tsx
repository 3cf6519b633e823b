/*
 * Builds the home screen as one recycled list of fixed modules and the pages of the stans feed.
 * `enabledTypes` is the shared state: rows coming into view and reaching the end add to it, and it
 * decides which modules and feeds may load. Pulling down invalidates the queries behind the page,
 * and each focus invalidates the activity feed.
 */
import { LegendList } from '@legendapp/list/react-native';
import { useQueryClient } from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { memo, useCallback, useMemo, useState } from 'react';
import { View } from 'react-native';
import { installNativeListContext, recordNativeListAction } from '@/core/errors/listContext';
import { queryKeysV3 } from '@/core/query/keys';
import { FeedType } from '@/domain/enums/feed';
import { getExploreFeedKey } from '@/features/catalogue/explore/queries';
import { useNewestFirst } from '@/ui/layout/useNewestFirst';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { HomeHeader } from './HomeHeader';
import { ActivitySection } from './modules/ActivitySection';
import { PromotionsSection } from './modules/PromotionsSection';
import { RECENT_ADDITIONS, useStansFeed } from './modules/queries';
import { RecentAdditionsSection } from './modules/RecentAdditionsSection';
import { StansFeedStatus } from './modules/StansFeedStatus';
import { StansModuleItem } from './modules/StansModuleItem';
import { UpcomingReleasesSection } from './modules/UpcomingReleasesSection';
import {
  buildHomeRows,
  getHomeRowClass,
  getHomeRowKey,
  getNextVisibleHomeTypes,
  type HomeListRow,
  type HomeModule,
} from './rows';

const SCREEN = 'home';

/**
 * Both the row building and the visibility step work from this list. Kept outside the component,
 * it stays the same object between renders.
 */
const HOME_FEED_MODULES: readonly HomeModule[] = [
  { kind: 'module', type: FeedType.UPCOMING_RELEASES, Section: UpcomingReleasesSection },
  { kind: 'module', type: FeedType.PROMOTIONS, Section: PromotionsSection },
  { kind: 'module', type: FeedType.FOLLOWING_ACTIVITY, Section: ActivitySection },
  { kind: 'module', type: FeedType.LATEST_PHOTOCARDS, Section: RecentAdditionsSection },
];

const ENABLED_AT_FIRST: ReadonlySet<FeedType> = new Set([FeedType.UPCOMING_RELEASES, FeedType.PROMOTIONS]);
/**
 * A row counts as seen once a tenth of it has been in view for 100 ms, so a quick scroll past
 * doesn't enable its module.
 */
const VIEWABILITY = { itemVisiblePercentThreshold: 10, minimumViewTime: 100 };

/**
 * Invalidating refetches the queries that are in use and enabled; others are only marked stale. A
 * new module with a query of its own needs its key here to take part in the refresh.
 */
const REFRESHED_KEYS = [
  queryKeysV3.feed.promotions(),
  queryKeysV3.feed.upcomingReleases(),
  queryKeysV3.feed.stans(),
  queryKeysV3.activity.feed(),
  getExploreFeedKey(RECENT_ADDITIONS),
  queryKeysV3.members.birthdaysRoot(),
];

/** What is new, in one list. The lower modules ask the service only once the collector has scrolled to them. */
export function HomePage() {
  const [enabledTypes, setEnabledTypes] = useState(ENABLED_AT_FIRST);
  const stans = useStansFeed({ enabled: enabledTypes.has(FeedType.STANS_UPDATES) });
  const pages = stans.data?.pages;
  const rows = useMemo(() => buildHomeRows(HOME_FEED_MODULES, pages), [pages]);
  const newestFirst = useNewestFirst();
  const refreshControl = useHomeRefreshControl();
  useNewsOnFocus();

  // Installed anew when the number of rows changes, so `itemCount` stays current. What the install
  // call returns is handed on as the cleanup for leaving the screen.
  useFocusEffect(
    useCallback(
      () =>
        installNativeListContext({
          screen: SCREEN,
          listType: 'LegendList',
          layout: 'vertical',
          itemCount: rows.length,
        }),
      [rows.length],
    ),
  );

  // Reads the state through the updater, so it needs no dependencies and the list keeps one and
  // the same handler.
  const enableRowsInView = useCallback(({ viewableItems }: { viewableItems: { item: HomeListRow }[] }) => {
    setEnabledTypes((current) => getNextVisibleHomeTypes(current, viewableItems, HOME_FEED_MODULES));
  }, []);

  // The first time the end is reached only switches the stans feed on; later times load its next
  // page, if there is one. The set is copied because React would ignore a change made to the same
  // object.
  const loadMore = () => {
    if (!stans.isEnabled) {
      setEnabledTypes((current) => new Set(current).add(FeedType.STANS_UPDATES));
    } else if (stans.hasNextPage) {
      // Recorded only when a page is really asked for.
      recordNativeListAction(SCREEN, 'load_more');
      void stans.fetchNextPageSafely();
    }
  };

  // Depends on `enabledTypes` and `stans`. Passed as `extraData` too, it makes the list redraw its
  // rows when these change while `rows` stays the same.
  const renderRow = (row: HomeListRow) => {
    switch (row.kind) {
      case 'module':
        return <HomeModuleRow Section={row.Section} enabled={enabledTypes.has(row.type)} />;
      case 'artist':
        return <StansModuleItem module={row.module} />;
      case 'stans-status':
        return <StansFeedStatus feed={stans} />;
    }
  };

  return (
    <LegendList
      {...newestFirst}
      data={rows}
      extraData={renderRow}
      keyExtractor={getHomeRowKey}
      getItemType={getHomeRowClass}
      renderItem={({ item }) => <View testID="home-row">{renderRow(item)}</View>}
      recycleItems
      viewabilityConfig={VIEWABILITY}
      onViewableItemsChanged={enableRowsInView}
      onEndReached={loadMore}
      onEndReachedThreshold={0.5}
      refreshControl={refreshControl}
      ListHeaderComponent={<HomeHeader />}
      showsVerticalScrollIndicator={false}
      style={{ flex: 1 }}
      contentContainerStyle={{ paddingBottom: 16 }}
    />
  );
}

/**
 * The section is a constant and `enabled` a boolean, so a module isn't redrawn by its parent when,
 * say, another page of the stans feed arrives.
 */
const HomeModuleRow = memo(function HomeModuleRow(props: Pick<HomeModule, 'Section'> & { enabled: boolean }) {
  return <props.Section enabled={props.enabled} />;
});

/** A badge that was just earned, or whatever the bell counts, belongs there at once. */
function useNewsOnFocus() {
  const queryClient = useQueryClient();
  useFocusEffect(
    useCallback(() => {
      // With `cancelRefetch` off, a fetch already under way is left to finish and isn't started
      // over.
      void queryClient.invalidateQueries({ queryKey: queryKeysV3.activity.feed() }, { cancelRefetch: false });
    }, [queryClient]),
  );
}

function useHomeRefreshControl() {
  const queryClient = useQueryClient();
  // One promise for all keys, which resolves only when the last refetch is done.
  const { isRefreshing, triggerRefresh } = useRefreshControl(() =>
    Promise.all(REFRESHED_KEYS.map((queryKey) => queryClient.invalidateQueries({ queryKey }))),
  );
  return useThemedRefreshControl(isRefreshing, () => {
    recordNativeListAction(SCREEN, 'refresh');
    return triggerRefresh();
  });
}
