interface ColumnBounds {
  minColumns: number;
  maxColumns: number;
  minColumnWidth: number;
}

/** How many columns a grid of this width has. A width that isn't known yet gives the fewest. */
export function getAdaptiveGridColumns(
  width: number,
  { minColumns, maxColumns, minColumnWidth }: ColumnBounds,
): number {
  if (!Number.isFinite(width) || width <= 0) return minColumns;
  return Math.min(Math.max(Math.floor(width / minColumnWidth), minColumns), maxColumns);
}

/** How wide a grid is drawn: it fills the room until it has all its columns, and grows no further. */
export function getCappedGridContentWidth(width: number, maxColumns: number, minColumnWidth: number): number | '100%' {
  const cap = maxColumns * minColumnWidth;
  return Number.isFinite(width) && width > cap ? cap : '100%';
}

/** The items cut into consecutive rows; the last row may be shorter. */
export function chunkByColumns<Item>(items: readonly Item[], columns: number): Item[][] {
  return Array.from({ length: Math.ceil(items.length / columns) }, (_, row) =>
    items.slice(row * columns, (row + 1) * columns),
  );
}
