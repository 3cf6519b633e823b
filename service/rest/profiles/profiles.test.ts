import assert from 'node:assert/strict';
import { test } from 'node:test';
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
