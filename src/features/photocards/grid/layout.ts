import { getAdaptiveGridColumns, getCappedGridContentWidth } from '@/ui/layout/gridColumns';

export const PHOTOCARD_GRID_COLUMNS = 3;
const bounds = { minColumns: PHOTOCARD_GRID_COLUMNS, maxColumns: 6, minColumnWidth: 220 };

export const getPhotocardGridColumns = (width: number) => getAdaptiveGridColumns(width, bounds);

export const getPhotocardGridContentWidth = (width: number) =>
  getCappedGridContentWidth(width, bounds.maxColumns, bounds.minColumnWidth);

/** Width to height. */
export const CARD_RATIO = 0.7;
/** Around every tile: half of the gap between two. */
export const TILE_PADDING = 4;
/** With the padding of its outer tiles, a row has the screen's side margins of 16. */
export const ROW_PADDING = 16 - TILE_PADDING;
export const CAPTION_GAP = 4;
export const CAPTION_LINE = 16;

/** Of a row of tiles with their two lines, so that a list has to measure nothing. Takes `useScreenSize`. */
export function getPhotocardRowHeight({ width, fontScale }: { width: number; fontScale: number }): number {
  const contentWidth = getPhotocardGridContentWidth(width);
  const rowWidth = (contentWidth === '100%' ? width : contentWidth) - 2 * ROW_PADDING;
  const cardWidth = rowWidth / getPhotocardGridColumns(width) - 2 * TILE_PADDING;
  return Math.ceil(cardWidth / CARD_RATIO + 2 * CAPTION_LINE * fontScale) + CAPTION_GAP + 2 * TILE_PADDING;
}
