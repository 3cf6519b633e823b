/*
 * Runs the store against a test database that is opened anew for each test. Batches go in through
 * `apply`, and the checks look at what the store reads back as well as at the rows themselves,
 * since leftover cards don't show in a view. The helpers work on the account `mina` and the status
 * `have` unless told otherwise; `jun` is the other account, which must stay untouched.
 */
import type { OfflineDatabase } from '@/core/database/offlineDatabase';
import { runSerializedSqliteTransaction } from '@/core/database/serialQueue';
import type { CollectionSyncFilters } from '@/domain/collection/filters';
import { ALL_CARD_STATUSES, type CardStatus } from '@/domain/enums/photocards';
import type { CollectionSyncBatch } from '@/domain/records/collection';
import { batch, entry, openTestDatabase } from './batches.testing';
import { CollectionSyncStore } from './CollectionSyncStore';
import { TABLE_NAMES } from './tables';

const HAVE = { status: 'have' } as const;
const OF_ALBUM = { ...HAVE, albumIds: ['dawn'] };
const OPTIONS = { albums: [{ id: 'dawn', name: 'Dawn', image: '', count: 1 }], artists: [], members: [] };

let db: OfflineDatabase;
let store: CollectionSyncStore;

beforeEach(async () => {
  // A clock that moves on by one with each call, so that `updatedAt: 2` below means the second
  // batch.
  let time = 0;
  db = await openTestDatabase();
  store = new CollectionSyncStore({ db, now: () => ++time });
});

const apply = (next: CollectionSyncBatch, filters: CollectionSyncFilters = HAVE) => store.apply('mina', filters, next);
/**
 * Undefined means that no such view is stored; an empty list is a view without cards.
 */
const readIds = async (filters: CollectionSyncFilters = HAVE) =>
  (await store.read('mina', filters))?.entries.map(({ photocardId }) => photocardId);
/**
 * Asks for `a` twice, as callers may repeat an id, and for `b`, which has to come back with an
 * empty list when the quantities are known.
 */
const readQuantities = (from = store) => from.readStatusQuantities('mina', ['a', 'b', 'a']);
/**
 * Views share these rows, so a card may go only when no view or unfinished rebuild refers to it.
 */
const readSourceIds = async () =>
  (await db.getAllAsync<{ id: string }>('SELECT photocard_id AS id FROM collection_sync_sources ORDER BY 1')).map(
    ({ id }) => id,
  );

