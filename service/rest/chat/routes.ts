/*
 * Maps the chat's HTTP requests to the functions that do the work and turns their results into
 * JSON or an empty 204. Reads go straight to the database, with the reader taken from the request.
 * Changes run inside `writeAndDeliver` or `database.write`, and the handlers await them before
 * they answer, so a refusal thrown inside prevents the success response. Bodies are read against a
 * schema before a write begins.
 */
import { Hono } from 'hono';
import { createDirectConversationSchema, listMessagesSchema, sendPhotocardMessageSchema } from '@/domain/schemas/chat';
import { paginationSchema } from '@/domain/schemas/pagination';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody, readQuery } from '../../http/validate';
import type { Service } from '../../Service';
import { blockUser, unblockUser } from './blocks';
import { markConversationRead, openDirectConversation } from './changeConversations';
import { listRecipients } from './listRecipients';
import { listConversations, readConversation } from './readConversations';
import { listMessages } from './readMessages';
import { sendPhotocard } from './sendMessage';
import { writeAndDeliver } from './storeMessage';

export function chatRoutes(service: Service) {
  const { database } = service;
  return new Hono<SignedIn>()
    .get('/chat/conversations', (c) => c.json(listConversations(database, readerOf(c))))
    .post('/chat/conversations/direct', async (c) => {
      const { targetUserId } = await readBody(c, createDirectConversationSchema);
      // Only the id is used; whether the conversation is new makes no difference to the answer.
      const { id } = await writeAndDeliver(service, (transaction) =>
        openDirectConversation(transaction, currentUser(c).id, targetUserId),
      );
      // Read after the write has ended, as `readConversation` has to find the signed-in user among
      // the participants.
      return c.json(readConversation(database, readerOf(c), id));
    })
    .get('/chat/conversations/:id', (c) => c.json(readConversation(database, readerOf(c), c.req.param('id'))))
    .get('/chat/conversations/:id/messages', (c) =>
      c.json(listMessages(database, readerOf(c), c.req.param('id'), readQuery(c, listMessagesSchema))),
    )
    .post('/chat/conversations/:id/read', async (c) => {
      await database.write(() => markConversationRead(database, c.req.param('id'), currentUser(c).id));
      return c.body(null, 204);
    })
    .get('/chat/recipients', (c) => c.json(listRecipients(database, readerOf(c), readQuery(c, paginationSchema))))
    .post('/chat/photocard-messages', async (c) => {
      const message = await readBody(c, sendPhotocardMessageSchema);
      return c.json(await writeAndDeliver(service, (transaction) => sendPhotocard(transaction, readerOf(c), message)));
    })
    .post('/users/:id/block', async (c) => {
      // The signed-in user is the blocker and the id in the path the one blocked; unblocking takes
      // them in the same order.
      await writeAndDeliver(service, (transaction) => blockUser(transaction, currentUser(c).id, c.req.param('id')));
      return c.body(null, 204);
    })
    .delete('/users/:id/block', async (c) => {
      await database.write(() => unblockUser(database, currentUser(c).id, c.req.param('id')));
      return c.body(null, 204);
    });
}
