import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import type { Binder, PhysicalLocation } from '@/domain/records/binders';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { specialCardIds } from '../photocards/sample/specialCards';
import { binderIdOf } from './sampleData';

const service = setUpService();

const { sixPobs: card, landscape: otherCard } = specialCardIds;

const send = (client: TestClient, method: string, path: string, json?: unknown) =>
  client.request(`/api/binders${path}`, { method, json });
const read = async (client: TestClient, id: string): Promise<Binder> => (await send(client, 'GET', `/${id}`)).body;

/** A new binder of `jun`'s with three pages of four slots. */
async function setUpBinder() {
  const jun = await service.signIn('jun');
  const form = { name: ' Kites ', coverColor: '#3b9ad9', gridRows: 2, gridCols: 2, isPhysical: true };
  const { id, pages }: Binder = (await send(jun, 'POST', '', form)).body;
  const addPage = async (): Promise<string> => (await send(jun, 'POST', `/${id}/pages`)).body.id;
  const pageIds = [pages[0]?.id ?? assert.fail(), await addPage(), await addPage()] as const;
  const setSlot = (pageId: string, index: number, photocardId: string | null, isPlaceholder = false) =>
    send(jun, 'PUT', `/pages/${pageId}/slots/${index}`, { photocardId, isPlaceholder });
  const readFilled = async () => (await read(jun, id)).pages.map(({ slots }) => slots.map((slot) => slot.slotIndex));
  return { jun, id, pageIds, setSlot, readFilled };
}

test('a binder is made, changed in what was sent only, and deleted', async () => {
  const { jun, id, pageIds, setSlot } = await setUpBinder();
  await setSlot(pageIds[0], 0, card);
  await send(jun, 'PUT', `/${id}`, { name: 'Strings' });
  assert.equal((await send(jun, 'PUT', `/${id}`, { gridRows: 3 })).status, 400);
  const [binder] = (await send(jun, 'GET', '')).body;
  assert.partialDeepStrictEqual(binder, { id, name: 'Strings', coverColor: '#3b9ad9', isPhysical: true, gridRows: 2 });

  assert.equal((await send(jun, 'DELETE', `/${id}`)).status, 204);
  assert.equal((await send(jun, 'GET', `/${id}`)).status, 404);
  assert.deepEqual((await send(jun, 'GET', `/physical-locations/${card}`)).body, []);
});

test('others read only public binders and change none', async () => {
  const [mina, jun] = [await service.signIn('mina'), await service.signIn('jun')];
  const own: Binder[] = (await send(mina, 'GET', '')).body;
  const [shown, hidden] = [binderIdOf('mina', 'Reef'), binderIdOf('mina', 'Guilty pleasures')];
  assert.equal(own.length, 11);
  assert.deepEqual(
    (await send(jun, 'GET', `/users/${userIdOf('mina')}`)).body,
    own.filter(({ id }) => id !== hidden),
  );
  assert.equal((await send(jun, 'GET', `/${shown}`)).status, 200);
  assert.equal((await send(jun, 'GET', `/${hidden}`)).status, 404);

  for (const [id, status] of [
    [shown, 403],
    [hidden, 404],
    [randomUUID(), 404],
  ] as const) {
    const pageId = own.find((binder) => binder.id === id)?.pages[0]?.id ?? randomUUID();
    const bulk = { photocardIds: [card], startPageId: pageId, startSlotIndex: 0, operationId: randomUUID() };
    const writes = [
      ['PUT', `/${id}`, { name: 'Mine' }],
      ['DELETE', `/${id}`],
      ['POST', `/${id}/pages`],
      ['PUT', `/${id}/pages/order`, { pageIds: [pageId] }],
      ['PUT', `/pages/${pageId}`, { name: 'Mine' }],
      ['DELETE', `/pages/${pageId}`],
      ['PUT', `/pages/${pageId}/slots/0`, { photocardId: null }],
      ['POST', `/${id}/slots/bulk`, bulk],
    ] as const;
    for (const [method, path, json] of writes) {
      assert.equal((await send(jun, method, path, json)).status, status, `${method} ${path}`);
    }
  }
  assert.deepEqual((await send(mina, 'GET', '')).body, own);
});

