import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import { setUpService } from '../testing/setUpService';
import type { TestClient } from '../testing/TestClient';

const service = setUpService();

test('only the app version is told to everybody', async () => {
  const guest = service.createClient();
  assert.equal((await guest.request('/api/app-version/mobile')).status, 200);
  for (const path of ['/api/artists', '/api/profiles/mina', '/api/activities/unread-count']) {
    assert.equal((await guest.request(path)).status, 401, path);
  }
});

test('a refused request names its wrong field', async () => {
  const mina = await service.signIn('mina');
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

test('a change that arrives again under its id is made once, and a refused one is tried anew', async () => {
  const [jun, linus] = [await service.signIn('jun'), await service.signIn('linus')];
  const headers = { 'idempotency-key': randomUUID() };
  const propose = (client: TestClient, name: string) => client.request('/api/pobs', { headers, json: { name } });

  assert.equal((await propose(jun, '')).status, 400);
  const answers = await Promise.all(['Sticker', 'Sticker', 'Renamed'].map((name) => propose(jun, name)));
  answers.push(await propose(jun, 'Sticker'));
  const [first] = answers;
  for (const { status, body } of answers) assert.deepEqual([status, body], [201, first!.body]);
  assert.notEqual((await propose(linus, 'Sticker')).body.id, first!.body.id);

  const withdraw = () => jun.request(`/api/users/proposals/${id}`, { method: 'DELETE', headers });
  const [{ id }] = (await jun.request('/api/users/proposals')).body.data;
  assert.deepEqual([(await withdraw()).status, (await withdraw()).status], [204, 204]);
});