describe('batches', () => {
  test('extend and change a view, which is read in the order of its keys, by its own account only', async () => {
    // Quotes, a backslash, a line break and characters beyond ASCII must come back unchanged from
    // the stored JSON.
    const awkward = entry('c', {}, { name: 'it\'s "별" \\ 🌙\n' });
    await apply(batch([awkward, 'b', entry('x', { status: 'want' })], { filters: OPTIONS, hasMore: true }));
    // The new order key puts `b` behind `c`. The card `x` never shows up, because its status isn't
    // that of the view.
    const moved = entry('b', { quantity: 4, orderKey: ['z'] });
    await apply(batch(['a', moved], { cursor: 'later', total: 3, hasNextPage: true }));

    expect(await store.read('mina', HAVE)).toEqual({
      entries: [entry('a'), awkward, moved],
      filters: OPTIONS,
      cursor: 'later',
      hasMore: false,
      hasNextPage: true,
      total: 3,
      updatedAt: 2,
    });
    expect(await readSourceIds()).toEqual(['a', 'b', 'c']);
    expect(await store.read('jun', HAVE)).toBeUndefined();
  });

  test('remove cards, also those that they send; a card is kept as long as any view holds it', async () => {
    // With a further page outstanding, the status view is incomplete, so the album view is read
    // from its own rows and not derived from this one.
    await apply(batch(['a', 'b', 'c'], { hasNextPage: true }));
    await apply(batch(['b']), OF_ALBUM);
    // `d` is sent and removed in one batch, and the removal wins. `b` leaves this view, but its
    // row stays for the album view.
    await apply(batch(['d'], { removedIds: ['a', 'b', 'd'], hasNextPage: true }));
    expect([await readIds(), await readIds(OF_ALBUM), await readSourceIds()]).toEqual([['c'], ['b'], ['b', 'c']]);
  });

  test('of a rebuild replace the view only with the last of them', async () => {
    await apply(batch(['a', 'b'], { filters: OPTIONS }));
    await apply(batch(['x'], { reset: true, generation: 'abandoned', hasMore: true }));
    // A second reset drops what the abandoned rebuild had gathered: `x` is gone from the sources,
    // while `a` and `b` are still on view.
    await apply(batch(['c'], { reset: true, generation: 'second', cursor: 'midway', hasMore: true, total: 3 }));
    expect([await readIds(), await readSourceIds()]).toEqual([
      ['a', 'b'],
      ['a', 'b', 'c'],
    ]);
    // Cursor and `hasMore` are those of the rebuild, so that it can be resumed, but the total is
    // still that of the two cards on view.
    expect(await store.readProgress('mina', HAVE)).toMatchObject({ cursor: 'midway', hasMore: true, total: 2 });

    // No reset here: the matching generation makes this batch part of the rebuild. `b` is in both
    // generations and keeps its row, `a` loses it, and the filter options of the old view carry
    // over.
    await apply(batch(['b', 'd'], { generation: 'second', cursor: 'end', total: 3 }));
    expect(await readIds()).toEqual(['b', 'c', 'd']);
    expect(await readSourceIds()).toEqual(['b', 'c', 'd']);
    expect(await store.readProgress('mina', HAVE)).toMatchObject({
      cursor: 'end',
      hasMore: false,
      total: 3,
      filters: OPTIONS,
    });
  });

  // The first case meets a finished view, the second an unfinished rebuild. The latter has no
  // older view before it, so its own cards can be read already.
  test.each([
    [{}, 'Collection sync generation does not match the active view'],
    [{ reset: true, hasMore: true }, 'Collection sync generation changed while a rebuild was in progress'],
  ])('of another generation are refused after %j', async (first, message) => {
    await apply(batch(['a'], first));
    await expect(apply(batch(['b'], { generation: 'other' }))).rejects.toThrow(message);
    expect([await readIds(), await readSourceIds()]).toEqual([['a'], ['a']]);
  });

  test('leave nothing behind when a late statement fails', async () => {
    await apply(batch(['a']));
    // A batch writes to this table too, so its loss makes the transaction fail after other rows
    // were written. Both the old view and its card must then survive.
    await db.execAsync('DROP TABLE collection_sync_revisions');
    await expect(apply(batch(['b'], { reset: true, generation: 'second' }))).rejects.toThrow('no such table');
    expect([await readIds(), await readSourceIds()]).toEqual([['a'], ['a']]);
  });
});

