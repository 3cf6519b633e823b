import { LegendList } from '@legendapp/list/react-native';
import type { ReactElement } from 'react';
import { SizableText, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Artist } from '@/domain/records/catalogue';
import { getAdaptiveGridColumns } from '@/ui/layout/gridColumns';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { ArtistTile } from './ArtistTile';

const MARGIN = 16;
const GAP = 10;
const columnBounds = { minColumns: 3, maxColumns: 6, minColumnWidth: 180 };

interface ArtistGridProps {
  artists: Artist[];
  chosenIds: readonly string[];
  onToggle: (artistId: string) => void;
  onEndReached?: () => void;
  footer: ReactElement;
}

export function ArtistGrid({ artists, chosenIds, onToggle, onEndReached, footer }: ArtistGridProps) {
  const { t } = useAppTranslation();
  const { width } = useScreenSize();
  const columns = getAdaptiveGridColumns(width, columnBounds);
  const tileWidth = (width - 2 * MARGIN - (columns - 1) * GAP) / columns;

  return (
    // Every column brings half a gap on either side.
    <View flex={1} px={MARGIN - GAP / 2}>
      <LegendList
        recycleItems={false}
        // Columns can't change while the list stands.
        key={columns}
        style={{ flex: 1 }}
        data={artists}
        extraData={`${tileWidth} ${chosenIds.join()}`}
        keyExtractor={({ id }) => id}
        numColumns={columns}
        columnWrapperStyle={{ columnGap: GAP, rowGap: 14 }}
        contentContainerStyle={{ paddingBottom: MARGIN }}
        estimatedItemSize={tileWidth + 40}
        renderItem={({ item }) => (
          <ArtistTile artist={item} width={tileWidth} isChosen={chosenIds.includes(item.id)} onToggle={onToggle} />
        )}
        onEndReached={onEndReached}
        onEndReachedThreshold={0.5}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={
          <YStack items="center" py="6">
            <SizableText color="textMuted">{t('artistSelection.noArtistsFound')}</SizableText>
          </YStack>
        }
        ListFooterComponent={footer}
      />
    </View>
  );
}
