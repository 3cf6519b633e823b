/*
 * Runs the service with real socket clients and checks who receives which pushes, and who doesn't.
 * Each scenario signs users in with a listening device, acts through HTTP or the database, then
 * takes what has arrived. To prove that nothing came, the helper sends a marker push of its own
 * and waits for that instead of for a timeout.
 */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { type TestContext, test } from 'node:test';
import { io } from 'socket.io-client';
import type { PushNotificationData } from '@/domain/records/notifications';
import { query } from '../../database/query';
import { userIdOf } from '../../sampleData/collectors';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { uploadPicture } from '../../testing/uploadPicture';
import { conversationIdOf } from '../chat/sampleData';
import { specialCardIds } from '../photocards/sample/specialCards';
import { selectLots } from '../trading/lots';
import { requestIdOf } from '../trading/sample/requests';
import { pushNewFollower, pushUnlockedBadge } from './pushes';

const service = setUpService();

/** Fails when the service refuses it. */
async function listen(context: TestContext, { cookie }: TestClient, token: string) {
  // The session travels in the cookie header and the device token in `auth`; the handshake in
  // `PushFeed` needs both.
  const options = { path: '/push', transports: ['websocket'], auth: { token }, extraHeaders: { cookie } };
  // Without `forceNew` the client library may share one connection between sockets to the same
  // origin, and two users would then listen under one cookie.
  const socket = io(service.origin, { ...options, forceNew: true });
  context.after(() => socket.close());
  // Whichever event comes first decides. A refused handshake arrives as `connect_error`, and its
  // message is what a test can match.
  await new Promise<void>((resolve, reject) => socket.once('connect', resolve).once('connect_error', reject));
  return socket;
}

/** Signs in with a registered device that listens. */
async function signInWithDevice(context: TestContext, username: string, token: string = randomUUID()) {
  const client = await service.signIn(username);
  // Kept as a function because one test registers the same token again to take it back.
  const register = () => client.request('/api/users/devices', { json: { token, platform: 'android' } });
  await register();
  const socket = await listen(context, client, token);

  const pushes: PushNotificationData[] = [];
  let reportEnd: () => void;
  // The marker only ends the wait and is never collected, so tests don't see it among their
  // pushes.
  socket.on('push', ({ data }) => (data.badgeCode === 'the_end' ? reportEnd() : pushes.push(data)));
  /** Pushes keep their order: once one more has arrived, so have all before it. */
  async function takePushes() {
    const { database } = service;
    // The promise has to exist before the marker is written, as `reportEnd` must already belong to
    // this round when the marker arrives.
    const ended = new Promise<void>((resolve) => (reportEnd = resolve));
    // A badge push has no category, so only `notificationsEnabled: false` would hold it back. With
    // that switch off, or with no device registered for the user, this wait would never end.
    await database.write(() => pushUnlockedBadge(database, userIdOf(username), 'the_end', 1));
    await ended;
    // Empties the list while returning it, so the next call yields only what came since.
    return pushes.splice(0);
  }
  return { client, register, takePushes };
}

const choose = (client: TestClient, json: object) =>
  client.request('/api/users/notification-preferences', { method: 'PUT', json });

/**
 * Each call writes a new message unless the caller passes an id to repeat.
 */
const writeToMina = (client: TestClient, clientMessageId = randomUUID()) =>
  client.request('/api/chat/photocard-messages', {
    json: { clientMessageId, photocardId: specialCardIds.sixPobs, recipientId: userIdOf('mina') },
  });

test('a message is pushed once to the other side, as far as their switches allow', async (context) => {
  const [mina, jun] = [await signInWithDevice(context, 'mina'), await signInWithDevice(context, 'jun')];
  // The same id is sent twice, as a client does that retries; mina must get one push, not two.
  const clientMessageId = randomUUID();
  await writeToMina(jun.client, clientMessageId);
  await writeToMina(jun.client, clientMessageId);
  const message = { type: 'chatMessage', target: 'ChatRoom', conversationId: conversationIdOf('jun') };
  assert.deepEqual(await mina.takePushes(), [message]);
  assert.deepEqual(await jun.takePushes(), []);

  // The second round turns the category on again, so each of the two switches is tested by itself.
  for (const switches of [{ socialActivity: false }, { socialActivity: true, notificationsEnabled: false }]) {
    await choose(mina.client, switches);
    await writeToMina(jun.client);
  }
  // The marker needs this switch back on. The messages written meanwhile stay unsent, because the
  // switches are checked when a push is queued, not when it is delivered.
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
    // The reply to the repeat doesn't matter here, only that it brings no second push.
    await send();
    assert.deepEqual(await yuna.takePushes(), [{ type: 'tradeRequest', target: 'TradingRequest', requestId }]);
  });
}

/** A card of each side. */
const pickItems = (index: number) =>
  ['mina', 'tofu_trades'].map((username) => {
    const lot = selectLots([userIdOf(username)]).select(['ownerId', 'photocardId']);
    // The fixed order makes an index stand for the same card on each call, so 0 and 1 give
    // different cards.
    return { ...service.database.all(lot.orderBy('photocardId'))[index], quantity: 1 };
  });

