import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Conversation } from '@/domain/records/chat';
import { setUpService } from '../../testing/setUpService';

const service = setUpService();

const list = async (username: string): Promise<Conversation[]> =>
  (await (await service.signIn(username)).request('/api/chat/conversations')).body;

test('a conversation is listed for its participants only, each with their own unread count', async () => {
  const [ofJun] = await list('jun');
  const ofMina = (await list('mina')).find(({ id }) => id === ofJun?.id);
  assert.deepEqual([ofJun?.unreadCount, ofMina?.unreadCount], [0, 1]);
  assert.deepEqual(ofMina?.participants.map(({ user }) => user.name).toSorted(), ['Jun', 'Mina']);
  assert.match(ofMina?.messages[0]?.content ?? '', /Do you sleeve everything/);
  assert.deepEqual(await list('matteo'), []);
});
