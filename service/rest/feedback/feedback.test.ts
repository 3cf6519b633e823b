/*
 * Follows a ticket through HTTP requests, staff answers and a live chat connection, and checks
 * that all of them show the same thread. A second test checks that another collector can neither
 * see a ticket nor write to it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { FeedbackTicketDetail } from '@/domain/records/feedback';
import { connectToChat } from '../../testing/connectToChat';
import { setUpService } from '../../testing/setUpService';
import { ticketIdOf } from './sampleData';

const service = setUpService();

const tickets = '/api/users/feedback-tickets';

test('a ticket and its conversation hold the same messages, from the first one to the closing', async () => {
  const jun = await service.signIn('jun');
  // The spaces around the subject are there to be trimmed: the ticket read back further down says
  // 'Blurry card'.
  const json = { type: 'bug', subject: ' Blurry card ', content: 'One' };
  const { id, conversationId } = (await jun.request(tickets, { json })).body;
  // Connected once the ticket exists, so the room never hears 'One', the message stored with it.
  const room = await connectToChat(service.origin, jun, conversationId);
  const read = async (): Promise<FeedbackTicketDetail> => (await jun.request(`${tickets}/${id}`)).body;
  const reply = (content: string) => jun.request(`${tickets}/${id}/messages`, { json: { content } });
  const asStaff = (answer: object) => jun.request(`/dev/tickets/${id}`, { json: answer });

  const statuses = [];
  // Functions rather than started requests, so each step begins after the status of the one before
  // has been read.
  const steps = [
    () => asStaff({ content: 'Two' }),
    () => reply('Three'),
    () => asStaff({ content: 'Four' }),
    () => room.send('Five'),
    () => asStaff({ status: 'closed' }),
  ];
  for (const step of steps) {
    await step();
    statuses.push((await read()).status);
  }
  // A user's message sets the ticket back to pending, whether it came by the ticket route
  // ('Three') or the chat ('Five').
  assert.deepEqual(statuses, ['answered', 'pending', 'answered', 'pending', 'closed']);
  // Closing shuts both ways in: the route answers 403 and the chat an error. 'Six' must therefore
  // be missing from the thread and from what the room heard.
  assert.equal((await reply('Six')).status, 403);
  assert.deepEqual(await room.send('Six'), { success: false, error: 'CONVERSATION_READ_ONLY' });

  const { messages, ...ticket } = await read();
  const thread = messages.map(({ senderRole, content }) => `${senderRole}: ${content}`);
  assert.deepEqual(thread, ['user: One', 'admin: Two', 'user: Three', 'admin: Four', 'user: Five']);
  assert.deepEqual(await room.heard(), ['Two', 'Three', 'Four', 'Five']);
  assert.partialDeepStrictEqual(ticket, { subject: 'Blurry card', lastMessageAt: messages.at(-1)?.createdAt });
  // The list holds the same fields as the single ticket apart from its messages, and this is the
  // only ticket of this user.
  assert.deepEqual((await jun.request(tickets)).body, [ticket]);
  const [conversation] = (await jun.request('/api/chat/conversations')).body;
  assert.partialDeepStrictEqual(conversation, { id: conversationId, isFeedbackConversation: true });
});

test("a ticket is its owner's alone", async () => {
  const sora = await service.signIn('sora');
  const ticket = `${tickets}/${ticketIdOf('answered')}`;
  // The answer is 404 rather than 403, so it doesn't reveal that the ticket exists.
  assert.equal((await sora.request(ticket)).status, 404);
  assert.equal((await sora.request(`${ticket}/messages`, { json: { content: 'Hello' } })).status, 404);
  assert.deepEqual((await sora.request(tickets)).body, []);
});
