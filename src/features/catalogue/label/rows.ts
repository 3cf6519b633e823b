import type { LabelDetail } from '@/domain/records/catalogue';
import { chunkByColumns } from '@/ui/layout/gridColumns';
import { byName, getTime } from '../detail/order';

export type LabelArtist = NonNullable<LabelDetail['artists']>[number];

type LabelArtistListItem = { type: 'empty'; id: 'empty' } | { type: 'artist-row'; id: string; artists: LabelArtist[] };

const orders = {
  alphabetical: byName,
  debut: (a: LabelArtist, b: LabelArtist) => getTime(b.debutDate) - getTime(a.debutDate),
};

export type LabelSort = keyof typeof orders;

/** A label's artists by name, or with the newest debut first. */
export function buildLabelArtistRows(
  all: readonly LabelArtist[] | undefined,
  sort: LabelSort,
  columns: number,
): LabelArtistListItem[] {
  if (!all?.length) return [{ type: 'empty', id: 'empty' }];
  return chunkByColumns([...all].sort(orders[sort]), columns).map((artists, index) => ({
    type: 'artist-row',
    id: `artist-row-${index * columns}`,
    artists,
  }));
}
