import { Hono } from 'hono';
import { createEntityReportSchema, createPhotocardReportSchema, createUserReportSchema } from '@/domain/schemas/report';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody } from '../../http/validate';
import type { Service } from '../../Service';
import { addEntityReport, addReport } from './reports';
import { addUserReport } from './userReports';

export const reportRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .post('/users/photocard-reports', async (c) => {
      const { photocardId: entityId, ...report } = await readBody(c, createPhotocardReportSchema);
      const reporterId = currentUser(c).id;
      await database.write(() => addReport(database, { ...report, reporterId, entityType: 'photocard', entityId }));
      return c.body(null, 204);
    })
    .post('/users/reports', async (c) => {
      const report = await readBody(c, createUserReportSchema);
      await database.write(() => addUserReport(database, currentUser(c).id, report));
      return c.body(null, 204);
    })
    .post('/users/entity-reports', async (c) => {
      const report = await readBody(c, createEntityReportSchema);
      await database.write(() => addEntityReport(database, { ...report, reporterId: currentUser(c).id }));
      return c.body(null, 204);
    });
