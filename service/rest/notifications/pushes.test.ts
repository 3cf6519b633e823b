import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { type TestContext, test } from 'node:test';
import { io } from 'socket.io-client';
import type { PushNotificationData } from '@/domain/records/notifications';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { conversationIdOf } from '../chat/sampleData';
import { specialCardIds } from '../photocards/sample/specialCards';
import { requestIdOf } from '../trading/sample/requests';
import { pushNewFollower, pushUnlockedBadge } from './pushes';

const service = setUpService();

/** Signs in with a registered device that listens. */
async function signInWithDevice(context: TestContext, username: string) {
  const client = await service.signIn(username);
  const token = randomUUID();
  await client.request('/api/users/devices', { json: { token, platform: 'android' } });
  const socket = io(service.origin, { path: '/push', transports: ['websocket'], auth: { token }, forceNew: true });
  context.after(() => socket.close());
  await new Promise<void>((resolve) => socket.once('connect', resolve));

  const pushes: PushNotificationData[] = [];
  let reportEnd: () => void;
  socket.on('push', ({ data }) => (data.badgeCode === 'the_end' ? reportEnd() : pushes.push(data)));
  /** Pushes keep their order: once one more has arrived, so have all before it. */
  async function takePushes() {
    const { database } = service;
    const ended = new Promise<void>((resolve) => (reportEnd = resolve));
    await database.write(() => pushUnlockedBadge(database, userIdOf(username), 'the_end', 1));
    await ended;
    return pushes.splice(0);
  }
  return { client, takePushes };
}

const choose = (client: TestClient, json: object) =>
  client.request('/api/users/notification-preferences', { method: 'PUT', json });

const writeToMina = (client: TestClient, clientMessageId = randomUUID()) =>
  client.request('/api/chat/photocard-messages', {
    json: { clientMessageId, photocardId: specialCardIds.sixPobs, recipientId: userIdOf('mina') },
  });

test('a message is pushed once to the other side, as far as their switches allow', async (context) => {
  const [mina, jun] = [await signInWithDevice(context, 'mina'), await signInWithDevice(context, 'jun')];
  const clientMessageId = randomUUID();
  await writeToMina(jun.client, clientMessageId);
  await writeToMina(jun.client, clientMessageId);
  const message = { type: 'chatMessage', target: 'ChatRoom', conversationId: conversationIdOf('jun') };
  assert.deepEqual(await mina.takePushes(), [message]);
  assert.deepEqual(await jun.takePushes(), []);

  for (const switches of [{ socialActivity: false }, { socialActivity: true, notificationsEnabled: false }]) {
    await choose(mina.client, switches);
    await writeToMina(jun.client);
  }
  await choose(mina.client, { notificationsEnabled: true });
  assert.deepEqual(await mina.takePushes(), []);
});

for (const answer of ['accept', 'decline']) {
  test(`whoever sent a trade request hears of "${answer}", once`, async (context) => {
    const yuna = await signInWithDevice(context, 'yuna_sleeves');
    const mina = await service.signIn('mina');
    const requestId = requestIdOf('pending-received');
    const json = answer === 'accept' ? { proposalVersion: 1 } : {};
    const send = () => mina.request(`/api/trading/requests/${requestId}/${answer}`, { json });
    assert.equal((await send()).status, 200);
    await send();
    assert.deepEqual(await yuna.takePushes(), [{ type: 'tradeRequest', target: 'TradingRequest', requestId }]);
  });
}

test('a new follower and a rejected proposal are pushed', async (context) => {
  const mina = await signInWithDevice(context, 'mina');
  const jun = await service.signIn('jun');
  for (const method of ['DELETE', 'POST']) await jun.request('/api/profiles/mina/follow', { method });
  const pending: { id: string; author: string }[] = (await jun.request('/dev/proposals')).body;
  const proposal = pending.find(({ author }) => author === 'mina');
  await jun.request(`/dev/proposals/${proposal?.id}/review`, {
    json: { status: 'rejected', rejectionReason: 'Blurred' },
  });
  assert.partialDeepStrictEqual(await mina.takePushes(), [
    { target: 'Profile', username: 'jun' },
    { type: 'proposalRejected', target: 'ProposalEntity' },
  ]);
});

test('what is rolled back is not pushed', async (context) => {
  const mina = await signInWithDevice(context, 'mina');
  const { database } = service;
  const push = () => pushNewFollower(database, userIdOf('jun'), userIdOf('mina'));
  await database.write(() => database.tryOut(push));
  await assert.rejects(
    database.write(() => {
      push();
      throw new Error('Refused');
    }),
  );
  assert.deepEqual(await mina.takePushes(), []);
});
