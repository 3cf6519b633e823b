/*
 * Runs the offline reader against a test device whose service data is set up anew for each test.
 * The outer setup only supplies binders and collection entries; the nested group performs a run
 * first, so its tests read what that run stored. Expected pictures are local files, which shows
 * that the reader swaps in the stored copies. The data is out of order on purpose, so that a
 * correct order can't come about by chance.
 */
import type { PhotocardAlbum } from '@/domain/records/photocards';
import { binder, card, collected, createDevice, fileOf, type TestDevice } from '../device.testing';
import { readCollectionCachedImages } from '../images/cachedCollectionImages';

const link = (name: string) => ({ id: name, publicId: name, name });
const album = (name: string, releaseDate: string) =>
  ({ ...link(name), releaseDate, artists: [link('Fox')] }) as unknown as PhotocardAlbum;
const addedIn = (year: number) => ({ createdAt: `${year}-01-01T00:00:00.000Z` });

const old = card('old', { albums: [album('Dusk', '2019-01-01')], artists: [link('Fox')] });
const recent = card('recent', { albums: [album('Dawn', '2024-01-01')], artists: [link('Zebra')] });
const loose = card('loose', { artists: [link('Éclair')] });

let device: TestDevice;

beforeEach(async () => {
  device = await createDevice();
  const shuffled = binder('zeta', [card('placeholder')], [old]);
  // With the pages handed over backwards, the reader has to restore their order: placeholder
  // first, then old.
  shuffled.pages.reverse();
  device.service.binders = [shuffled, binder('alpha')];
  // The years are mixed and `old` appears twice with different statuses, so sorting, filters and
  // totals each have to treat its entries separately.
  device.service.entries = [
    collected(old, addedIn(2025)),
    collected(recent, addedIn(2021)),
    collected(loose, { status: 'want', ...addedIn(2026) }),
    collected(old, { status: 'trading', ...addedIn(2020) }),
  ];
});
afterEach(() => device.end());

test('before the first run there is nothing, and no totals', async () => {
  expect(await device.reader.getSyncState('mina')).toBeNull();
  expect(await device.reader.getCollectionFilters('mina')).toEqual({ albums: [], artists: [], members: [] });
  await expect(device.reader.getProfileStats('mina')).rejects.toThrow('Offline collection totals are unavailable');
});

describe('after a run', () => {
  // Runs after the outer setup, so the binders and entries are in place when the run fetches them.
  beforeEach(() => device.run());

  test("binders keep the service's order, with their pages in order and local pictures", async () => {
    const [first, second] = await device.reader.listBinders('mina');
    expect([first?.id, second?.id]).toEqual(['zeta', 'alpha']);
    expect(first?.pages.map(({ slots }) => slots[0]?.photocard?.image)).toEqual([
      fileOf('placeholder-small'),
      fileOf('old-small'),
    ]);
    expect(await device.reader.getBinder('zeta', 'mina')).toEqual(first);
    const shown = await device.reader.getPhotocard('placeholder', 'mina');
    // A card read by itself equals the one in its slot, with empty `versions` and `pobs` added.
    expect(shown).toEqual({ ...first?.pages[0]?.slots[0]?.photocard, versions: [], pobs: [] });
  });

  // Whichever is newer wins: binders read 1 ms after the run replace the stored ones, while those
  // read 1 ms before it are passed over.
  test.each([
    [1, ['new']],
    [-1, ['zeta', 'alpha']],
  ])('binders that a screen has read %i ms after it give %j, with local pictures', async (delayMs, ids) => {
    const dataUpdatedAt = (await device.reader.getSyncState('mina'))!.lastCompletedAt! + delayMs;
    device.service.shownBinders = { data: [binder('new', [card('placeholder')])], dataUpdatedAt };
    const binders = await device.reader.listBinders('mina');
    expect(binders.map(({ id }) => id)).toEqual(ids);
    expect(binders[0]?.pages[0]?.slots[0]?.photocard?.image).toBe(fileOf('placeholder-small'));
    expect(await device.reader.getBinder(ids[0]!, 'mina')).toEqual(binders[0]);
  });

  // Without a sort the newest addition leads: loose (2026), old (2025), recent (2021), old (2020).
  // By album date, loose comes last for want of an album. By artist, Éclair stands before Fox,
  // whereas a plain comparison of character codes would put it after Zebra.
  test.each([
    [{}, ['loose', 'old', 'recent', 'old']],
    [{ sort: 'album_date_desc' }, ['recent', 'old', 'old', 'loose']],
    [{ sort: 'artist_group_asc' }, ['loose', 'old', 'old', 'recent']],
    [{ albumIds: ['Dusk'] }, ['old', 'old']],
    [{ status: 'have' as const, artistId: 'Zebra' }, ['recent']],
  ])('the collection under %j is %j', async (filters, ids) => {
    const photocards = await device.reader.listCollection('mina', filters);
    // Cards are recognised by their picture's file, which checks the order and the local copy at
    // once.
    expect(photocards.map(({ image }) => image)).toEqual(ids.map((id) => fileOf(`${id}-small`)));
  });

  // Dusk counts 2 because `old` is held once and traded once. Fox, with two entries, leads Éclair
  // and Zebra with one each. The four additions are the sum of 2, 1, 0 and 1.
  test('filter options and totals count over all statuses', async () => {
    const { albums, artists } = await device.reader.getCollectionFilters('mina');
    expect(albums[0]).toEqual({ id: 'Dusk', name: 'Dusk', image: '', count: 2, artistIds: ['Fox'] });
    expect(artists.map(({ name }) => name)).toEqual(['Fox', 'Éclair', 'Zebra']);
    expect(await device.reader.getProfileStats('mina')).toMatchObject({
      collection: { have: 2, want: 1, getting: 0, trading: 1 },
      photocardsAdded: 4,
    });
  });

  test('pictures are found among more cards than a statement may have parameters', async () => {
    // 40,000 is above SQLite's usual ceiling of 32,766 bound parameters. The one known card stands
    // last, so a lookup that stopped short of the end would miss it.
    const ids = Array.from({ length: 40_000 }, (_, index) => `unknown-${index}`);
    expect(await readCollectionCachedImages(device.db, [...ids, 'old'])).toMatchObject([{ entityId: 'old' }]);
  });
});
