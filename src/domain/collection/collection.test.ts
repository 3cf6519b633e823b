/*
 * Pins down the exact keys of collection views and of the entries within them, then how two entry
 * keys compare. The view keys are compared as whole strings because stored rows depend on their
 * bytes.
 */
import { collectionSyncViewKey, type CollectionSyncFilters } from './filters';
import { collectionSyncOrderKey, compareCollectionSyncKeys, type SortableCollectionEntry } from './orderKey';

// An absent status vanishes from the JSON, while null stays. Of the ids, 'id-9' replaces the list
// beside it, but the empty `memberId` counts as none, so 'id-4' holds; repeated album ids are
// dropped and the rest sorted.
test.each<[string, CollectionSyncFilters, string]>([
  [
    'a whole status',
    { status: 'have' },
    '{"status":"have","albumIds":[],"artistIds":[],"memberIds":[],"sort":"added_at_desc"}',
  ],
  ['no status', {}, '{"albumIds":[],"artistIds":[],"memberIds":[],"sort":"added_at_desc"}'],
  [
    'repeated ids, and a single one beside its list',
    {
      status: 'have',
      albumIds: ['id-2', 'id-1', 'id-2'],
      artistId: 'id-9',
      artistIds: ['id-3'],
      memberId: '',
      memberIds: ['id-4'],
    },
    '{"status":"have","albumIds":["id-1","id-2"],"artistIds":["id-9"],"memberIds":["id-4"],"sort":"added_at_desc"}',
  ],
  [
    'null for anything',
    { status: null, albumIds: null, sort: null },
    '{"status":null,"albumIds":[],"artistIds":[],"memberIds":[],"sort":"added_at_desc"}',
  ],
  ['an unknown order', { sort: 'by "name"' }, '{"albumIds":[],"artistIds":[],"memberIds":[],"sort":"by \\"name\\""}'],
])('the key of a view with %s', (_what, filters, key) => {
  expect(collectionSyncViewKey(filters)).toBe(key);
});

const id = '00000000-0000-4000-8000-00000000000a';
/**
 * Each hex digit of `id` taken from f: 0 gives f, 4 gives b, 8 gives 7 and a gives 5. An ascending
 * comparison of complements thus puts the higher id first.
 */
const complement = 'ffffffff-ffff-bfff-7fff-fffffffffff5';
const nothing = { albums: [], artists: [], members: [] };
const released = (...dates: (string | null | undefined)[]) => ({
  ...nothing,
  albums: dates.map((releaseDate) => ({ name: 'Lumi', releaseDate })),
});

const entry: SortableCollectionEntry = {
  photocardId: id,
  createdAt: '2024-03-05T12:00:00.000Z',
  photocard: {
    albums: [{ name: 'Éclat', releaseDate: '2023-11-20' }, { name: 'Lumi' }],
    artists: [{ name: 'Nova' }, { name: 'Aria' }],
    members: [],
  },
};

// Time keys count down, so that later entries get smaller ones: 253402300799999999 less
// 1709640000000000, the microseconds from 1970 to the time of adding, is 251692660799999999. An
// unreadable time of adding or a null release date subtracts nothing, whereas an empty, unreadable
// or undefined release date gives an empty part. In the orders by name an empty list gives '~',
// and the id itself closes the key.
test.each<[string, Partial<SortableCollectionEntry>, string | undefined, string[]]>([
  ['the time of adding', {}, undefined, ['251692660799999999', complement]],
  ['an id in capitals', { photocardId: id.toUpperCase() }, 'added_at_desc', ['251692660799999999', complement]],
  ['an unreadable time of adding', { createdAt: 'soon' }, 'added_at_desc', ['253402300799999999', complement]],
  ['the latest release', {}, 'album_date_desc', ['251701862399999999', complement]],
  ['a release at a null date', { photocard: released(null) }, 'album_date_desc', ['253402300799999999', complement]],
  ['no usable release', { photocard: released('', 'soon', undefined) }, 'album_date_desc', ['', complement]],
  ['the names', {}, 'artist_group_asc', ['41726961', '4c756d69', '~', id]],
  ['no names, in an unknown order', { photocard: nothing }, 'other', ['~', '~', '~', id]],
])('an entry is placed by %s', (_what, changes, sort, key) => {
  expect(collectionSyncOrderKey({ ...entry, ...changes }, sort)).toEqual(key);
});

// A missing part counts as an empty one, hence 0 for 'a' against 'a' and ''. Hex text comes before
// '~', so entries without a name follow the named ones.
test.each<[string[], string[], number]>([
  [['a', 'b'], ['a', 'c'], -1],
  [['b'], ['a', 'c'], 1],
  [['a'], ['a', 'c'], -1],
  [['a'], ['a', ''], 0],
  [['4c'], ['~'], -1],
])('%j against %j', (a, b, order) => {
  expect(compareCollectionSyncKeys(a, b)).toBe(order);
  // For an order of 0 the negation gives -0, which `toBe` tells apart from 0; adding 0 turns it
  // back.
  expect(compareCollectionSyncKeys(b, a)).toBe(-order + 0);
});
