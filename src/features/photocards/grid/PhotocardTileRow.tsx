import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ROW_PADDING } from './layout';
import { TileLookContext, useTileLook } from './tileLook';

/**
 * One line of `PhotocardGridItem`s, side margins included; those of a short row keep the width of a full one's.
 * Key them by column: keyed by card, every tile of a recycled row would be built anew.
 */
export function PhotocardTileRow({ columns, children }: { columns: number; children: ReactNode }) {
  return (
    <TileLookContext value={useTileLook(columns)}>
      <View style={styles.row}>{children}</View>
    </TileLookContext>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', paddingHorizontal: ROW_PADDING } });
