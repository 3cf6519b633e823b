/*
 * Checks how a label's artists are sorted and cut into rows of three, with the last row left
 * short.
 */
import { link } from '../detail/records.testing';
import { buildLabelArtistRows, type LabelSort } from './rows';

/**
 * D and C share a debut date and keep this order when sorted by it; A has none and comes last.
 */
const artists = [
  { ...link('D'), debutDate: '2020-01-01' },
  { ...link('A'), debutDate: null },
  { ...link('C'), debutDate: '2020-01-01' },
  { ...link('B'), debutDate: '2023-01-01' },
];

test.each<[LabelSort, string[]]>([
  ['alphabetical', ['ABC', 'D']],
  ['debut', ['BDC', 'A']],
])('artists in the order "%s"', (sort, names) => {
  const rows = buildLabelArtistRows(artists, sort, 3);
  expect(rows.map((row) => row.type === 'artist-row' && row.artists.map(({ name }) => name).join(''))).toEqual(names);
});
