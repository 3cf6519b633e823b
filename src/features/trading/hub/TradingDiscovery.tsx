/*
 * Lists collectors to trade with by joining two paged queries, mutual and partial matches, into
 * the rows of one list. Both load from the start, but scrolling fetches the mutual pages to their
 * end before further partial ones. Failures of a whole query are shown in the header, while the
 * footer is given the list that is being paged. A card's request button opens the composer.
 */
import { LegendList } from '@legendapp/list/react-native';
import { useFocusEffect } from 'expo-router';
import { useCallback, useMemo } from 'react';
import { View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import { ignoreSecondTap } from '@/platform/second-tap';
import { useNewestFirst } from '@/ui/layout/useNewestFirst';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { NextPageFooter } from '@/ui/states/PagedListFooter';
import { Note } from '@/ui/text/Note';
import { SectionHeader } from '@/ui/text/SectionHeader';
import { FirstLoad } from '../loadStates';
import { trackTradingEvent } from '../trackTradingEvent';
import { TradingError } from '../TradingError';
import { useContentPadding } from '../useContentPadding';
import { buildMatchRows, type MatchRow } from './matchRows';
import { GoalMatchesEmpty, TradingEmpty } from './noMatches';
import { useTradingMatches } from './queries';
import { TradingLists } from './TradingLists';
import { TradingMatchCard } from './TradingMatchCard';

/** The collectors to trade with; with a `goalId`, those who offer missing cards of that goal. */
export function TradingDiscovery({ goalId }: { goalId?: string }) {
  const { t } = useAppTranslation();
  const padding = useContentPadding();
  // The next mutual matches join above the partial ones, which may be in view by then.
  const newestFirst = useNewestFirst();
  const mutual = useTradingMatches('mutual', goalId);
  const partial = useTradingMatches('partial', goalId);
  // A goal's matches lie outside the trading pages: touched twice, a collector there would be followed as well.
  useFocusEffect(ignoreSecondTap);
  // The rows are built again just when a query brings new data, not when its fetch state changes.
  const rows = useMemo(
    () => buildMatchRows({ mutual: mutual.data?.pages, partial: partial.data?.pages }),
    [mutual.data, partial.data],
  );

  // Reloads both lists together, for the pull to refresh and for a retry of the first load.
  const refetch = () => Promise.all([mutual.refetch(), partial.refetch()]);
  const { isRefreshing, triggerRefresh } = useRefreshControl(refetch);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);

  // A failed next page is left out here, since its retry belongs to the footer; otherwise the same
  // failure would stand in the header too.
  const failed = [mutual, partial].filter(({ isError, isFetchNextPageError }) => isError && !isFetchNextPageError);
  // Before mutual matches have loaded, or if that failed, `hasNextPage` is false and the partial
  // list is paged.
  const unfinished = mutual.hasNextPage ? mutual : partial;
  // Reaching the end calls this only while the list has no error, so scrolling can't repeat a
  // failing request; the footer can still retry it.
  const loadMore = useSafeFetchNextPage(unfinished);

  // The order matters: "no matches" may be said only when neither query is pending and neither has
  // failed.
  const renderEmpty = () => {
    const awaited = [mutual, partial].find(({ isPending }) => isPending);
    if (awaited) return <FirstLoad isPaused={awaited.isPaused} onRetry={refetch} />;
    // The header shows the failure already, so nothing is added here.
    if (failed.length > 0) return null;
    return goalId ? <GoalMatchesEmpty goalId={goalId} /> : <TradingEmpty />;
  };

  return (
    <LegendList
      {...newestFirst}
      style={{ flex: 1 }}
      contentContainerStyle={padding}
      data={rows}
      keyExtractor={({ candidate }) => candidate.userId}
      renderItem={({ item }) => <Match {...item} />}
      estimatedItemSize={260}
      recycleItems
      refreshControl={refreshControl}
      onEndReached={unfinished.isError ? undefined : () => void loadMore()}
      onEndReachedThreshold={0.5}
      ListHeaderComponent={
        <YStack gap="2" pb="2">
          {goalId ? <Note>{t('goals.matchesHint')}</Note> : <TradingLists />}
          <SectionHeader title={t('trading.discovery.collectors')} />
          {failed.map((query, index) => (
            <TradingError key={index} error={query.error} onRefresh={query.refetch} isRefreshing={query.isFetching} />
          ))}
        </YStack>
      }
      ListEmptyComponent={renderEmpty()}
      ListFooterComponent={<NextPageFooter list={unfinished} onRetry={loadMore} />}
    />
  );
}

/**
 * Rows are recycled, so state kept in here could turn up under another collector.
 */
function Match({ candidate, section }: MatchRow) {
  const navigate = useNavigateIntent();
  const prepareRequest = useCallback(
    (candidateId: string) => {
      trackTradingEvent('trading_match_opened', { matchType: section });
      // The section names the source: `mutual` becomes `mutual_match`, which the composer page
      // reads back from the link.
      navigate(routes.tradingComposer(candidateId, `${section}_match`));
    },
    [navigate, section],
  );

  return (
    <View pb="3">
      <TradingMatchCard candidate={candidate} onRequest={prepareRequest} />
    </View>
  );
}
