/*
 * Maps the HTTP routes of trade requests onto the functions that read and change them. Reads go
 * straight to the database, while changes run through `writeAndDeliver`, which hands them the
 * transaction to work in. Bodies are validated before that call, so a malformed one does not start
 * a write. The participant check is left to the functions called, which receive the signed-in user
 * and the id from the path.
 */
import { type Context, Hono } from 'hono';
import {
  acceptTradeRequestSchema,
  counterTradeRequestSchema,
  createTradeRequestSchema,
  listTradeRequestsSchema,
  releaseMatchingPausesSchema,
  tradeRequestActionSchema,
} from '@/domain/schemas/tradeRequest';
import { privateTradeFeedbackSchema, reportTradeRequestSchema } from '@/domain/schemas/tradeSafety';
import { readerOf } from '../../../http/reader';
import { currentUser, type SignedIn } from '../../../http/session';
import { readBody, readQuery } from '../../../http/validate';
import type { Service } from '../../../Service';
import { writeAndDeliver } from '../../chat/storeMessage';
import { actOnRequest, type ParticipantAction } from './actOnRequest';
import { createTradeRequest } from './createTradeRequest';
import { listTradeRequests, readTradeRequest } from './readRequests';
import { reportTradeRequest, saveTradeFeedback } from './safety';

type OfRequest = Context<SignedIn, '/:id'>;

export function tradeRequestRoutes(service: Service) {
  const { database } = service;

  // The shared way into `actOnRequest`: whatever the action, it gets the reader and the request's
  // id from the same places.
  const act = (c: OfRequest, action: ParticipantAction) =>
    writeAndDeliver(service, (transaction) => actOnRequest(transaction, readerOf(c), c.req.param('id'), action));

  // For actions that have the same body and differ by type alone. It returns a handler, so the
  // type is fixed when the routes are set up.
  const plainAction = (type: 'decline' | 'cancel' | 'confirm_completion' | 'close') => async (c: OfRequest) =>
    c.json(await act(c, { type, ...(await readBody(c, tradeRequestActionSchema)) }));

  return new Hono<SignedIn>()
    .get('/', (c) => c.json(listTradeRequests(database, readerOf(c), readQuery(c, listTradeRequestsSchema))))
    .post('/', async (c) => {
      // Read outside the callback, because waiting for the body must not hold up the transaction.
      const draft = await readBody(c, createTradeRequestSchema);
      const request = await writeAndDeliver(service, (transaction) =>
        createTradeRequest(transaction, readerOf(c), draft),
      );
      return c.json(request);
    })
    .get('/:id', (c) => c.json(readTradeRequest(database, readerOf(c), c.req.param('id'))))
    .post('/:id/counter', async (c) => {
      // The body calls it the expected version, while the action has one name for it across
      // counterproposal and acceptance.
      const { expectedProposalVersion: proposalVersion, items } = await readBody(c, counterTradeRequestSchema);
      // Answers with the bare request, where the other actions return the whole result, such as
      // `needsUpdate` beside the request.
      const { request } = await act(c, { type: 'counter', proposalVersion, items });
      return c.json(request);
    })
    .post('/:id/accept', async (c) =>
      c.json(await act(c, { type: 'accept', ...(await readBody(c, acceptTradeRequestSchema)) })),
    )
    .post('/:id/release-pauses', async (c) =>
      c.json(await act(c, { type: 'release_pauses', ...(await readBody(c, releaseMatchingPausesSchema)) })),
    )
    .post('/:id/decline', plainAction('decline'))
    .post('/:id/cancel', plainAction('cancel'))
    .post('/:id/confirm-completion', plainAction('confirm_completion'))
    .post('/:id/close', plainAction('close'))
    .put('/:id/feedback', async (c) => {
      const feedback = await readBody(c, privateTradeFeedbackSchema);
      await writeAndDeliver(service, (transaction) =>
        saveTradeFeedback(transaction, currentUser(c).id, c.req.param('id'), feedback),
      );
      // The feedback is private, so the answer confirms it without repeating it.
      return c.body(null, 204);
    })
    .post('/:id/report', async (c) => {
      const report = await readBody(c, reportTradeRequestSchema);
      await writeAndDeliver(service, (transaction) =>
        reportTradeRequest(transaction, currentUser(c).id, c.req.param('id'), report),
      );
      return c.body(null, 204);
    });
}
