import { LegendList, type LegendListProps } from '@legendapp/list/react-native';
import { type ReactElement, useMemo, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import type { PhotocardListContext } from '@/core/navigation/photocardViewerLink';
import type { Photocard } from '@/domain/records/photocards';
import { useFixedSizeList } from '@/ui/layout/useFixedSizeList';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { SectionHeader } from '@/ui/text/SectionHeader';
import { usePhotocardCollectionInteractions } from '../lists/usePhotocardCollectionInteractions';
import { PhotocardContextMenuSheet } from '../menu/PhotocardContextMenuSheet';
import { getPhotocardGridColumns, getPhotocardGridContentWidth, getPhotocardRowHeight } from './layout';
import { PhotocardCollectionFooter } from './PhotocardCollectionFooter';
import { PhotocardGridSkeleton } from './PhotocardGridSkeleton';
import { PhotocardRow, type PhotocardRowProps } from './PhotocardRow';
import { buildGridRows, countJoined, type GridRow, type GridSectionHeader } from './rows';
import { useStatusBadges } from './useStatusBadges';

type PhotocardGridLoadingState = { hasNextPage: boolean; isFetchingNextPage: boolean; isLoading: boolean };

interface PhotocardGridProps
  extends
    Pick<PhotocardRowProps, 'quantityByPhotocardId' | 'selectedPhotocardIds'>,
    Pick<LegendListProps<GridRow>, 'initialScrollOffset' | 'onScroll' | 'refreshControl' | 'renderScrollComponent'> {
  data: readonly Photocard[];
  loadingState: PhotocardGridLoadingState;
  /** Called only when a next page exists and none is on its way. */
  onEndReached: () => void;
  sectionHeaders?: readonly GridSectionHeader[];
  /** For a list that lets go of its first cards: how many are gone. Those in view then stay where they are. */
  droppedCount?: number;
  ListHeaderComponent?: ReactElement | null;
  ListEmptyComponent?: ReactElement | null;
  ListFooterComponent?: ReactElement | null;
  /** The list that the viewer will swipe through. Without it and without `onPressItem`, a tap does nothing. */
  context?: PhotocardListContext;
  /** In place of opening the viewer. */
  onPressItem?: (photocard: Photocard) => void;
  /** Names the grid when its menu opens a card. */
  navigationSource?: string;
  showStatusBadges?: boolean;
}

const NO_CARDS: Photocard[] = [];
const itself = (photocard: Photocard) => photocard;

/** Cards as a scrolling list of tiles. It takes the whole width of the screen and brings its own side margins. */
export function PhotocardGrid({
  data,
  loadingState: { hasNextPage, isFetchingNextPage, isLoading },
  onEndReached,
  sectionHeaders,
  droppedCount = 0,
  onScroll,
  ListEmptyComponent,
  ListFooterComponent,
  context,
  onPressItem,
  navigationSource = 'photocard_grid_context_menu',
  showStatusBadges = true,
  quantityByPhotocardId,
  selectedPhotocardIds,
  ...listProps
}: PhotocardGridProps) {
  const screen = useScreenSize();
  const columns = getPhotocardGridColumns(screen.width);
  const rowHeight = getPhotocardRowHeight(screen);
  const list = useFixedSizeList(rowHeight);
  const { addedCount, followScroll } = useCardsInFront(data);
  const shift = droppedCount - addedCount;
  const rows = useMemo(
    () => buildGridRows(data, columns, { sectionHeaders, shift }),
    [data, columns, sectionHeaders, shift],
  );
  const { statusBadgesByPhotocardId } = useStatusBadges(showStatusBadges ? data : NO_CARDS);
  const { handlePhotocardPress, handlePhotocardLongPress, selectedPhotocard, isContextMenuOpen, setIsContextMenuOpen } =
    usePhotocardCollectionInteractions({ context, getPhotocard: itself, navigationSource: 'photocard_grid_item' });

  const onPress = onPressItem ?? (context && handlePhotocardPress);
  // Rows in view are drawn again only when this changes, whatever `renderItem` has seen.
  const rowProps = useMemo(
    () => ({
      columns,
      onPress,
      onLongPress: handlePhotocardLongPress,
      statusBadgesByPhotocardId,
      quantityByPhotocardId,
      selectedPhotocardIds,
    }),
    [
      columns,
      onPress,
      handlePhotocardLongPress,
      statusBadgesByPhotocardId,
      quantityByPhotocardId,
      selectedPhotocardIds,
    ],
  );

  const skeleton = isLoading && data.length === 0 ? <PhotocardGridSkeleton columns={columns} /> : null;

  return (
    <View testID="grid" style={[styles.grid, { width: getPhotocardGridContentWidth(screen.width) }]}>
      {/* With a header it stands in the list, so that the header stays. Without one, the list begins at its offset. */}
      {skeleton && !listProps.ListHeaderComponent ? (
        skeleton
      ) : (
        <LegendList
          {...listProps}
          key={`photocard-grid-${columns}`}
          ref={list}
          style={styles.list}
          data={rows}
          extraData={rowProps}
          keyExtractor={(row) => row.id}
          getItemType={(row) => row.type}
          getFixedItemSize={(row) => (row.type === 'card' ? rowHeight : undefined)}
          renderItem={({ item: row }) =>
            row.type === 'card' ? (
              <PhotocardRow photocards={row.photocards} {...rowProps} />
            ) : (
              <View style={styles.section}>
                <SectionHeader title={row.title} level={3} />
              </View>
            )
          }
          recycleItems
          drawDistance={500}
          maintainVisibleContentPosition={droppedCount > 0 || addedCount > 0}
          onScroll={(event) => {
            followScroll(event);
            onScroll?.(event);
          }}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          onEndReachedThreshold={0.5}
          onEndReached={() => {
            if (hasNextPage && !isFetchingNextPage) onEndReached();
          }}
          ListEmptyComponent={skeleton ?? ListEmptyComponent}
          ListFooterComponent={
            <PhotocardCollectionFooter isFetchingNextPage={isFetchingNextPage} columns={columns}>
              {ListFooterComponent}
            </PhotocardCollectionFooter>
          }
        />
      )}
      {selectedPhotocard && (
        <PhotocardContextMenuSheet
          photocard={selectedPhotocard}
          context={context}
          open={isContextMenuOpen}
          onOpenChange={setIsContextMenuOpen}
          navigationSource={navigationSource}
        />
      )}
    </View>
  );
}

/** Counts the cards that join the front of the list while the collector is further down: they must move nothing there. */
function useCardsInFront(data: readonly Photocard[]) {
  const [isAtTop, setIsAtTop] = useState(true);
  const [known, setKnown] = useState({ data, addedCount: 0 });
  // Back at the top, the first row is filled up.
  if (known.data !== data || (isAtTop && known.addedCount > 0)) {
    const joined = countJoined(known.data, data);
    setKnown({ data, addedCount: isAtTop || joined === undefined ? 0 : known.addedCount + joined });
    // The next list begins at its top.
    if (data.length === 0) setIsAtTop(true);
  }
  return {
    addedCount: known.addedCount,
    followScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      setIsAtTop(nativeEvent.contentOffset.y <= 0),
  };
}

const styles = StyleSheet.create({
  grid: { flex: 1, alignSelf: 'center', overflow: 'hidden' },
  list: { flex: 1 },
  section: { paddingHorizontal: 16 },
});
