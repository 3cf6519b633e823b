/*
 * Fills a loading grid with blank tiles in one wrapping view, with no row views: each cell's width
 * of 100 / columns percent makes the lines break.
 */
import { StyleSheet, View } from 'react-native';
import { CAPTION_GAP, CAPTION_LINE, PHOTOCARD_GRID_COLUMNS, ROW_PADDING } from './layout';
import { useTileLook } from './tileLook';

interface PhotocardGridSkeletonProps {
  /** One row instead of three. */
  compact?: boolean;
  columns?: number;
}

/** Empty tiles in the places that the cards will take. */
export function PhotocardGridSkeleton({ compact, columns = PHOTOCARD_GRID_COLUMNS }: PhotocardGridSkeletonProps) {
  // Calls the hook itself, since no `PhotocardTileRow` stands above to provide the look.
  const { styles, t } = useTileLook(columns);
  return (
    <View role="status" aria-busy aria-label={t('loading')} style={skeleton.rows}>
      {Array.from({ length: columns * (compact ? 1 : 3) }, (_, place) => (
        <View key={place} style={[styles.cell, styles.tile, skeleton.captions]}>
          <View style={styles.placeholder} />
        </View>
      ))}
    </View>
  );
}

/**
 * `captions` holds the place of the two text lines: 4 + 2 × 16 = 36.
 */
const skeleton = StyleSheet.create({
  rows: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: ROW_PADDING },
  captions: { marginBottom: CAPTION_GAP + 2 * CAPTION_LINE },
});
