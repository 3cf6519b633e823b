/*
 * Tests the collection sync through its HTTP route, with a small client that keeps a copy of one
 * view as the batches arrive. The tests sign in sample collectors, drive that client with
 * "refresh", "next" or "rebuild" and, in several cases, change holdings in the database in
 * between. The copy is then compared with what the database holds or with the order that the app's
 * own comparison gives. All tests use the one `service` set up here.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { compareCollectionSyncKeys } from '@/domain/collection/orderKey';
import { USER_PHOTOCARD_SORT_OPTIONS } from '@/domain/enums/sorting';
import type { CollectionSyncBatch, CollectionSyncEntry } from '@/domain/records/collection';
import { userIdOf } from '../../../sampleData/collectors';
import { setUpService } from '../../../testing/setUpService';
import type { TestClient } from '../../../testing/TestClient';
import { albumIdOf, artistIdOf } from '../../catalogue/sample/planCatalogue';
import { specialCardIds } from '../../photocards/sample/specialCards';
import { changeCollection } from '../changeCollection';
import { selectHoldings } from '../holdings';

const service = setUpService();

/** Keeps one view as the app does, and refuses what the app's store would refuse. */
class Device {
  entries = new Map<string, CollectionSyncEntry>();
  last?: CollectionSyncBatch;

  constructor(
    private readonly client: TestClient,
    private readonly filters: object = {},
  ) {}

  /**
   * In order of arrival: a Map keeps the place of an id whose entry is replaced, while one that
   * was removed and returns goes to the end.
   */
  get ids() {
    return [...this.entries.keys()];
  }

  /**
   * Continues from the last batch unless a cursor is given, so the first request of a new device
   * carries none.
   */
  async step(action: string, cursor = this.last?.cursor): Promise<CollectionSyncBatch> {
    const json = { action, cursor, filters: { status: 'have', ...this.filters } };
    const answer = await this.client.request('/api/collection-sync', { json });
    assert.equal(answer.status, 200, answer.text);
    const batch: CollectionSyncBatch = answer.body;
    // A reset batch opens a new generation, so the old copy must go before the entries are stored.
    // Any other batch has to belong to the generation already held.
    if (batch.reset) this.entries = new Map();
    else assert.equal(batch.generation, this.last?.generation);
    for (const entry of batch.entries) this.entries.set(entry.photocardId, entry);
    for (const id of batch.removedIds ?? []) this.entries.delete(id);
    return (this.last = batch);
  }

  /**
   * Repeats one action until a batch reports no more. This works because the service takes a
   * repeated "next" or "rebuild" as the continuation of what is under way.
   */
  async run(action: string): Promise<CollectionSyncBatch[]> {
    const batches = [await this.step(action)];
    while (this.last?.hasMore) batches.push(await this.step(action));
    return batches;
  }

  async loadAll(): Promise<void> {
    await this.run('refresh');
    while (this.last?.hasNextPage) await this.run('next');
  }

  /**
   * Compares ids and quantities through Maps, for which `deepEqual` ignores the order. The order
   * has a test of its own below.
   */
  assertHoldsAllOf(username: string): void {
    const holdings = selectHoldings(userIdOf(username), { status: 'have', ...this.filters });
    const held = service.database.all(holdings.select(['photocardId', 'quantity']));
    const quantities = (rows: typeof held) => new Map(rows.map((row) => [row.photocardId, row.quantity]));
    assert.deepEqual(quantities([...this.entries.values()]), quantities(held));
    assert.equal(this.last?.total, held.length);
  }
}

const setQuantities = (username: string, ids: string[], quantity: number) =>
  service.database.write(() => {
    const changes = ids.map((photocardId) => ({ photocardId, status: 'have' as const, quantity }));
    changeCollection(service.database, userIdOf(username), changes);
  });

const sizes = (batches: CollectionSyncBatch[]) => batches.map(({ entries }) => entries.length);

test('a view arrives in batches of 60 and pages of 120, with the pictures that an offline copy needs', async () => {
  const device = new Device(await service.signIn('sora'));
  const first = await device.run('refresh');
  // A page of 120 takes two batches of 60. With the second page the view is complete, so sora has
  // to hold exactly 240 cards with the status "have".
  assert.deepEqual(sizes(first), [60, 60]);
  assert.ok(first[0]?.filters?.albums.length && device.last?.hasNextPage);
  assert.deepEqual(sizes(await device.run('next')), [60, 60]);
  assert.equal(device.last.hasNextPage, false);
  device.assertHoldsAllOf('sora');

  for (const { photocard } of device.entries.values()) {
    assert.ok(photocard.imageVariants?.thumbnail && photocard.imageVariants.large);
    assert.equal(Boolean(photocard.imageVersoVariants?.thumbnail), Boolean(photocard.imageVerso));
  }
});

// The service cuts pages by the SQL of `sortKeys`, the device sorts by `orderKey`. The copy stands
// in order of arrival, so sorting it by the device's comparison must change nothing.
for (const sort of USER_PHOTOCARD_SORT_OPTIONS) {
  test(`pages by ${sort} are cut in the order in which the device sorts`, async () => {
    await setQuantities('natsumi', [specialCardIds.twoAlbums, specialCardIds.landscape], 1);
    const device = new Device(await service.signIn('natsumi'), { sort });
    await device.loadAll();
    device.assertHoldsAllOf('natsumi');
    const keys = [...device.entries.values()].map(({ orderKey }) => orderKey);
    assert.deepEqual(keys, keys.toSorted(compareCollectionSyncKeys));
  });
}