test('pages are named, ordered and deleted, and their positions never have a gap', async () => {
  const { jun, id, pageIds, setSlot } = await setUpBinder();
  const [first, second, third] = pageIds;
  const reorder = async (order: string[]) => (await send(jun, 'PUT', `/${id}/pages/order`, { pageIds: order })).status;
  const foreignPage = (await read(jun, binderIdOf('mina', 'Reef'))).pages[0]?.id ?? assert.fail();
  assert.deepEqual(
    [await reorder([third, third]), await reorder([foreignPage]), await reorder([third])],
    [422, 422, 204],
  );

  await send(jun, 'PUT', `/pages/${third}`, { name: ' Sky ' });
  await send(jun, 'PUT', `/pages/${second}`, { name: '' });
  await setSlot(first, 1, card, true);
  assert.equal((await send(jun, 'DELETE', `/pages/${first}`)).status, 409);
  await setSlot(first, 1, null);
  assert.equal((await send(jun, 'DELETE', `/pages/${first}`)).status, 204);
  assert.deepEqual((await read(jun, id)).pages, [
    { id: third, name: 'Sky', position: 0, slots: [] },
    { id: second, name: null, position: 1, slots: [] },
  ]);
});

test('a slot takes a known card within the grid, in full, and leaves the collection alone', async () => {
  const { jun, id, pageIds, setSlot, readFilled } = await setUpBinder();
  const [page] = pageIds;
  const before = (await jun.request('/api/profiles/jun/stats')).body;
  for (const [index, photocardId] of [
    [4, card],
    [-1, card],
    [0, randomUUID()],
  ] as const) {
    assert.equal((await setSlot(page, index, photocardId)).status, 422);
  }
  await setSlot(page, 3, otherCard);
  await setSlot(page, 3, card, true);
  const photocard = (await jun.request(`/api/photocards/${card}`)).body;
  assert.deepEqual((await read(jun, id)).pages[0]?.slots, [
    { pageId: page, slotIndex: 3, photocardId: card, isPlaceholder: true, photocard },
  ]);
  await setSlot(page, 3, null);
  assert.deepEqual(await readFilled(), [[], [], []]);
  assert.deepEqual((await jun.request('/api/profiles/jun/stats')).body, before);
});

test('a bulk add fills free slots in the order sent, once, and nothing when it is refused', async () => {
  const { jun, id, pageIds, setSlot, readFilled } = await setUpBinder();
  const [first, second, third] = pageIds;
  await setSlot(first, 1, otherCard, true);
  const bulk = {
    photocardIds: Array.from({ length: 7 }, () => card),
    pageIds: [second, third, first],
    startPageId: third,
    startSlotIndex: 2,
    operationId: randomUUID(),
  };
  const add = (change = {}) => send(jun, 'POST', `/${id}/slots/bulk`, { ...bulk, ...change });
  const faults = [{ photocardIds: [card, randomUUID()] }, { startSlotIndex: 4 }, { pageIds: [first] }];
  for (const fault of faults) assert.equal((await add(fault)).status, 422, JSON.stringify(fault));

  assert.deepEqual((await add()).body, { addedCount: 5, ignoredCount: 2 });
  assert.deepEqual(await readFilled(), [[0, 1, 2, 3], [], [2, 3]]);
  assert.equal((await read(jun, id)).pages[0]?.slots[1]?.photocardId, otherCard);

  await setSlot(third, 2, null);
  assert.deepEqual((await add()).body, { addedCount: 5, ignoredCount: 2 });
  assert.deepEqual(await readFilled(), [[0, 1, 2, 3], [], [3]]);
});

test("locations are the reader's own physical slots without placeholders, counted from 1", async () => {
  const { jun, id, pageIds, setSlot } = await setUpBinder();
  const locate = async (client: TestClient): Promise<PhysicalLocation[]> =>
    (await send(client, 'GET', `/physical-locations/${card}`)).body;
  await setSlot(pageIds[0], 0, card, true);
  await setSlot(pageIds[2], 1, card);
  assert.deepEqual(await locate(jun), [
    { binderId: id, binderName: 'Kites', pageId: pageIds[2], pageNumber: 3, slotIndex: 1, slotNumber: 2 },
  ]);
  assert.deepEqual(await locate(await service.signIn('sora')), []);
  await send(jun, 'PUT', `/${id}`, { name: 'Kites', isPhysical: false });
  assert.deepEqual(await locate(jun), []);
});
