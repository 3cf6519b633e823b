import { LegendList, type LegendListProps, type LegendListRef } from '@legendapp/list/react-native';
import { type ReactElement, type ReactNode, type Ref, useImperativeHandle } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getPhotocardGridContentWidth, getPhotocardRowHeight } from '@/features/photocards/grid/layout';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { useFixedSizeList } from '@/ui/layout/useFixedSizeList';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';

/** The list makes room for as many rows as it expects to fit, so it must reckon with the low ones. */
const HEADING_ROW_HEIGHT = 64;

interface DetailListProps<Row> extends Pick<LegendListProps<Row>, 'onEndReached' | 'stickyHeaderIndices'> {
  ref?: Ref<LegendListRef>;
  header: ReactElement;
  rows: Row[];
  /** Rows in view are drawn again whenever the page is, so the costly ones must be memoised. */
  renderRow: (row: Row) => ReactNode;
  footer?: ReactElement | null;
  /** Reads again all that the page shows. */
  onRefresh: () => Promise<unknown>;
  minContentHeight?: number;
}

/** The scrolling body of a catalogue page: its hero and facts, then rows that are recycled by their type. */
export function DetailList<Row extends { id: string; type: string }>({
  ref,
  header,
  rows,
  renderRow,
  footer,
  onRefresh,
  minContentHeight,
  ...listProps
}: DetailListProps<Row>) {
  const screen = useScreenSize();
  const { bottom } = useSafeAreaInsets();
  const { isRefreshing, triggerRefresh } = useRefreshControl(onRefresh);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);
  const cardRowHeight = getPhotocardRowHeight(screen);
  const list = useFixedSizeList(cardRowHeight);
  useImperativeHandle(ref, () => list.current!);

  return (
    <LegendList
      {...listProps}
      ref={list}
      style={{ flex: 1, alignSelf: 'center', width: getPhotocardGridContentWidth(screen.width) }}
      contentContainerStyle={{
        minHeight: minContentHeight,
        paddingBottom: getBottomSafeAreaPadding({ bottomInset: bottom, basePadding: 32 }),
      }}
      data={rows}
      extraData={renderRow}
      keyExtractor={(row) => row.id}
      getItemType={(row) => row.type}
      getFixedItemSize={(row) => (row.type === 'photocard-row' ? cardRowHeight : undefined)}
      estimatedItemSize={HEADING_ROW_HEIGHT}
      renderItem={({ item }) => renderRow(item)}
      recycleItems
      drawDistance={500}
      onEndReachedThreshold={0.6}
      maintainVisibleContentPosition={false}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      refreshControl={refreshControl}
      ListHeaderComponent={header}
      ListFooterComponent={footer}
    />
  );
}
