import { Hono } from 'hono';
import { moderationDecisionSchema } from '@/domain/schemas/moderationDecision';
import { query } from '../database/query';
import { readBody } from '../http/validate';
import { describeEntry, listPendingProposals } from '../rest/proposals/listProposals';
import { reviewProposal } from '../rest/proposals/reviewProposal';
import { userIdOf } from '../sampleData/collectors';
import type { Service } from '../Service';

/** Her account can be deleted like any other. */
const reviewer = query.selectFrom('user').select('id').where('id', '=', userIdOf('sora'));

/** Stands in for the moderators' office, which the app has no screens for. */
export const proposalReviewRoutes = ({ database }: Service) =>
  new Hono()
    .get('/', (c) => c.json(listPendingProposals(database, new URL(c.req.url).origin)))
    .post('/:id/review', async (c) => {
      const decision = await readBody(c, moderationDecisionSchema);
      const entry = await database.write(() =>
        reviewProposal(database, database.get(reviewer)?.id ?? null, c.req.param('id'), decision),
      );
      return c.json(describeEntry(database, new URL(c.req.url).origin, entry));
    });
