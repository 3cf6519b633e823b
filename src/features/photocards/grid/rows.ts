import type { Photocard } from '@/domain/records/photocards';
import { chunkByColumns } from '@/ui/layout/gridColumns';

export interface GridSectionHeader {
  key: string;
  /** The place of the card that it stands before. */
  index: number;
  title: string;
}

export type GridRow =
  | { type: 'section'; id: string; title: string }
  | { type: 'card'; id: string; photocards: Photocard[] };

interface GridRowOptions {
  sectionHeaders?: readonly GridSectionHeader[];
  /** How many cards have left the front of the list, less those that have joined it there. */
  shift?: number;
}

/** The cards in rows, with the headers between them. Of two headers at one place, the later one is shown. */
export function buildGridRows(
  photocards: readonly Photocard[],
  columns: number,
  { sectionHeaders = [], shift = 0 }: GridRowOptions = {},
): GridRow[] {
  const headers = new Map(sectionHeaders.map((header) => [header.index, header]));
  // The first row is left short. Otherwise all later cards would change their rows, and the list its keys.
  const firstFullRow = (columns - (shift % columns)) % columns;
  const starts = [...new Set([0, firstFullRow, ...headers.keys()])]
    .filter((index) => photocards[index])
    .sort((a, b) => a - b);

  return starts.flatMap((start, run): GridRow[] => {
    const header = headers.get(start);
    const rows = chunkByColumns(photocards.slice(start, starts[run + 1]), columns).map((row): GridRow => ({
      type: 'card',
      id: row[0]!.id,
      photocards: row,
    }));
    return header ? [{ type: 'section', id: `grid-section:${header.key}`, title: header.title }, ...rows] : rows;
  });
}

/**
 * How many cards have joined the front of a list; nothing when it has become another one. That may hold the same cards, in
 * another order or among others, so the next few have to follow too.
 */
export function countJoined(before: readonly Photocard[], after: readonly Photocard[]): number | undefined {
  const start = after.findIndex(({ id }) => id === before[0]?.id);
  // The first card has left.
  if (start < 0) return 0;
  return before.slice(0, 3).every(({ id }, index) => after[start + index]?.id === id) ? start : undefined;
}
