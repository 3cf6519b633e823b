/*
 * Tests the chat from outside, over HTTP and sockets, with the users and conversations of the
 * sample data. Helpers sign users in, read lists and history, and enter a room, which yields a
 * client together with a socket that keeps what it hears. The tests need the data in its first
 * state: one starts a conversation between mina and tofu_trades, and later ones count on there
 * being none. Many compare what the others in the room hear with what the sender is told.
 */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';
import type { ChatMessage, Conversation, DmRecipient } from '@/domain/records/chat';
import { query } from '../../database/query';
import { userIdOf } from '../../sampleData/collectors';
import { connectToChat } from '../../testing/connectToChat';
import { setUpService } from '../../testing/setUpService';
import type { TestClient } from '../../testing/TestClient';
import { specialCardIds } from '../photocards/sample/specialCards';
import { conversationIdOf } from './sampleData';

const service = setUpService();

const withJun = conversationIdOf('jun');
const post = { method: 'POST' };

const list = async (client: TestClient): Promise<Conversation[]> =>
  (await client.request('/api/chat/conversations')).body;

const history = async (client: TestClient, id: string, search = ''): Promise<ChatMessage[]> =>
  (await client.request(`/api/chat/conversations/${id}/messages?${search}`)).body;

const startWith = (client: TestClient, username: string) =>
  client.request('/api/chat/conversations/direct', { json: { targetUserId: userIdOf(username) } });

/**
 * Each call signs in anew, so entering twice as the same user gives two sessions. For someone
 * outside the conversation the join has no effect, but the socket stays connected, which the test
 * with the stranger uses.
 */
async function enter(username: string, conversationId = withJun) {
  const client = await service.signIn(username);
  return { client, ...(await connectToChat(service.origin, client, conversationId)) };
}

test('each participant has their own unread count, which reading clears', async () => {
  const [mina, jun] = [await service.signIn('mina'), await service.signIn('jun')];
  const find = async (client: TestClient) => (await list(client)).find(({ id }) => id === withJun);
  // Keeps the state from before the reading, so the last assertion has to ask for the list again.
  const ofMina = await find(mina);
  assert.deepEqual([(await find(jun))?.unreadCount, ofMina?.unreadCount], [0, 1]);
  assert.deepEqual(ofMina?.participants.map(({ user }) => user.name).toSorted(), ['Jun', 'Mina']);
  assert.match(ofMina?.messages[0]?.content ?? '', /Do you sleeve everything/);

  await mina.request(`/api/chat/conversations/${withJun}/read`, post);
  assert.equal((await find(mina))?.unreadCount, 0);
});

test('a stranger can neither read, mark, join, type nor send', async () => {
  const [matteo, jun] = [await enter('matteo'), await enter('jun')];
  assert.deepEqual(await list(matteo.client), []);
  // A 404 doesn't tell the stranger that the conversation exists. The path is the assertion's
  // message, so a failure shows which request it was.
  for (const [path, options] of [[''], ['/messages'], ['/read', post]] as const) {
    assert.equal((await matteo.client.request(`/api/chat/conversations/${withJun}${path}`, options)).status, 404, path);
  }
  // Typing has no answer, so its refusal can be seen only in jun's empty typists. The send that
  // follows on the same socket is answered, and by then the typing has arrived too.
  matteo.socket.emit('typing', { conversationId: withJun });
  assert.equal((await matteo.send('Psst')).success, false);
  await jun.send('Just between us');
  // That jun hears his own message shows that the room works, so matteo's silence means something.
  assert.deepEqual([await matteo.heard(), await jun.heard(), jun.typists], [[], ['Just between us'], []]);
});

test('a message reaches the room once, from the sender of the session, and moves its conversation up', async () => {
  const conversationId = conversationIdOf('sora');
  const [mina, sora] = [await enter('mina', conversationId), await enter('sora', conversationId)];
  // The senderId names mina, although sora sends it, and must be ignored. The fixed
  // clientMessageId makes both sends below count as one message.
  const forged = { clientMessageId: randomUUID(), senderId: userIdOf('mina') };
  sora.socket.emit('typing', { conversationId });
  const ack = await sora.send('  Hello again ', forged);
  assert.partialDeepStrictEqual(ack, { success: true, message: { senderId: userIdOf('sora') } });
  // The repetition gets the first answer again. It leaves out the spaces, which had been trimmed
  // from the first text anyway.
  assert.deepEqual(await sora.send('Hello again', forged), ack);

  assert.deepEqual([await mina.heard(), await sora.heard()], [['Hello again'], ['Hello again']]);
  assert.deepEqual([mina.typists, sora.typists], [[{ conversationId, userId: userIdOf('sora') }], []]);
  // One unread message, not two: the repetition has added nothing.
  assert.partialDeepStrictEqual((await list(mina.client))[0], { id: conversationId, unreadCount: 1 });

  mina.socket.emit('leaveRoom', { conversationId });
  // Leaving has no acknowledgement. Without this wait the next message might be sent while mina is
  // still in the room.
  await mina.settle();
  await sora.send('Still there?');
  assert.deepEqual(await mina.heard(), ['Hello again']);
});

