import { Hono } from 'hono';
import { fetchPhotocardsBatchSchema } from '@/domain/schemas/photocardContext';
import { readerOf } from '../../http/reader';
import { notFound } from '../../http/ServiceError';
import type { SignedIn } from '../../http/session';
import { readBody } from '../../http/validate';
import type { Service } from '../../Service';
import { readPhotocards } from './readPhotocards';

export const photocardRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .post('/photocards/batch', async (c) => {
      const { ids } = await readBody(c, fetchPhotocardsBatchSchema);
      return c.json(readPhotocards(database, readerOf(c), ids));
    })
    .get('/photocards/:id', (c) => {
      const [photocard] = readPhotocards(database, readerOf(c), [c.req.param('id')]);
      if (!photocard) throw notFound('Photocard');
      return c.json(photocard);
    });
