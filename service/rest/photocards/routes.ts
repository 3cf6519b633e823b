import { Hono } from 'hono';
import { fetchPhotocardsBatchSchema, fetchPhotocardsByContextSchemaV3 } from '@/domain/schemas/photocardContext';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody } from '../../http/validate';
import type { Service } from '../../Service';
import { listByContext } from './listByContext';
import { readPhotocard, readPhotocards, reducePhotocard } from './readPhotocards';

export const photocardRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .post('/photocards/by-context/v3', async (c) => {
      const request = await readBody(c, fetchPhotocardsByContextSchemaV3);
      return c.json(listByContext(database, currentUser(c).id, request));
    })
    .post('/photocards/reduced/batch', async (c) => {
      const { ids } = await readBody(c, fetchPhotocardsBatchSchema);
      return c.json(readPhotocards(database, readerOf(c), ids).map(reducePhotocard));
    })
    .post('/photocards/batch', async (c) => {
      const { ids } = await readBody(c, fetchPhotocardsBatchSchema);
      return c.json(readPhotocards(database, readerOf(c), ids));
    })
    .get('/photocards/:id', (c) => c.json(readPhotocard(database, readerOf(c), c.req.param('id'))));
