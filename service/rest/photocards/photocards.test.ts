import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import { query } from '../../database/query';
import { setUpService } from '../../testing/setUpService';

const service = setUpService();

test('a card comes with what it shows, alone or in a batch, which leaves out unknown ids', async () => {
  const mina = await service.signIn('mina');
  const { photocardId: id } =
    service.database.get(query.selectFrom('photocardVersion').select('photocardId').limit(1)) ?? assert.fail();
  const unknown = randomUUID();

  const { body: card } = await mina.request(`/api/photocards/${id}`);
  assert.equal(card.albums[0].artists[0].name, card.artists[0].name);
  assert.ok(card.members[0].name && card.versions[0].version);
  assert.match(card.imageVerso, /\/pictures\/verso\//);
  assert.deepEqual((await mina.request('/api/photocards/batch', { json: { ids: [unknown, id] } })).body, [card]);
  assert.equal((await mina.request(`/api/photocards/${unknown}`)).status, 404);
});