test('only a text of 1 to 1,000 characters is taken, and 30 of them in a minute', async () => {
  const jun = await enter('jun');
  // Each breaks another rule: nothing but white space, one character too many, and a type that
  // clients may not send.
  const refused = [jun.send(' \n'), jun.send('x'.repeat(1001)), jun.send('trade_accepted', { type: 'system' })];
  for (const ack of await Promise.all(refused)) assert.equal(ack.success, false);
  // With the three refusals above these make 33 attempts, so all 30 can succeed only if refused
  // texts don't count towards the limit.
  for (let count = 0; count < 30; count++) assert.equal((await jun.send('x'.repeat(1000))).success, true);
  assert.deepEqual(await jun.send('One more'), { success: false, error: 'CHAT_RATE_LIMITED' });
  assert.equal((await jun.heard()).length, 30);
});

test('after its session has ended, a socket neither speaks nor hears', async () => {
  // Both belong to jun but have sessions of their own. One finds out that its session is over by
  // speaking, the other by being spoken to.
  const [speaker, listener, mina] = [await enter('jun'), await enter('jun'), await enter('mina')];
  for (const { client } of [speaker, listener]) await client.request('/api/auth/sign-out', { json: {} });
  await assert.rejects(speaker.send('From beyond'), /disconnected/);

  // Has to listen before mina writes. Whichever event comes first settles the promise, so a
  // message that got through would show up as its value.
  const fate = new Promise((resolve) => listener.socket.on('newMessage', resolve).on('disconnect', resolve));
  await mina.send('Anybody there?');
  // Socket.IO gives this reason when the server cuts a socket on purpose; a lost connection has
  // another one.
  assert.equal(await fate, 'io server disconnect');
  assert.deepEqual(await mina.heard(), ['Anybody there?']);
});

test('a rule withholds an acknowledgement, while the message is stored', async () => {
  const jun = await enter('jun');
  // With times at 1 the rule is used up by the first message, so the second one below is
  // acknowledged.
  await jun.client.request('/dev/rules', { json: { path: '/socket.io/sendMessage', drop: 'after', times: 1 } });
  const message = { clientMessageId: randomUUID(), conversationId: withJun, content: 'Once', type: 'text' } as const;
  let isAcknowledged = false;
  // Emitted with a callback of its own, which shows whether an acknowledgement has come.
  jun.socket.emit('sendMessage', message, () => (isAcknowledged = true));
  assert.deepEqual([await jun.heard(), isAcknowledged], [['Once'], false]);
  // What a client does after a lost acknowledgement: it sends the same id again and learns of the
  // success, and the room doesn't hear the message twice.
  assert.equal((await jun.send('Once', message)).success, true);
  assert.deepEqual(await jun.heard(), ['Once']);
});

test('history pages neither skip nor repeat, even when all messages share one millisecond', async () => {
  const mina = await service.signIn('mina');
  const id = conversationIdOf('binder-bea');
  // With equal times only the id can tell where a page ended, which is why the requests below pass
  // beforeId along with before.
  const sameTime = query.updateTable('message').set({ createdAt: '2026-01-01T00:00:00.000Z' });
  await service.database.write(() => service.database.run(sameTime));

  const messages = await history(mina, id);
  // A page of fewer than 50 counts as the last. At 50 a page, 2,000 messages fill 40 pages, and
  // one more request comes back empty and ends the loop.
  for (let page = messages; page.length >= 50;) {
    page = await history(mina, id, `beforeId=${messages.at(-1)?.id}&before=${messages.at(-1)?.createdAt}`);
    messages.push(...page);
  }
  // A skipped message would lower the first number, a repeated one would make the two differ.
  assert.deepEqual([messages.length, new Set(messages.map((message) => message.id)).size], [2000, 2000]);
  // Pages run from new to old, so the very first message comes last.
  assert.match(messages.at(-1)?.content ?? '', /^Hi! Is that binder/);
});

test('a pair has one conversation, which can be started only with a follower', async () => {
  const [mina, tofu] = [await service.signIn('mina'), await service.signIn('tofu_trades')];
  // Has to be tried before mina opens the conversation, since an existing one is returned without
  // checks.
  assert.equal((await startWith(tofu, 'mina')).body.message, 'DM_REQUIRES_INVERSE_FOLLOW');
  const { id } = (await startWith(mina, 'tofu_trades')).body;
  // The same request that was refused above now succeeds, because the follow matters only for
  // starting.
  assert.equal((await startWith(tofu, 'mina')).body.id, id);
  assert.equal((await startWith(mina, 'mina')).status, 422);
  assert.equal((await startWith(mina, 'lucia')).body.type, 'direct', "a trade's conversation is another one");
});

