/*
 * Tests collection goals through the HTTP API, from creating them to turning their missing cards
 * into wants. Most tests let Jun make a goal with setUpGoal, while Mina's sample goals serve where
 * a foreign or older goal is needed. Outcomes are read back by further requests, so they show what
 * was stored and not only what a change replied.
 */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import type { CollectionGoal } from '@/domain/records/goals';
import { query } from '../../database/query';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { specialCardIds } from '../photocards/sample/specialCards';
import { goalIdOf } from './sampleData';

/**
 * The tests count on not seeing each other's goals: one leaves a goal of Jun's behind, and the
 * next expects a list with only its own.
 */
const service = setUpService();

const { sixPobs: a, landscape: b, twoAlbums: c } = specialCardIds;

const send = (client: TestClient, method: string, path: string, json?: unknown) =>
  client.request(`/api/collection-goals${path}`, { method, json });
const read = async (client: TestClient, id: string): Promise<CollectionGoal> =>
  (await send(client, 'GET', `/${id}`)).body;
const idsOf = ({ cards }: { cards: { id: string }[] }) => cards.map(({ id }) => id);

async function setUpGoal(photocardIds: string[]) {
  const jun = await service.signIn('jun');
  const { id }: CollectionGoal = (await send(jun, 'POST', '', { name: 'Foxes', photocardIds })).body;
  const setQuantity = (photocardId: string, status: string, quantity: number) =>
    jun.request('/api/user-photocards/quantity', { json: { photocardId, status, quantity } });
  return { jun, id, setQuantity };
}

test('a goal follows the owned cards until it is deleted', async () => {
  // The repeated b is stored once, at its first place, which makes the total 2.
  const { jun, id, setQuantity } = await setUpGoal([b, a, b]);
  await setQuantity(a, 'have', 3);
  // A card that is still on its way doesn't count as owned, and three copies of a count as one
  // card: 1 of 2.
  await setQuantity(b, 'getting', 1);
  const goal = await read(jun, id);
  assert.deepEqual([goal.owned, goal.total, idsOf(goal), goal.cards[1]?.owned], [1, 2, [b, a], true]);
  await setQuantity(a, 'have', 0);
  assert.equal((await send(jun, 'GET', '')).body[0].owned, 0);

  assert.equal((await send(jun, 'DELETE', `/${id}`)).status, 204);
  // A goal that is gone reads as null, not as an error.
  assert.equal(await read(jun, id), null);
});

test("another collector's goal reads as null and can't be touched", async () => {
  const [mina, jun] = [await service.signIn('mina'), await service.signIn('jun')];
  const id = goalIdOf('Every autumn leaf');
  const before = await read(mina, id);
  // The wants are asked for with cards that the goal really has, so the refusal can only come from
  // the owner.
  const requests = [
    ['PUT', `/${id}`, { name: 'Mine', photocardIds: [] }],
    ['DELETE', `/${id}`],
    ['GET', `/${id}/want`],
    ['POST', `/${id}/want`, { photocardIds: idsOf(before) }],
  ] as const;
  for (const [method, path, json] of requests) assert.equal((await send(jun, method, path, json)).status, 404, method);
  // Reading gives Jun null and an empty list, and Mina's goal is the same as before the attempts.
  assert.deepEqual([await read(jun, id), (await send(jun, 'GET', '')).body, await read(mina, id)], [null, [], before]);
});

test('an update applies only its own additions and removals', async () => {
  const { jun, id } = await setUpGoal([a, b]);
  // Both updates name a and b as their original, like two editors that were opened at the same
  // time.
  const update = (photocardIds: string[]) =>
    send(jun, 'PUT', `/${id}`, { name: 'Cubs', originalPhotocardIds: [a, b], photocardIds });
  await update([b, c]);
  // The first update removed a and added c. The second removes b, but a was in its original and so
  // is no addition; only c is left.
  assert.deepEqual(idsOf((await update([a])).body), [c]);
  assert.equal((await read(jun, id)).name, 'Cubs');
});

test('an unknown card or too many cards leave a goal as it was', async () => {
  const { jun, id } = await setUpGoal([a]);
  const before = await read(jun, id);
  // Leaves out a, which the goal already has: the thousand others then make 1001 cards, one too
  // many.
  const others = query.selectFrom('photocard').select('id').where('proposal', '=', 'approved').where('id', '!=', a);
  const thousand = service.database.all(others.limit(1000)).map((card) => card.id);
  for (const photocardIds of [[b, randomUUID()], thousand]) {
    // With an empty original every card counts as an addition, and the stored a stays. The first
    // list fails for its unknown id although b is valid.
    const { status } = await send(jun, 'PUT', `/${id}`, { name: 'Cubs', originalPhotocardIds: [], photocardIds });
    assert.equal(status, 422);
  }
  assert.equal((await send(jun, 'POST', '', { name: 'Lost', photocardIds: [randomUUID()] })).status, 422);
  // The goal still has its old name and cards, and the refused creation left no goal behind.
  assert.deepEqual((await send(jun, 'GET', '')).body, [before]);
});

test('a card that left the catalogue only counts as removed, until the next save', async () => {
  const mina = await service.signIn('mina');
  const goal = await read(mina, goalIdOf('Every autumn leaf'));
  const ids = idsOf(goal);
  assert.deepEqual([goal.removedCount, goal.total, ids.includes(specialCardIds.withdrawn)], [1, ids.length, false]);
  // Sends just the cards that the goal still shows. Saving rewrites the rows from these, so the
  // withdrawn card is gone and the count falls to 0.
  const saved = await send(mina, 'PUT', `/${goal.id}`, {
    name: goal.name,
    originalPhotocardIds: ids,
    photocardIds: ids,
  });
  assert.deepEqual(saved.body, { ...goal, removedCount: 0 });
});

test('only missing cards of the goal become wants, and a repeat changes nothing', async () => {
  // A card from a goal of Mina's, to show that cards outside Jun's goal are ignored.
  const outside = (await read(await service.signIn('mina'), goalIdOf('The whole moon'))).cards[0]?.id;
  const { jun, id, setQuantity } = await setUpGoal([a, b, c]);
  await setQuantity(a, 'have', 1);
  await setQuantity(b, 'want', 4);
  // a is owned and b is wanted already, so c is the one card left to want.
  assert.deepEqual(idsOf((await send(jun, 'GET', `/${id}/want`)).body), [c]);

  const sync = async (cursor?: string) =>
    (await jun.request('/api/collection-sync', { json: { filters: { status: 'want' }, cursor } })).body;
  const before = await sync();
  // The second round must give the same reply as the first.
  for (let attempt = 0; attempt < 2; attempt++) {
    const { body } = await send(jun, 'POST', `/${id}/want`, { photocardIds: [a, b, c, outside] });
    // b keeps its quantity of 4 and c gets 1; the owned a and the outside card don't appear.
    assert.deepEqual(body.wantedCards, [
      { photocardId: b, quantity: 4 },
      { photocardId: c, quantity: 1 },
    ]);
  }
  // Starting from the earlier cursor, the sync tells only what has changed since.
  const after = await sync(before.cursor);
  // Two requests raised the revision by just 1, for the new want c.
  assert.deepEqual([after.entries[0].photocardId, after.revision - before.revision], [c, 1]);
  assert.deepEqual((await send(jun, 'GET', `/${id}/want`)).body, { cards: [] });
});
