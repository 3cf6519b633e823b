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

test('collectors are listed by their followers, searched by username, and marked when followed', async () => {
  const mina = await service.signIn('mina');
  const list = async (more = ''): Promise<ProfileSummary[]> =>
    (await mina.request(`/api/profiles?sortBy=followers&pageSize=30${more}`)).body.data;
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
