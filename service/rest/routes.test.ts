import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpService } from '../testing/setUpService';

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
