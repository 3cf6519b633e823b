/*
 * Turns an infinite query of collectors, handed in by the caller, into a scrolling list whose rows
 * lead to profiles. Before the first page has arrived it shows a waiting, error or loading state
 * in place of the list. After that the list stays, and its footer reports further loading and
 * failures. Reaching the end asks for the next page.
 */
import { LegendList } from '@legendapp/list/react-native';
import type { InfiniteData, UseInfiniteQueryResult } from '@tanstack/react-query';
import Users from 'lucide-react-native/icons/users';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Separator, View } from 'tamagui';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { uniqueById } from '@/core/query/uniqueById';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { useNewestFirst } from '@/ui/layout/useNewestFirst';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { EmptyState } from '@/ui/states/EmptyState';
import { ErrorState } from '@/ui/states/ErrorState';
import { PagedListFooter } from '@/ui/states/PagedListFooter';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { FOLLOW_ROW_HEIGHT, FollowUserItem } from './FollowUserItem';
import type { FollowListPage } from './queries';

interface CollectorListProps {
  query: UseInfiniteQueryResult<InfiniteData<FollowListPage>>;
  emptyText: string;
  /** For a failed first load; without it, the general one. */
  errorText?: string;
  /** What Retry does after a failed first load; without it, only the list is read again. */
  onRetry?: () => unknown;
}

/** Collectors page by page, each leading to their profile. What has been loaded outlasts a later failure. */
export function CollectorList({ query, emptyText, errorText, onRetry }: CollectorListProps) {
  const navigate = useNavigateIntent();
  const { bottom } = useSafeAreaInsets();
  const newestFirst = useNewestFirst();
  const { data, isError, isPaused, isFetchNextPageError, refetch } = query;
  // Rows are keyed by id, so each id may come only once, yet pages read at different times can
  // overlap when someone is added in between. The memo keeps the array the same until the data
  // changes.
  const users = useMemo(() => uniqueById(data?.pages.flatMap((page) => page.data) ?? []), [data]);
  const fetchNextPage = useSafeFetchNextPage(query);

  // Asks for data, not for the error flag: a failed refetch or next page sets isError too, but
  // must not take away the rows already loaded.
  if (!data) {
    if (isPaused) return <WaitingForNetwork onRetry={refetch} />;
    // A caller's onRetry replaces the refetch here only; the footer of the loaded list always uses
    // the query itself.
    return isError ? (
      <ErrorState message={errorText} onRetry={onRetry ?? refetch} />
    ) : (
      <AppSpinner size="large" color="color" p="6" />
    );
  }

  // After a failed next page onEndReached is switched off, or scrolling near the end would send
  // the failing request again and again. The footer's Retry then asks for that page; after any
  // other failure it reads the loaded list again.
  return (
    <LegendList
      {...newestFirst}
      style={styles.list}
      data={users}
      keyExtractor={(user) => user.id}
      renderItem={({ item: user }) => <FollowUserItem user={user} onPress={() => navigate(routes.profile(user.id))} />}
      recycleItems
      estimatedItemSize={FOLLOW_ROW_HEIGHT}
      ItemSeparatorComponent={RowSeparator}
      onEndReachedThreshold={0.5}
      onEndReached={isFetchNextPageError ? undefined : () => void fetchNextPage()}
      ListEmptyComponent={
        <View pt="6">
          <EmptyState icon={Users} title={emptyText} />
        </View>
      }
      ListFooterComponent={
        <View pb={getBottomSafeAreaPadding({ bottomInset: bottom })}>
          <PagedListFooter
            isLoading={query.isFetchingNextPage}
            isError={isError}
            isPaused={isPaused}
            onRetry={isFetchNextPageError ? fetchNextPage : refetch}
          />
        </View>
      }
    />
  );
}

/**
 * Defined outside the component so that its identity is stable; an inline one would be a new
 * component type on every render and mount each separator again.
 */
const RowSeparator = () => <Separator mx="4" borderWidth={0} borderBottomWidth={1} borderColor="borderMuted" />;

const styles = StyleSheet.create({ list: { flex: 1 } });