describe('a filtered view', () => {
  const dawn = { id: 'dawn', name: 'Dawn', releaseDate: '2024-01-01' };
  const dusk = { id: 'dusk', name: 'Dusk', releaseDate: '2025-01-01' };
  const cards = [
    entry('a', {}, { albums: [dawn], members: [{ id: 'yuna' }] }),
    entry('b', {}, { albums: [dusk], members: undefined }),
    entry('c'),
    entry('d', {}, { albums: [dawn] }),
  ];

  // Values of one filter are alternatives, but different filters must all match: `a`, `b` and `d`
  // are in one of the two albums, and only `a` has the member. By album date, `b` (2025) comes
  // before `d` and `a` (both 2024).
  test.each([
    [{ albumId: 'dawn' }, ['a', 'd']],
    [{ albumIds: ['dawn', 'dusk'], memberIds: ['yuna'] }, ['a']],
    [{ artistIds: ['nobody'] }, []],
    [{ sort: 'album_date_desc' }, ['c', 'b', 'd', 'a']],
  ])('of %j is derived from the complete status view', async (filters, ids) => {
    await apply(batch(cards));
    expect(await readIds({ ...HAVE, ...filters })).toEqual(ids);
    // The total counts the cards that pass the filter, not the four of the status view.
    expect((await store.read('mina', { ...HAVE, ...filters }))?.total).toBe(ids.length);
  });

  test('is read, and synced, as it was sent until all of its status is stored, and from that for good', async () => {
    const readBoth = async () => [await readIds(OF_ALBUM), await store.getSource('mina', OF_ALBUM)];
    await apply(batch(cards, { hasNextPage: true }));
    expect(await readBoth()).toEqual([undefined, OF_ALBUM]);
    await apply(batch(cards.slice(0, 1)), OF_ALBUM);
    expect(await readBoth()).toEqual([['a'], OF_ALBUM]);

    // An empty batch without a further page completes the status view and keeps its four cards.
    // From here the album view is derived, so it shows `d` as well, which its own rows lack.
    await apply(batch([]));
    expect(await readBoth()).toEqual([['a', 'd'], HAVE]);
    // An unfinished rebuild doesn't send the reader back to the album's own rows, as the old
    // status view is still there to derive from.
    await apply(batch(['x'], { reset: true, generation: 'second', hasMore: true }));
    expect(await readBoth()).toEqual([['a', 'd'], HAVE]);
  });
});

describe('local quantities', () => {
  // One card under three statuses. Each status view takes only the entry of its own status from
  // this list, and `want` ends up complete but empty.
  const held = [entry('a', { status: 'trading' }), entry('a', { quantity: 2 }), entry('a', { status: 'getting' })];
  const KNOWN = {
    a: [
      { status: 'have', quantity: 2 },
      { status: 'getting', quantity: 1 },
      { status: 'trading', quantity: 1 },
    ],
    b: [],
  };
  async function complete(statuses: CardStatus[] = ALL_CARD_STATUSES, revision = '1') {
    for (const status of statuses) await apply(batch(held, { revision }), { status });
  }

  test('come from the active status views once all four are complete', async () => {
    await complete(['have', 'want', 'getting']);
    expect(await readQuantities()).toEqual({});
    await complete(['trading']);
    // Only status views supply quantities: `b` in an album view still counts as a card without
    // any.
    await apply(batch(['b']), OF_ALBUM);
    expect(await readQuantities()).toEqual(KNOWN);
    // Of `getting`, `have` and `trading`, the first in the alphabet is returned.
    expect((await store.getPhotocard('mina', 'a'))?.status).toBe('getting');
  });

  test.each<[string, Partial<CollectionSyncBatch>, CollectionSyncFilters]>([
    ['a status view has a further page', { hasNextPage: true }, HAVE],
    ['a status view is being rebuilt', { reset: true, generation: 'second', hasMore: true }, HAVE],
    ['any view has seen a later revision', { revision: '9007199254740993' }, OF_ALBUM],
    ['the service counts anew', { revision: '0' }, OF_ALBUM],
  ])('are withheld when %s', async (_, changes, filters) => {
    // This is 2 to the power of 53. The later revision above is one more, which a JavaScript
    // number can't tell from it, so revisions must not be compared as numbers.
    const revision = '9007199254740992';
    await complete(ALL_CARD_STATUSES, revision);
    await apply(batch([], { revision, ...changes }), filters);
    expect(await readQuantities()).toEqual({});
  });

  test('are withheld after a change, also across a restart, until all four views are complete again', async () => {
    await complete();
    store.markDirty('mina');
    expect(await readQuantities()).toEqual({});
    await complete(['have', 'want', 'getting']);
    // The new store remembers no marking, so only the stored row for `trading` can withhold the
    // quantities now.
    store = new CollectionSyncStore({ db });
    expect(await readQuantities()).toEqual({});
    await complete(['trading']);
    expect(await readQuantities()).toEqual(KNOWN);
  });

  test('lose against a change during their read, or during the batch that would have completed them', async () => {
    await complete();
    // Not awaited: the read has noted its revision by the time `markDirty` raises it, and so
    // discards its result.
    const reading = readQuantities();
    store.markDirty('mina');
    expect(await reading).toEqual({});

    // The batch is stored, but it began before the marking and may not clear it. `have` thus stays
    // dirty when the other three are complete, in memory and in the table.
    const applying = complete(['have']);
    store.markDirty('mina');
    await applying;
    await complete(['want', 'getting', 'trading']);
    expect([await readQuantities(), await readQuantities(new CollectionSyncStore({ db }))]).toEqual([{}, {}]);
  });
});

