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
