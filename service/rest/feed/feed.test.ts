import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpService } from '../../testing/setUpService';

const service = setUpService();

test('reading the news clears their count', async () => {
  const mina = await service.signIn('mina');
  const count = async () => (await mina.request('/api/activities/unread-count')).body.count;
  assert.ok((await count()) > 0);
  await mina.request('/api/activities/mark-read', { method: 'POST' });
  assert.equal(await count(), 0);
});