test('a block stops messages and typing both ways, until it is lifted', async () => {
  const [mina, jun] = [await enter('mina'), await enter('jun')];
  const block = (username: string, method = 'POST') =>
    mina.client.request(`/api/users/${userIdOf(username)}/block`, { method });
  // Names the participants whom this reader has blocked, so the answer depends on who asks.
  const blockedFor = async (client: TestClient) => {
    const { participants }: Conversation = (await client.request(`/api/chat/conversations/${withJun}`)).body;
    return participants.filter((participant) => participant.blockedByCurrentUser).map(({ user }) => user.name);
  };
  // Blocking twice is no error: the second insert meets the existing row and does nothing.
  assert.deepEqual([(await block('jun')).status, (await block('jun')).status], [204, 204]);
  // The flag shows on mina's side alone; jun finds out when he writes.
  assert.deepEqual([await blockedFor(mina.client), await blockedFor(jun.client)], [['Jun'], []]);
  jun.socket.emit('typing', { conversationId: withJun });
  // The errors tell the sides apart: jun is the one who was blocked, mina the one who blocks.
  assert.deepEqual(await jun.send('Hey'), { success: false, error: 'DM_BLOCKED_BY_RECIPIENT' });
  assert.deepEqual(await mina.send('Hey'), { success: false, error: 'DM_BLOCKED' });
  assert.deepEqual(mina.typists, []);

  await block('jun', 'DELETE');
  assert.equal((await jun.send('Hey')).success, true);
  await block('tofu_trades');
  // These two have no conversation yet, so here the block stops the start of one rather than a
  // message.
  assert.equal((await startWith(await service.signIn('tofu_trades'), 'mina')).body.message, 'DM_BLOCKED_BY_RECIPIENT');
  assert.deepEqual([(await block('mina')).status, (await block('nobody')).status], [422, 404]);
});

test('recipients are the partners of direct conversations, then the followers who are not blocked', async () => {
  const mina = await service.signIn('mina');
  const read = async (search: string) => (await mina.request(`/api/chat/recipients?pageSize=20&${search}`)).body;
  // Two pages of 20 are read, so that the order and the total can be checked across their border.
  const [first, second] = [await read('page=0'), await read('page=1')];
  const all: DmRecipient[] = [...first.data, ...second.data];
  const usernames = all.map(({ username }) => username);
  assert.deepEqual(usernames.slice(0, 4), ['jun', 'binder-bea', 'annika', 'sora']);
  assert.equal(all.filter(({ isRecent }) => isRecent).length, 4);
  // More than 20 makes the second page necessary, and as many different names as the total means
  // that no one was left out.
  assert.ok(first.total > 20 && new Set(usernames).size === first.total);
  // tofu_trades follows mina without having written to her; matteo doesn't follow her.
  assert.ok(usernames.includes('tofu_trades') && !usernames.includes('pushy_pete') && !usernames.includes('matteo'));
  // The username has neither the capitals nor the accent of the search text.
  assert.partialDeepStrictEqual(await read('search=LUCÍ'), { total: 1, data: [{ username: 'lucia' }] });
});

test('a photocard arrives once, and stays as a snapshot when the card is gone', async () => {
  // mina sends over HTTP and needs no socket, while jun listens on his.
  const [mina, jun] = [await service.signIn('mina'), await enter('jun')];
  const photocardId = specialCardIds.sixPobs;
  const json = { clientMessageId: randomUUID(), photocardId, recipientId: userIdOf('jun'), note: ' For you ' };
  const send = async (change = {}) =>
    (await mina.request('/api/chat/photocard-messages', { json: { ...json, ...change } })).body;
  const { message } = await send();
  // Sent again with the same clientMessageId, it gives back the stored message, and jun hears it
  // once.
  assert.equal((await send()).message.id, message.id);
  assert.deepEqual(await jun.heard(), ['For you']);
  const snapshot = { memberNames: ['Songi'], artistNames: ['Foxlight'], albumNames: ['Firefly Radio'] };
  assert.partialDeepStrictEqual(message.attachment, { photocardId, available: true, note: 'For you', snapshot });

  // Takes a new id each time, or it would count as a repetition of the first card.
  const sendAnother = (change = {}) => send({ ...change, clientMessageId: randomUUID() });
  assert.equal((await sendAnother({ recipientId: userIdOf('tofu_trades') })).conversationState, 'new');
  assert.equal((await sendAnother({ recipientId: userIdOf('matteo') })).message, 'DM_REQUIRES_INVERSE_FOLLOW');

  await service.database.write(() => service.database.run(query.deleteFrom('photocard').where('id', '=', photocardId)));
  // The cards for others went elsewhere, so the newest message here is still the first card.
  const [stored] = await history(jun.client, withJun);
  // Only the id and the availability have changed; names, picture and note come from the stored
  // copy.
  assert.deepEqual(stored?.attachment, { ...message.attachment, photocardId: null, available: false });
  assert.equal((await sendAnother()).message, 'PHOTOCARD_UNAVAILABLE');
});
