/*
 * Checks how chosen filters become the key of a card list, which members are offered as options
 * and how the summary shortens names.
 */
import { entry, link } from '../../detail/records.testing';
import {
  buildAlbumPhotocardContext,
  createEmptyAlbumPhotocardFilters,
  deriveAlbumPhotocardFilterOptions,
  formatSelectedMemberNames,
  hasActiveAlbumPhotocardFilters,
} from './filters';

// Each pair holds the choices and the fields they should add to the bare context. Blank text adds
// nothing, 150 letters are cut to 100, and the members come out sorted.
test.each([
  [{}, {}],
  [{ query: '   ' }, {}],
  [{ query: ' lime ' }, { query: 'lime' }],
  [{ query: 'x'.repeat(150) }, { query: 'x'.repeat(100) }],
  [{ memberIds: ['b', 'a'] }, { memberIds: ['a', 'b'] }],
  [{ versionId: 'v' }, { versionId: 'v' }],
  [{ isPob: true }, { isPob: true }],
])('the context holds just what narrows the list: %#', (chosen, fields) => {
  const filters = { ...createEmptyAlbumPhotocardFilters(), ...chosen };
  // The strict comparison also fails on a key that is present but undefined, so an unused filter
  // must be left out altogether.
  expect(buildAlbumPhotocardContext('album', filters)).toStrictEqual({ type: 'album', albumId: 'album', ...fields });
  expect(hasActiveAlbumPhotocardFilters(filters)).toBe(Object.keys(fields).length > 0);
});

// Cho, born in 2001, comes before Ara of 2003 when alone with one artist. With the second artist
// the order is by name, and Cho, a member of both, appears once.
test("one artist's members are offered by age, those of two by name and once each", () => {
  const first = { ...link('First'), members: [entry('Ara', '2003-01-01'), entry('Cho', '2001-01-01')] };
  const second = { ...link('Second'), members: [entry('Cho', '2001-01-01'), entry('Bom', '1999-01-01')] };
  const offered = (...artists: (typeof first)[]) =>
    deriveAlbumPhotocardFilterOptions({ artists, versions: [] }).members.map(({ name }) => name);

  expect(offered(first)).toEqual(['Cho', 'Ara']);
  expect(offered(first, second)).toEqual(['Ara', 'Bom', 'Cho']);
});

test('the summary names two members and counts the others', () => {
  expect(formatSelectedMemberNames(['A', 'B'])).toBe('A, B');
  expect(formatSelectedMemberNames(['A', 'B', 'C', 'D'])).toBe('A, B +2');
});
