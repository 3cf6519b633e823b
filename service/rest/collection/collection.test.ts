/*
 * Drives the collection routes over HTTP as signed-in sample collectors and checks quantities,
 * limits, community counts, filter options and profile statistics. The two helpers below change
 * one status of one card, by default `have` of the same special card, and the tests then read the
 * outcome back through other routes. The last test needs jun to be without the card that the first
 * one gives them, so each test has to start from the sample data anew.
 */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import type { FilterOption } from '@/domain/records/collection';
import { query } from '../../database/query';
import { collectors, userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { artistIdOf } from '../catalogue/sample/planCatalogue';
import { specialCardIds } from '../photocards/sample/specialCards';

const service = setUpService();

const photocardId = specialCardIds.sixPobs;

/**
 * Sends the quantity that is to stand afterwards, while `increment` lets the service work it out
 * from what is held.
 */
const setQuantity = (client: TestClient, quantity: number, status = 'have', id = photocardId) =>
  client.request('/api/user-photocards/quantity', { json: { photocardId: id, status, quantity } });
const increment = (client: TestClient, status = 'have', id = photocardId) =>
  client.request('/api/user-photocards/increment', { json: { photocardId: id, status } });

test('changes show in both forms of the statuses, and only for who made them', async () => {
  const [jun, linus] = [await service.signIn('jun'), await service.signIn('linus')];
  const readStatuses = async (client: TestClient) =>
    (await client.request(`/api/user-photocards/${photocardId}/statuses`)).body;
  const linusBefore = await readStatuses(linus);

  // Sent together on purpose. If two increments could both read 0, they would both store 1; the 3
  // after the next increment shows that reading and storing happen in one write.
  await Promise.all([increment(jun), increment(jun), setQuantity(jun, 5, 'getting'), increment(jun, 'want')]);
  assert.deepEqual((await increment(jun)).body, { photocardId, status: 'have', quantity: 3, active: true });
  // The status was raised to 1 above. At 0 it comes back as inactive, and below it still has its
  // place in `quantities` but none in `statuses`.
  assert.equal((await setQuantity(jun, 0, 'want')).body.active, false);

  assert.deepEqual(await readStatuses(jun), {
    photocardId,
    quantities: { have: 3, want: 0, getting: 5, trading: 0 },
    statuses: ['have', 'getting'],
  });
  // An id that no card has gets an empty list in the batch, neither an error nor a missing key.
  const unknown = randomUUID();
  const batch = await jun.request('/api/user-photocards/statuses/batch', {
    json: { photocardIds: [photocardId, unknown] },
  });
  assert.deepEqual(batch.body, {
    [photocardId]: [
      { status: 'have', quantity: 3 },
      { status: 'getting', quantity: 5 },
    ],
    [unknown]: [],
  });
  assert.deepEqual(await readStatuses(linus), linusBefore);
});

test('quantities end at 999, and a card that is not approved can only be lowered', async () => {
  const mina = await service.signIn('mina');
  const { proposed } = specialCardIds;
  // Functions, so that each request starts only after the one before has been answered: the steps
  // build on each other. The refused 1000 stores nothing, 999 is just allowed, and the increment
  // then asks for 1000. Of the proposed card mina holds one copy from the sample data, so an
  // increment to 2 is refused, lowering to 0 passes, and going back to 1 is refused because by
  // then 0 are held.
  const steps = [
    [() => setQuantity(mina, 1000), 422],
    [() => setQuantity(mina, 999), 200],
    [() => increment(mina), 422],
    [() => increment(mina, 'have', randomUUID()), 404],
    [() => increment(mina, 'have', proposed), 422],
    [() => increment(mina, 'want', proposed), 422],
    [() => setQuantity(mina, 0, 'have', proposed), 200],
    [() => setQuantity(mina, 1, 'have', proposed), 422],
  ] as const;
  // The message is the source text of the step, which tells the failing one from the others.
  for (const [step, status] of steps) assert.equal((await step()).status, status, String(step));
});

test('the community counts collectors, not copies, and is listed page by page', async () => {
  const path = `/api/user-photocards/${photocardId}`;
  const mina = await service.signIn('mina');
  const before = (await mina.request(`${path}/community-stats`)).body;
  // Four collectors, of whom the first has to be jun: jun drops out again below, which leaves
  // three more than before although each of them set 7 copies.
  const newcomers = collectors.slice(1, 5).map(({ username }) => username);
  for (const username of newcomers) await setQuantity(await service.signIn(username), 7, 'getting');
  await setQuantity(await service.signIn('jun'), 0, 'getting');

  const after = (await mina.request(`${path}/community-stats`)).body;
  assert.deepEqual(after, { ...before, getting: before.getting + 3 });
  const listed = [];
  // Two pages of two hold at least the three newcomers, who come first in the list as the latest
  // to add the card.
  for (const page of [0, 1]) {
    const { body } = await mina.request(`${path}/community/getting?page=${page}&pageSize=2`);
    assert.equal(body.total, after.getting);
    listed.push(...body.data);
  }
  // The last to add the card is expected at index 0. Whether mina follows them must agree with
  // what their profile tells her.
  for (const [index, username] of newcomers.slice(1).toReversed().entries()) {
    const { isFollowing } = (await mina.request(`/api/profiles/${username}`)).body;
    assert.deepEqual([listed[index].username, listed[index].isFollowing], [username, isFollowing]);
  }
  // `lost` is no status, so the path itself is refused with a 400, before any card is looked for.
  assert.equal((await mina.request(`${path}/community/lost`)).status, 400);
  for (const end of ['community-stats', 'community/have']) {
    assert.equal((await mina.request(`/api/user-photocards/no-such-card/${end}`)).status, 404);
  }
});

test('a filter option counts the cards of the list behind it', async () => {
  const jun = await service.signIn('jun');
  const userId = userIdOf('mina');
  const cases = [
    ['artists', 'artistIds', 'Foxlight'],
    ['albums', 'albumIds', 'Tail of Autumn'],
    ['members', 'memberIds', 'Hayul'],
  ] as const;
  for (const [kind, filter, name] of cases) {
    const options: FilterOption[] = (await jun.request(`/api/user-photocards/users/${userId}/${kind}?status=have`))
      .body;
    const option = options.find((entry) => entry.name === name) ?? assert.fail(name);
    // Filters the photocard list by the id of the option alone, so that its total is found by
    // another route than the count it is compared with.
    const context = { type: 'collection', userId, status: 'have', [filter]: [option.id] };
    const list = await jun.request('/api/photocards/by-context/v3', { json: { context, includeTotal: true } });
    assert.equal(option.count, list.body.total, name);
    // An artist option has no `artistIds`: the key is undefined in the service and so doesn't
    // appear in the JSON.
    assert.deepEqual(option.artistIds, kind === 'artists' ? undefined : [artistIdOf('Foxlight')]);
  }
});

test("a profile's statistics count its cards and its follows", async () => {
  const jun = await service.signIn('jun');
  const read = async (user: string) => (await jun.request(`/api/profiles/${user}/stats`)).body;
  const before = await read('jun');
  // These follow from the shares in `addCollection`: 12 owned cards give ceil(12 / 8) = 2 wanted,
  // ceil(12 / 60) = 1 awaited and one offered, the card at index 0.
  assert.deepEqual(before.collection, { have: 12, want: 2, getting: 1, trading: 1 });
  await setQuantity(jun, 4);
  // Four copies raise `have` by one, since cards are counted. This read goes by user id and the
  // one before by username, and both must find the same profile.
  assert.deepEqual(await read(userIdOf('jun')), { ...before, collection: { ...before.collection, have: 13 } });

  // Removes the follows that start from jun, past the routes. Those that lead to jun stay, so
  // `followers` must not move.
  const unfollow = query.deleteFrom('follow').where('followerId', '=', userIdOf('jun'));
  await service.database.write(() => service.database.run(unfollow));
  assert.ok(before.following > 0 && before.followers > 0);
  assert.partialDeepStrictEqual(await read('jun'), { following: 0, followers: before.followers });
  assert.equal((await jun.request('/api/profiles/nobody/stats')).status, 404);
});
