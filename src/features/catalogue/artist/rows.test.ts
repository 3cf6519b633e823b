/*
 * Checks the artist page's row builders and section helpers by what a reader would see. `outline`
 * reduces each row to its names joined by a space, or to its type, so one line of a table states
 * filter, order, grouping and the split into two columns at once. The cases share `members` and
 * `albums`, each of which holds an undated record to pin down where those go.
 */
import type { Album } from '@/domain/records/catalogue';
import { entry, link } from '../detail/records.testing';
import { type ArtistSort, buildArtistDetailSections, getCurrentSection } from './artistDetailState';
import { type ArtistDetailListItem, buildAlbumRows, buildMemberRows } from './rows';

/** All but the controls, which every section begins with. */
const outline = ([, ...rows]: ArtistDetailListItem[]) =>
  rows.map((row) => {
    if (row.type === 'member-row') return row.members.map(({ member }) => member.name).join(' ');
    return row.type === 'album-row' ? row.albums.map(({ name }) => name).join(' ') : row.type;
  });

const former = entry('Ara', '1995-01-01', { leaveDate: '2021-03-31' });
const members = [
  entry('Noémie', null),
  former,
  entry('Bom', '2003-01-01', { positions: ['main_vocal'] }),
  entry('Cho', '2001-01-01'),
];

// A blank query keeps everyone. By age, Bom (2003) and Cho (2001) swap places while undated Noémie
// stays last, and Ara, born in 1995, stays below the title even with the oldest first.
test.each<[ArtistSort, string, string[]]>([
  ['default', '', ['Cho Bom', 'Noémie', 'former-member-title', 'Ara']],
  ['oldest', '  ', ['Cho Bom', 'Noémie', 'former-member-title', 'Ara']],
  ['youngest', '', ['Bom Cho', 'Noémie', 'former-member-title', 'Ara']],
  ['name', 'o', ['Bom Cho', 'Noémie']],
  ['default', ' NOEM ', ['Noémie']],
  ['default', 'vocal', ['Bom']],
  ['default', 'ara', ['former-member-title', 'Ara']],
  ['default', 'nobody', ['empty']],
])('members sorted by %s and filtered by "%s"', (sort, query, rows) => {
  expect(outline(buildMemberRows(members, { sort, query }, 2))).toEqual(rows);
});

const album = (name: string, type: string, releaseDate: string): Album => ({
  ...link(name),
  type,
  releaseDate,
  isCompleted: true,
  artists: [],
});
const albums = [album('Tide', 'mini', '2021-01-01'), album('Dune', 'full', ''), album('Moon', 'full', '2023-06-01')];

// Undated Dune counts as the earliest: last under `newest`, first under `oldest`. Even so, a
// search for 1970 must not find it.
test.each<[ArtistSort, string, string[]]>([
  ['newest', '', ['Moon Tide', 'Dune']],
  ['oldest', '', ['Dune Tide', 'Moon']],
  ['name', 'full', ['Dune Moon']],
  ['newest', '2021', ['Tide']],
  ['newest', '1970', ['empty']],
])('albums sorted by %s and filtered by "%s"', (sort, query, rows) => {
  expect(outline(buildAlbumRows(albums, { sort, query }, 2))).toEqual(rows);
});

test('former members keep their tab without being counted, and a missing section gives way to the first', () => {
  // One former member gives a size of 1 but a count of 0, so the tab stays; without cards theirs
  // is dropped.
  const sections = buildArtistDetailSections({ members: [former], albums, photocardsCount: 0 });
  expect(sections).toEqual([
    { id: 'members', count: 0 },
    { id: 'albums', count: 3 },
  ]);
  expect(getCurrentSection('photocards', sections)).toBe('members');
  expect(getCurrentSection('members', sections.slice(1))).toBe('albums');
});
