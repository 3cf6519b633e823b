import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { ProfileSummary } from '@/domain/records/profiles';
import { query } from '../../database/query';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';

const service = setUpService();

test('favourites replace the list in their order; one unknown artist changes nothing', async () => {
  const mina = await service.signIn('mina');
  const { id } = await mina.getUser();
  const stans = async () =>
    (await mina.request(`/api/profiles/${id}`)).body.stans.map((stan: { artistId: string }) => stan.artistId);
  const artists = (await mina.request('/api/artists?pageSize=3')).body.data.map((artist: { id: string }) => artist.id);
  const chosen = [artists[2], artists[0]];
  assert.equal((await mina.request('/api/profiles/stans', { json: { artistIds: chosen } })).status, 204);
  assert.deepEqual(await stans(), chosen);
  const unknown = await mina.request('/api/profiles/stans', { json: { artistIds: [artists[1], id] } });
  assert.equal(unknown.status, 422);
  assert.deepEqual(await stans(), chosen);
});

test('an update writes what it names, and only for its owner', async () => {
  const mina = await service.signIn('mina');
  const { body: jun } = await mina.request('/api/profiles/jun');
  const foreign = await mina.request(`/api/profiles/${jun.id}`, { method: 'PATCH', json: { bio: 'mine now' } });
  assert.equal(foreign.status, 403);
  const own = await mina.getUser();
  await mina.request(`/api/profiles/${own.id}`, { method: 'PATCH', json: { country: '' } });
  const { body: profile } = await mina.request('/api/profiles/mina');
  assert.deepEqual([profile.country, profile.instagram], [null, 'mina.sleeves']);
});

test('a follow counts once, tells both sides once, and rings only the bell of the followed', async () => {
  const [jun, linus] = [await service.signIn('jun'), await service.signIn('linus')];
  const path = `/api/profiles/${userIdOf('linus')}`;
  const read = async (more = '') => (await jun.request(path + more)).body;
  await jun.request(`${path}/follow`, { method: 'DELETE' });
  const { followers } = await read('/stats');

  for (const method of ['POST', 'DELETE', 'POST']) await jun.request(`${path}/follow`, { method });
  await jun.request(`${path}/follow`, { method: 'PATCH', json: { notify: true } });
  assert.equal((await jun.request(`${path}/follow`, { method: 'POST' })).status, 204);

  const { isFollowing, isNotifying } = await read();
  assert.deepEqual([isFollowing, isNotifying, (await read('/stats')).followers], [true, true, followers + 1]);
  assert.equal((await read('/followers')).data[0].username, 'jun');
  for (const [side, unread] of [
    [jun, 0],
    [linus, 1],
  ] as const) {
    const [entry, ...more] = (await side.request('/api/activities/feed')).body.data;
    assert.deepEqual([entry.user.username, entry.targetUser.username, more], ['jun', 'linus', []]);
    assert.equal((await side.request('/api/activities/unread-count')).body.count, unread);
  }
});

test('oneself, a blocked pair and a stranger’s notifications are refused', async () => {
  const cases = [
    ['mina', 'POST', userIdOf('mina'), 422],
    ['mina', 'POST', userIdOf('pushy_pete'), 403],
    ['pushy_pete', 'POST', userIdOf('mina'), 403],
    ['mina', 'POST', userIdOf('nobody'), 404],
    ['jun', 'PATCH', userIdOf('linus'), 409],
  ] as const;
  for (const [username, method, id, status] of cases) {
    const client = await service.signIn(username);
    await client.request(`/api/profiles/${id}/follow`, { method: 'DELETE' });
    const answer = await client.request(`/api/profiles/${id}/follow`, { method, json: { notify: true } });
    assert.equal(answer.status, status, `${username} ${method}`);
  }
});

test('both sides of a collector’s follows come in pages, as many as the statistics say', async () => {
  const mina = await service.signIn('mina');
  const { body: statistics } = await mina.request('/api/profiles/mina/stats');
  assert.ok(statistics.followers > 20);
  for (const side of ['followers', 'following']) {
    const users: ProfileSummary[] = [];
    for (const page of [0, 1]) {
      users.push(...(await mina.request(`/api/profiles/mina/${side}?page=${page}&pageSize=20`)).body.data);
    }
    assert.equal(new Set(users.map(({ id }) => id)).size, statistics[side]);
    assert.equal(
      users.every(({ isFollowing }) => isFollowing),
      side === 'following',
    );
    assert.ok(!JSON.stringify(users).includes('@'), 'no mail address');
  }
});

test('collectors are listed by their followers, searched by username, and marked when followed', async () => {
  const mina = await service.signIn('mina');
  const list = async (more = ''): Promise<ProfileSummary[]> =>
    (await mina.request(`/api/profiles?sortBy=followers&pageSize=100${more}`)).body.data;
  const follows = service.database.all(query.selectFrom('follow').selectAll());
  const all = await list();
  const followers = all.map(({ id }) => follows.filter(({ followedId }) => followedId === id).length);
  assert.deepEqual(
    followers,
    followers.toSorted((a, b) => b - a),
  );
  assert.deepEqual(
    new Set(all.filter(({ isFollowing }) => isFollowing).map(({ id }) => id)),
    new Set(follows.filter(({ followerId }) => followerId === userIdOf('mina')).map(({ followedId }) => followedId)),
  );
  const [found, ...others] = await list('&search=TOFU');
  assert.deepEqual([found?.username, others], ['tofu_trades', []]);
  assert.ok(!JSON.stringify(found).includes('@'), 'no mail address');
});
