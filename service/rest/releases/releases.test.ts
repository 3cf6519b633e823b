import assert from 'node:assert/strict';
import { test } from 'node:test';
import { query } from '../../database/query';
import { setUpService } from '../../testing/setUpService';
import { setMinimalVersion } from './appVersionPolicy';

const service = setUpService();

test('the policy names the minimal version that was set last, and the newest note', async () => {
  const { database } = service;
  const note = { version: '9.0.0', summary: 'Sleeves for everybody', content: null };
  await database.write(() => {
    database.run(query.insertInto('patchNote').values({ ...note, id: 'new', createdAt: new Date().toISOString() }));
    setMinimalVersion(database, '8.0.0');
    setMinimalVersion(database, '9.0.0');
  });
  const { body } = await service.createClient().request('/api/app-version/mobile');
  assert.deepEqual(body, { minimalVersion: '9.0.0', patchNote: note });
});

test('patch notes are listed for collectors only, the newest first', async () => {
  assert.equal((await service.createClient().request('/api/patch-notes')).status, 401);
  const { body } = await (await service.signIn('jun')).request('/api/patch-notes');
  assert.deepEqual(
    body.map(({ version }: { version: string }) => version),
    ['1.0.0', '0.9.0', '0.8.1', '0.8.0', '0.7.0'],
  );
});
