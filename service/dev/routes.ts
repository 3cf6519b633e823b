import { Hono } from 'hono';
import { z } from 'zod';
import { readBody } from '../http/validate';
import { writeAndDeliver } from '../rest/chat/storeMessage';
import { answerAsStaff, staffAnswerSchema } from '../rest/feedback/changeTickets';
import { beginNextChallenge } from '../rest/games/daily/challenges';
import { readSolution } from '../rest/games/readSolution';
import { setMinimalVersion } from '../rest/releases/appVersionPolicy';
import { listReports } from '../rest/reports/reports';
import { photographCard } from '../rest/scan/photographCard';
import type { Service } from '../Service';
import { proposalReviewRoutes } from './proposalRoutes';
import { requestRuleSchema } from './RequestRules';

const minimalVersionSchema = z.strictObject({ minimalVersion: z.string().nullable() });
const nextChallengeSchema = z.strictObject({ roundDurationMs: z.int().positive().optional() });

/** Aids for tests and tinkering; README.md tells what each is for. */
export const devRoutes = (service: Service) =>
  new Hono()
    .post('/reset', async (c) => {
      const start = performance.now();
      await service.reset();
      return c.json({ milliseconds: Math.round(performance.now() - start) });
    })
    .get('/outbox', (c) => c.json(service.outbox.mails))
    .get('/reports', (c) => c.json(listReports(service.database)))
    .post('/tickets/:id', async (c) => {
      const answer = await readBody(c, staffAnswerSchema);
      const ticket = await writeAndDeliver(service, (transaction) =>
        answerAsStaff(transaction, c.req.param('id'), answer),
      );
      return c.json(ticket);
    })
    .route('/proposals', proposalReviewRoutes(service))
    .get('/photos/:photocardId', async (c) => {
      const photo = await photographCard(service, c.req.param('photocardId'));
      return c.body(new Uint8Array(photo), 200, { 'Content-Type': 'image/jpeg' });
    })
    .post('/daily-challenge/next', async (c) => {
      const { database } = service;
      const { roundDurationMs } = await readBody(c, nextChallengeSchema);
      return c.json(await database.write(() => beginNextChallenge(database, new Date(), roundDurationMs)));
    })
    .get('/solutions/:roundId', (c) => c.json(readSolution(service.database, c.req.param('roundId'))))
    .get('/rules', (c) => c.json(service.rules.all))
    .post('/rules', async (c) => {
      service.rules.add(await readBody(c, requestRuleSchema));
      return c.json(service.rules.all);
    })
    .delete('/rules', (c) => {
      service.rules.clear();
      return c.json([]);
    })
    .delete('/sockets', (c) => {
      service.sockets.drop();
      return c.body(null, 204);
    })
    .put('/app-version', async (c) => {
      const { minimalVersion } = await readBody(c, minimalVersionSchema);
      await service.database.write(() => setMinimalVersion(service.database, minimalVersion));
      return c.json({ minimalVersion });
    });