// `device` holds only the first page, while `whole` loads everything and serves to find cards that
// lie behind that page.
test('a refresh sends only what changed in the loaded part, and a card that returns stands first', async () => {
  const sora = await service.signIn('sora');
  const [device, whole] = [new Device(sora), new Device(sora)];
  await device.run('refresh');
  await whole.loadAll();
  const revision = Number(device.last?.revision);
  assert.deepEqual(sizes(await device.run('refresh')), [0]);

  const [raised = '', removed = '', same = ''] = device.ids.filter((id) => device.entries.get(id)?.quantity === 1);
  const [unloaded = '', returning = ''] = whole.ids.slice(-2);
  // Six quantities are set but only five differ from what is stored, as `same` already stands at
  // 1. That is why the revision is expected to grow by 5.
  await setQuantities('sora', [raised, unloaded], 9);
  await setQuantities('sora', [removed, returning], 0);
  await setQuantities('sora', [returning, same], 1);

  // `unloaded` has changed too but lies behind the loaded part, so it must not show up before
  // "next". Changes arrive by revision, `raised` before `returning`, hence the sorting before the
  // comparison.
  const { entries, removedIds, ...batch } = await device.step('refresh');
  const sorted = entries.toSorted((a, b) => compareCollectionSyncKeys(a.orderKey, b.orderKey));
  assert.deepEqual([sorted.map((entry) => entry.photocardId), removedIds], [[returning, raised], [removed]]);
  assert.deepEqual([batch.revision, batch.hasMore, batch.hasNextPage], [String(revision + 5), false, true]);
  await device.run('next');
  device.assertHoldsAllOf('sora');
});

test('"next" brings pending changes along, however many, and is current only with the last of them', async () => {
  const device = new Device(await service.signIn('natsumi'));
  await device.run('refresh');
  // The first page has 120 cards: 50 are removed and the other 70 set to 5. That is more than one
  // batch of 60 can carry, so the first batch of "next" must report an older revision than the
  // last.
  await setQuantities('natsumi', device.ids.slice(0, 50), 0);
  await setQuantities('natsumi', device.ids.slice(50), 5);

  const batches = await device.run('next');
  assert.ok(Number(batches[0]?.revision) < Number(device.last?.revision));
  // Of the first page 70 cards are left after the 50 removals, and the new page adds 120.
  assert.equal(device.entries.size, 70 + 120);
  await device.run('next');
  device.assertHoldsAllOf('natsumi');
});

test('a filtered view hears only of its own cards, and an empty one of its first', async () => {
  const jun = await service.signIn('jun');
  const firefly = new Device(jun, { albumIds: [albumIdOf('Foxlight', 'Firefly Radio')] });
  const novalune = new Device(jun, { artistIds: [artistIdOf('NOVALUNE')] });
  await firefly.run('refresh');
  await setQuantities('jun', firefly.ids, 0);
  await Promise.all([firefly.run('rebuild'), novalune.run('refresh')]);
  assert.equal(firefly.last?.total, 0);

  // The emptied view was rebuilt up to its end, so a card that joins it counts as a change in the
  // loaded part and a plain refresh brings it. The other view doesn't contain the card and gets
  // one batch without entries.
  await setQuantities('jun', [specialCardIds.twoAlbums], 2);
  assert.deepEqual([sizes(await firefly.run('refresh')), sizes(await novalune.run('refresh'))], [[1], [0]]);
  firefly.assertHoldsAllOf('jun');
});

for (const resumedBy of ['rebuild', 'refresh']) {
  test(`a rebuild goes as far as the view was loaded, also when "${resumedBy}" resumes it after changes`, async () => {
    const device = new Device(await service.signIn('natsumi'));
    await device.run('refresh');
    await device.run('next');
    const { ids, last: before } = device;

    const start = await device.step('rebuild');
    assert.ok(start.reset && start.hasMore && start.generation !== before?.generation);
    // The first card came with the batch just received and has to be taken back by a removal. The
    // one at index 200 belongs to the second page, isn't sent yet and simply never arrives.
    const gone = [ids[0] ?? '', ids[200] ?? ''];
    await setQuantities('natsumi', gone, 0);
    assert.ok((await device.run(resumedBy)).every(({ reset }) => !reset));
    assert.deepEqual(
      device.ids,
      ids.filter((id) => !gone.includes(id)),
    );
    // Once the rebuild is complete, the same action begins another instead of resuming.
    assert.equal((await device.step('rebuild')).reset, true);
  });
}

test('a cursor that is unreadable, of another account or view, or from before a reset starts anew', async () => {
  const jun = await service.signIn('jun');
  const { cursor, generation } = await new Device(jun).step('refresh');
  // `sent` defaults to a cursor that fits jun's view with the default filters, so a case below
  // differs from it in the account, the filters or the life of the data.
  const assertReset = async (device: Device, sent = cursor) => {
    const batch = await device.step('next', sent);
    assert.ok(batch.reset && batch.generation !== generation && batch.entries.length > 0);
  };
  await assertReset(new Device(jun), 'nonsense');
  await assertReset(new Device(jun, { status: 'want' }));
  await assertReset(new Device(jun, { sort: 'album_date_desc' }));
  await assertReset(new Device(await service.signIn('linus')));
  await jun.request('/dev/reset', { method: 'POST' });
  await assertReset(new Device(await service.signIn('jun')));
});

test('an unknown filter is refused rather than overlooked', async () => {
  const jun = await service.signIn('jun');
  // `userId` is no filter of this request. Dropping it silently would answer with the reader's own
  // cards as if the filter had been applied.
  const json = { filters: { status: 'have', userId: userIdOf('mina') } };
  assert.equal((await jun.request('/api/collection-sync', { json })).status, 400);
});
