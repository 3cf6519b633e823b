/*
 * Lays out catalogue records in three columns of equal square-pictured cells, and asks the caller
 * for more as the end comes near. It holds no records itself: items, footer and handlers all come
 * from outside.
 */
import { LegendList } from '@legendapp/list/react-native';
import type { ReactElement } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { View } from 'tamagui';
import type { SearchCatalogType } from '@/core/navigation/routes';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { CatalogCell } from './CatalogCell';
import type { CatalogItem } from './catalogItems';

const COLUMNS = 3;
const MARGIN = 16;
const GAP = 10;

interface SearchCatalogGridProps {
  entity: SearchCatalogType;
  items: CatalogItem[];
  footer: ReactElement;
  onEndReached: () => void;
  onPress: (item: CatalogItem) => void;
}

export function SearchCatalogGrid({ entity, items, footer, onEndReached, onPress }: SearchCatalogGridProps) {
  const insets = useSafeAreaInsets();
  // On a screen 390 wide this is (390 - 32 - 20) / 3, about 112.7. It is also passed as
  // `extraData`, so cells redraw when the screen size changes.
  const cellWidth = (useScreenSize().width - 2 * MARGIN - (COLUMNS - 1) * GAP) / COLUMNS;

  // The padding is 16 - 5 = 11, and the column's own 5 brings the outer cells to the full margin
  // of 16.
  return (
    // Every column brings half a gap on either side.
    <View flex={1} px={MARGIN - GAP / 2}>
      <LegendList
        recycleItems
        style={{ flex: 1 }}
        contentContainerStyle={{ paddingTop: 4, paddingBottom: insets.bottom + MARGIN + GAP }}
        data={items}
        extraData={cellWidth}
        keyExtractor={({ key }) => key}
        numColumns={COLUMNS}
        columnWrapperStyle={{ columnGap: GAP, rowGap: 14 }}
        estimatedItemSize={cellWidth + 54}
        renderItem={({ item }) => <CatalogCell entity={entity} item={item} width={cellWidth} onPress={onPress} />}
        onEndReached={onEndReached}
        onEndReachedThreshold={0.5}
        ListFooterComponent={footer}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
      />
    </View>
  );
}
