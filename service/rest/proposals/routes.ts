/*
 * Serves a collector's list of their own proposals and lets them withdraw one, and joins the
 * routes for catalogue records and photocards to these. Input is read from the query before any
 * write starts.
 */
import { Hono } from 'hono';
import { expectedProposalRevisionQuerySchema } from '@/domain/schemas/proposalRevision';
import { userProposalListQuerySchema } from '@/domain/schemas/userProposal';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readQuery } from '../../http/validate';
import type { Service } from '../../Service';
import { catalogueProposalRoutes } from './catalogue/routes';
import { listProposals } from './listProposals';
import { photocardProposalRoutes } from './photocards/routes';
import { withdrawProposal } from './withdrawProposal';

/**
 * The nested routes are mounted at the root, so they spell out their full paths, and those must
 * not clash with the ones here.
 */
export function proposalRoutes(service: Service) {
  const { database } = service;
  return new Hono<SignedIn>()
    .get('/users/proposals', (c) =>
      c.json(listProposals(database, readerOf(c), readQuery(c, userProposalListQuerySchema))),
    )
    .delete('/users/proposals/:id', async (c) => {
      const { expectedProposalRevision: revision } = readQuery(c, expectedProposalRevisionQuerySchema);
      // The user's id goes along so that only the author's own proposal is found.
      await database.write(() => withdrawProposal(database, currentUser(c).id, c.req.param('id'), revision));
      return c.body(null, 204);
    })
    .route('/', catalogueProposalRoutes(service))
    .route('/', photocardProposalRoutes(service));
}