test('a new trade request and a counterproposal reach the other side, unless its switch is off', async (context) => {
  const [mina, tofu] = [await signInWithDevice(context, 'mina'), await signInWithDevice(context, 'tofu_trades')];
  const { body } = await mina.client.request('/api/trading/requests', {
    json: { recipientId: userIdOf('tofu_trades'), source: 'mutual_match', items: pickItems(0) },
  });
  const counter = async (client: TestClient, version: number) => {
    // The request began with cards 0. Version 1 is countered with cards 1 and version 2 with cards
    // 0, so each proposal differs from the one before.
    const json = { expectedProposalVersion: version, items: pickItems(version % 2) };
    // Checked because the last round expects no pushes at all: a refused counterproposal would
    // look just like a silenced one.
    assert.ok((await client.request(`/api/trading/requests/${body.id}/counter`, { json })).status < 300);
  };
  const takeBoth = async () => [await mina.takePushes(), await tofu.takePushes()];
  const news = { type: 'tradeRequest', target: 'TradingRequest', requestId: body.id };
  assert.deepEqual(await takeBoth(), [[], [news]]);

  await counter(tofu.client, 1);
  assert.deepEqual(await takeBoth(), [[news], []]);

  await choose(tofu.client, { trading: false });
  // Mina's own switch is still on, but she is the one acting, so neither side may hear anything.
  await counter(mina.client, 2);
  assert.deepEqual(await takeBoth(), [[], []]);
});

test('a new follower and a rejected proposal are pushed', async (context) => {
  const mina = await signInWithDevice(context, 'mina');
  const jun = await service.signIn('jun');
  // Unfollowing first makes the follow a new one, whether or not jun followed mina already.
  for (const method of ['DELETE', 'POST']) await jun.request('/api/profiles/mina/follow', { method });
  const pending: { id: string; author: string }[] = (await jun.request('/dev/proposals')).body;
  const proposal = pending.find(({ author }) => author === 'mina');
  await jun.request(`/dev/proposals/${proposal?.id}/review`, {
    json: { status: 'rejected', rejectionReason: 'Blurred' },
  });
  // Only the named fields are compared, which leaves out ids that this test doesn't care about.
  assert.partialDeepStrictEqual(await mina.takePushes(), [
    { target: 'Profile', username: 'jun' },
    { type: 'proposalRejected', target: 'ProposalEntity' },
  ]);
});

test('an accepted proposal is pushed with the key that opens its page', async (context) => {
  const mina = await signInWithDevice(context, 'mina');
  const imageKey = await uploadPicture(mina.client, 'label');
  const { body: label } = await mina.client.request('/api/labels', { json: { name: 'Last Word', imageKey } });
  // Takes the first proposal listed, and so relies on the label's proposal leading the list.
  const [{ id }] = (await mina.client.request('/api/users/proposals')).body.data;
  await mina.client.request(`/dev/proposals/${id}/review`, { json: { status: 'accepted' } });
  assert.partialDeepStrictEqual(await mina.takePushes(), [
    { type: 'proposalAccepted', target: 'ProposalEntity', entityType: 'label', entityId: label.publicId },
  ]);
});

test('a token is no way to the pushes of somebody else', async (context) => {
  const token = 'shared browser';
  // Knowing the token without being signed in isn't enough even to connect.
  await assert.rejects(listen(context, service.createClient(), token), /UNAUTHORIZED/);

  // Mina registers last, so the device is hers, although jun's socket still listens with the same
  // token.
  const [jun, mina] = [await signInWithDevice(context, 'jun', token), await signInWithDevice(context, 'mina', token)];
  await writeToMina(jun.client);
  assert.equal((await mina.takePushes()).length, 1);
  // Jun needs the device back for his marker to reach him. His empty list then shows that mina's
  // message never came to his socket.
  await jun.register();
  assert.deepEqual(await jun.takePushes(), []);
});

test('a session that has run out hears nothing', async (context) => {
  const [mina, jun] = [await signInWithDevice(context, 'mina'), await service.signIn('jun')];
  const { database } = service;
  const expireAt = (expiresAt: string) =>
    database.write(() =>
      database.run(query.updateTable('session').set({ expiresAt }).where('userId', '=', userIdOf('mina'))),
    );
  // The socket stays connected while its session expires, so the push has to be dropped on
  // delivery, not at the handshake.
  await expireAt('2020-01-01T00:00:00.000Z');
  await writeToMina(jun);
  // Makes the session valid again so that the marker gets through; the dropped message must not
  // follow it.
  await expireAt('2999-01-01T00:00:00.000Z');
  assert.deepEqual(await mina.takePushes(), []);
});

test('what is rolled back is not pushed', async (context) => {
  const mina = await signInWithDevice(context, 'mina');
  const { database } = service;
  const push = () => pushNewFollower(database, userIdOf('jun'), userIdOf('mina'));
  // Here only the inner attempt is undone and the outer write succeeds; below, the whole write
  // fails.
  await database.write(() => database.tryOut(push));
  await assert.rejects(
    database.write(() => {
      push();
      throw new Error('Refused');
    }),
  );
  assert.deepEqual(await mina.takePushes(), []);
});
