import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import { startTestService } from '../testing/startTestService';
import type { TestClient } from '../testing/TestClient';

let service: Awaited<ReturnType<typeof startTestService>>;
let mina: TestClient;
before(async () => {
  service = await startTestService();
});
after(() => service.stop());
beforeEach(async () => {
  await service.reset();
  mina = service.createClient();
  await mina.signIn('mina');
});

test('only the app version is told to everybody', async () => {
  const guest = service.createClient();
  assert.equal((await guest.request('/api/app-version/mobile')).status, 200);
  for (const path of ['/api/artists', '/api/profiles/mina', '/api/activities/unread-count']) {
    assert.equal((await guest.request(path)).status, 401, path);
  }
});

test('a refused request names its wrong field', async () => {
  const cases = [
    ['POST', '/api/profiles/stans', { artistIds: ['no-id'] }, 'artistIds.0'],
    ['POST', '/api/profiles/stans', {}, 'artistIds'],
    ['POST', '/api/users/devices', { token: ' ', platform: 'android' }, 'token'],
    ['PUT', '/api/users/notification-preferences', { digestDelayMinutes: -1 }, 'digestDelayMinutes'],
    ['GET', '/api/artists?pageSize=101', undefined, 'pageSize'],
  ] as const;
  for (const [method, path, json, field] of cases) {
    const { status, body } = await mina.request(path, { method, json });
    assert.deepEqual([status, body.field, body.message.startsWith(`${field}: `)], [400, field, true], path);
  }
});

test('artists are searched by name and alias, sorted and paged', async () => {
  const all = await mina.request('/api/artists?page=0&pageSize=100&sortBy=name&sortOrder=asc');
  const names = all.body.data.map((artist: { name: string }) => artist.name);
  assert.deepEqual(
    names,
    names.toSorted((a: string, b: string) => (a.toLowerCase() < b.toLowerCase() ? -1 : 1)),
  );
  const second = await mina.request('/api/artists?page=1&pageSize=5&sortBy=name&sortOrder=asc');
  assert.deepEqual([second.body.data[0].name, second.body.totalPages], [names[5], Math.ceil(names.length / 5)]);

  const found = async (name: string) =>
    (await mina.request(`/api/artists?name=${encodeURIComponent(name)}`)).body.data.map(
      (artist: { name: string }) => artist.name,
    );
  assert.deepEqual(await found('marble'), ['MARBLE SODA']);
  assert.deepEqual(await found('마블'), ['MARBLE SODA']);
  assert.deepEqual(await found('%'), []);
  assert.deepEqual((await mina.request('/api/artists?sortBy=constructor&pageSize=100')).body, all.body);
  const [unit] = (await mina.request('/api/artists?name=soda%20pop')).body.data;
  assert.equal(unit.parents[0].name, 'MARBLE SODA');
});

test('favourites replace the list in their order; one unknown artist changes nothing', async () => {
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
  const path = '/api/users/notification-preferences';
  await mina.request(path, { method: 'PUT', json: { trading: false, userId: 'someone else' } });
  const saved = await mina.request(path, { method: 'PUT', json: { frequency: 'digest' } });
  assert.deepEqual([saved.body.trading, saved.body.frequency, saved.body.socialActivity], [false, 'digest', true]);
  assert.equal(saved.body.userId, (await mina.getUser()).id);

  const { body: jun } = await mina.request('/api/profiles/jun');
  const foreign = await mina.request(`/api/profiles/${jun.id}`, { method: 'PATCH', json: { bio: 'mine now' } });
  assert.equal(foreign.status, 403);
  const own = await mina.getUser();
  await mina.request(`/api/profiles/${own.id}`, { method: 'PATCH', json: { country: '' } });
  const { body: profile } = await mina.request('/api/profiles/mina');
  assert.deepEqual([profile.country, profile.instagram], [null, 'mina.sleeves']);
});

test('reading the news clears their count', async () => {
  const count = async () => (await mina.request('/api/activities/unread-count')).body.count;
  assert.ok((await count()) > 0);
  await mina.request('/api/activities/mark-read', { method: 'POST' });
  assert.equal(await count(), 0);
});