describe('a changed quantity', () => {
  test('reaches every view that holds the card, and adds it to none', async () => {
    await apply(batch(['a'], { hasNextPage: true }));
    await apply(batch(['a']), OF_ALBUM);
    // Fractions are rounded down, so 2.7 is stored as 2.
    expect(await store.applyQuantity('mina', 'a', 'have', 2.7)).toBe(true);
    expect(await store.applyQuantity('mina', 'a', 'want', 5)).toBe(false);
    expect(await store.applyQuantity('jun', 'a', 'have', 5)).toBe(false);
    expect((await store.read('mina', OF_ALBUM))?.entries).toEqual([entry('a', { quantity: 2 })]);
    expect(await readSourceIds()).toEqual(['a']);
  });

  test('of 0 takes the card out of every view and generation, and lowers their totals only', async () => {
    const ofMember = { ...HAVE, memberId: 'yuna' };
    const readTotal = async (filters: CollectionSyncFilters) => (await store.readProgress('mina', filters))?.total;
    await apply(batch(['a', 'b']));
    // A total of 0 although the view holds a card: the removal must leave it at 0, not at -1.
    await apply(batch(['a'], { total: 0 }), OF_ALBUM);
    await apply(batch(['b']), ofMember);
    await apply(batch(['a', 'b'], { reset: true, generation: 'second', hasMore: true }));

    // Negative quantities count as 0. The status view goes from 2 to 1, and the member's view
    // keeps its 1 because it never held `a`.
    await store.applyQuantity('mina', 'a', 'have', -1);
    expect(await Promise.all([HAVE, OF_ALBUM, ofMember].map(readTotal))).toEqual([1, 0, 1]);
    expect([await readIds(), await readIds(OF_ALBUM), await readSourceIds()]).toEqual([['b'], [], ['b']]);
    // Read from the table, since `readProgress` reports the total of the view on show and not that
    // of the rebuild.
    expect(await db.getAllAsync('SELECT staging_total FROM collection_sync_views WHERE staging_has_more')).toEqual([
      { staging_total: 1 },
    ]);
  });
});

test.each([
  ['by itself', () => store.clearAccount('mina')],
  ["within a caller's transaction", () => runSerializedSqliteTransaction(db, (t) => store.clearAccount('mina', t))],
])('an account is cleared %s, and no other with it', async (_, clear) => {
  for (const accountId of ['mina', 'jun']) {
    // Puts rows into the table of dirty statuses too. The loop below expects `jun` in every table,
    // so none may be empty.
    store.markDirty(accountId);
    await store.apply(accountId, HAVE, batch(['a']));
  }
  await clear();
  for (const table of TABLE_NAMES) {
    expect(await db.getAllAsync(`SELECT DISTINCT account_id FROM ${table}`)).toEqual([{ account_id: 'jun' }]);
  }
});

test('a store that could not create its tables tries again', async () => {
  // Only the first call fails. The store must not hold on to the failed initialization, or the
  // second read would be rejected as well.
  jest.spyOn(db, 'execAsync').mockRejectedValueOnce(new Error('Disk full'));
  await expect(store.readAll('mina', 'have')).rejects.toThrow('Disk full');
  expect(await store.readAll('mina', 'have')).toEqual([]);
});
