/*
 * Lists the trade requests, loads more of them near the end and refreshes on a pull. The same list
 * also carries the states without rows: its empty component tells a failed load from a collector
 * without requests, and its footer reports a next page that failed. Only the very first load
 * replaces the list as a whole. Rows are recycled, so a local state added to one would move on to
 * another request.
 */
import { LegendList } from '@legendapp/list/react-native';
import Inbox from 'lucide-react-native/icons/inbox';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { useLayoutEffect } from 'react';
import { View } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import { ignoreSecondTap } from '@/platform/second-tap';
import { Button } from '@/ui/forms/Button';
import { useNewestFirst } from '@/ui/layout/useNewestFirst';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { NextPageFooter } from '@/ui/states/PagedListFooter';
import { StateLayout } from '@/ui/states/StateLayout';
import { FirstLoad } from '../loadStates';
import { openTradingTab } from '../openTradingTab';
import { useContentPadding } from '../useContentPadding';
import { useTradingRequests } from './queries';
import { TradingRequestRow } from './TradingRequestRow';

/** The requests that the collector has sent and received. */
export function TradingRequests({ onFindCollectors = openTradingTab }: { onFindCollectors?: () => void }) {
  const { t } = useAppTranslation();
  const padding = useContentPadding();
  // Spread before the other props, so any prop set below wins over one of the same name from here.
  const newestFirst = useNewestFirst();
  const requests = useTradingRequests();
  // Kept apart from `isFetching`, so that the pull indicator follows this refresh and not each
  // fetch in the background.
  const { isRefreshing, triggerRefresh } = useRefreshControl(requests.refetch);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);

  // Used by the end of the list and by the footer's retry. After a failed page the list drops its
  // `onEndReached`, or staying near the end could ask again and again; from then on the footer's
  // button is the way to continue.
  const loadMore = useSafeFetchNextPage(requests);

  // A failed first load is no longer pending: it goes on with an empty array and reaches the empty
  // component with `isError` set.
  if (requests.isPending) return <FirstLoad isPaused={requests.isPaused} onRetry={requests.refetch} />;

  return (
    <LegendList
      {...newestFirst}
      style={{ flex: 1 }}
      contentContainerStyle={padding}
      data={requests.data ?? []}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <View pb="3">
          <TradingRequestRow request={item} />
        </View>
      )}
      estimatedItemSize={210}
      recycleItems
      refreshControl={refreshControl}
      onEndReached={requests.isFetchNextPageError ? undefined : () => void loadMore()}
      onEndReachedThreshold={0.5}
      ListEmptyComponent={
        <TradingRequestsEmpty
          isError={requests.isError}
          isRefreshing={isRefreshing || requests.isFetching}
          onRefresh={handleAsyncAction(triggerRefresh, 'retry.refresh')}
          onFindCollectors={onFindCollectors}
        />
      }
      ListFooterComponent={
        <NextPageFooter list={requests} errorText={t('trading.errors.requests')} onRetry={loadMore} />
      }
    />
  );
}

/**
 * `isRefreshing` is wider here than the pull indicator: it is true for any fetch of the requests,
 * so the refresh button can't start a second one beside it.
 */
interface TradingRequestsEmptyProps {
  isError: boolean;
  isRefreshing: boolean;
  onRefresh: () => void;
  onFindCollectors: () => void;
}

/**
 * One layout for two cases. After a failure it has a title and a retry button only, since looking
 * for collectors makes sense just when the list is known to be empty.
 */
function TradingRequestsEmpty({ isError, isRefreshing, onRefresh, onFindCollectors }: TradingRequestsEmptyProps) {
  const { t } = useAppTranslation();
  const message = isError
    ? { title: t('trading.errors.requests') }
    : { title: t('trading.requests.empty'), text: t('trading.requests.emptyHint') };
  // It gives way to the rows that either button brings: touched twice, it would open one of them.
  useLayoutEffect(ignoreSecondTap, []);

  // The first button calls `onFindCollectors` through an arrow function, so the press event
  // doesn't reach it as an argument. Within the hub that call switches the view; elsewhere the
  // default opens the trading tab.
  return (
    <StateLayout icon={Inbox} tone={isError ? 'danger' : 'neutral'} {...message}>
      {isError ? null : (
        <Button theme="active" onPress={() => onFindCollectors()}>
          {t('trading.requests.findCollectors')}
        </Button>
      )}
      <Button variant="quiet" icon={RefreshCw} disabled={isRefreshing} onPress={onRefresh}>
        {isError ? t('retry') : t('refresh')}
      </Button>
    </StateLayout>
  );
}
