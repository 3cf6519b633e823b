import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpService } from '../testing/setUpService';

const service = setUpService();

test('a reset brings back the seeded state and ends sessions', async () => {
  const client = service.createClient();
  await client.signIn('jun');
  await client.request('/api/auth/delete-user', { json: {} });
  await client.request('/dev/app-version', { method: 'PUT', json: { minimalVersion: '9.0.0' } });
  assert.equal((await client.request('/api/app-version/mobile')).body.minimalVersion, '9.0.0');

  const { body } = await client.request('/dev/reset', { method: 'POST' });
  assert.ok(body.milliseconds < 1000);
  assert.equal((await client.request('/api/app-version/mobile')).body.minimalVersion, null);
  assert.equal((await client.signIn('jun')).status, 200);
});

test('rules limit, fail, delay and drop chosen requests, session paths too', async () => {
  const client = service.createClient();
  const order = async (json: object) => assert.equal((await client.request('/dev/rules', { json })).status, 200);

  await order({ path: '/api/auth/sign-in/*', method: 'post', status: 429, retryAfter: 30, times: 1 });
  const limited = await client.signIn('mina');
  assert.deepEqual([limited.status, limited.headers.get('retry-after')], [429, '30']);
  assert.equal((await client.signIn('mina')).status, 200);

  await order({ path: '/pictures/*', status: 429, retryAfter: 7, times: 1 });
  const picture = await client.request('/pictures/avatar/cat/peach/medium.webp');
  assert.deepEqual([picture.status, picture.headers.get('retry-after')], [429, '7']);
  // The development server's page has another origin than the pictures.
  assert.equal(picture.headers.get('access-control-allow-origin'), '*');
  assert.equal(picture.headers.get('access-control-expose-headers'), 'Retry-After');

  await order({ path: '/api/activities/unread-count', delayMs: 120, times: 1 });
  const start = performance.now();
  assert.ok((await client.request('/api/activities/unread-count')).body.count > 0);
  assert.ok(performance.now() - start >= 115);

  await order({ path: '/api/activities/mark-read', drop: 'before', times: 1 });
  await assert.rejects(client.request('/api/activities/mark-read', { method: 'POST' }));
  assert.ok((await client.request('/api/activities/unread-count')).body.count > 0);

  // Here only the answer is lost: the work is done.
  await order({ path: '/api/activities/mark-read', drop: 'after', times: 1 });
  await assert.rejects(client.request('/api/activities/mark-read', { method: 'POST' }));
  assert.equal((await client.request('/api/activities/unread-count')).body.count, 0);

  await order({ path: '/api/profiles/stans', drop: 'after', times: 1 });
  await assert.rejects(client.request('/api/profiles/stans', { json: { artistIds: [] } }));
  assert.deepEqual((await client.request('/api/profiles/mina')).body.stans, []);

  const unclear = await client.request('/dev/rules', { json: { path: '/api/*', statsu: 500 } });
  assert.equal(unclear.status, 400);
});
