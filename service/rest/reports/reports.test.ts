import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import { artistIdOf } from '../catalogue/sample/planCatalogue';
import { conversationIdOf } from '../chat/sampleData';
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

test('a collector or their message is reported once, and a message only by who could read it', async () => {
  const [mina, linus] = [await service.signIn('mina'), await service.signIn('linus')];
  const conversationId = conversationIdOf('jun');
  const [ofJun, ofMina] = (await mina.request(`/api/chat/conversations/${conversationId}/messages`)).body;
  const message = { conversationId, reportedMessageId: ofJun.id };
  const cases = [
    [mina, { reportedUserId: userIdOf('mina') }, /cannot report yourself/],
    [mina, { reportedUserId: randomUUID() }, /does not exist/],
    [mina, {}, /^$/],
    [mina, {}, /already exists for this user/],
    [mina, message, /^$/],
    [mina, message, /already exists for this message/],
    [mina, { ...message, conversationId: conversationIdOf('sora') }, /does not belong to the provided conversation/],
    [linus, message, /not a participant of the provided conversation/],
    [mina, { ...message, reportedMessageId: ofMina.id }, /author does not match/],
  ] as const;
  for (const [client, change, refusal] of cases) {
    const json = { reportedUserId: userIdOf('jun'), reason: 'spam-or-scam', ...change };
    assert.match((await client.request('/api/users/reports', { json })).text, refusal);
  }
  const reports: { entityId: string }[] = (await mina.request('/dev/reports')).body;
  assert.deepEqual(reports.map(({ entityId }) => entityId).toSorted(), [userIdOf('jun'), String(ofJun.id)].toSorted());
});
