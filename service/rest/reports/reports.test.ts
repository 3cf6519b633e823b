import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import { artistIdOf } from '../catalogue/sample/planCatalogue';
import { specialCardIds } from '../photocards/sample/specialCards';

const service = setUpService();

test('a report on a card is stored under the collector who is signed in', async () => {
  const jun = await service.signIn('jun');
  const json = { photocardId: specialCardIds.landscape, reason: 'other', comment: ' Upside down ', reporterId: 'x' };
  const send = async (change = {}) =>
    (await jun.request('/api/users/photocard-reports', { json: { ...json, ...change } })).status;
  assert.deepEqual(
    [await send(), await send({ photocardId: randomUUID() }), await send({ reason: 'dull' })],
    [204, 404, 400],
  );

  const [report, ...others] = (await jun.request('/dev/reports')).body;
  const expected = { reporterId: userIdOf('jun'), entityType: 'photocard', entityId: json.photocardId };
  assert.partialDeepStrictEqual(report, { ...expected, reason: 'other', comment: 'Upside down' });
  assert.deepEqual(others, []);
});

test('each collector reports a catalogue entry once, and only one that exists', async () => {
  const [jun, linus] = [await service.signIn('jun'), await service.signIn('linus')];
  const cases = [
    [jun, 'artist', 204, undefined],
    [jun, 'artist', 409, 'A pending report already exists for this entity'],
    [linus, 'artist', 204, undefined],
    [jun, 'album', 404, 'The entity does not exist'],
  ] as const;
  for (const [client, entityType, ...expected] of cases) {
    const json = { entityType, entityId: artistIdOf('Foxlight'), reason: 'duplicate' };
    const { status, body } = await client.request('/api/users/entity-reports', { json });
    assert.deepEqual([status, body.message], expected);
  }
  assert.equal((await jun.request('/dev/reports')).body.length, 2);
});
