/*
 * Offers a collector's feedback tickets over HTTP: listing, opening, reading and replying. Reads
 * go straight to the database, while the two posts run in a chat transaction through
 * writeAndDeliver, because a ticket's text is a chat message.
 */
import { Hono } from 'hono';
import { createFeedbackTicketMessageSchema, createFeedbackTicketSchema } from '@/domain/schemas/feedbackTicket';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody } from '../../http/validate';
import type { Service } from '../../Service';
import { writeAndDeliver } from '../chat/storeMessage';
import { createTicket, replyToTicket } from './changeTickets';
import { listTickets, readTicket } from './readTickets';

export const feedbackRoutes = (service: Service) =>
  new Hono<SignedIn>()
    .basePath('/users/feedback-tickets')
    .get('/', (c) => c.json(listTickets(service.database, currentUser(c).id)))
    .post('/', async (c) => {
      // The body is read and checked before the transaction begins, so a bad one fails without
      // starting a write.
      const ticket = await readBody(c, createFeedbackTicketSchema);
      return c.json(await writeAndDeliver(service, (transaction) => createTicket(transaction, readerOf(c), ticket)));
    })
    .get('/:id', (c) => c.json(readTicket(service.database, currentUser(c).id, c.req.param('id'))))
    .post('/:id/messages', async (c) => {
      const reply = await readBody(c, createFeedbackTicketMessageSchema);
      // Ownership is checked inside the transaction by replyToTicket, so an id of another user's
      // ticket ends there with an error and no message.
      const stored = await writeAndDeliver(service, (transaction) =>
        replyToTicket(transaction, readerOf(c), c.req.param('id'), reply),
      );
      return c.json(stored);
    });
