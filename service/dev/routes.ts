import { Hono } from 'hono';
import { z } from 'zod';
import { readBody } from '../http/validate';
import { setMinimalVersion } from '../rest/releases/appVersionPolicy';
import { listReports } from '../rest/reports/reports';
import type { Service } from '../Service';
import { requestRuleSchema } from './RequestRules';

const minimalVersionSchema = z.strictObject({ minimalVersion: z.string().nullable() });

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
