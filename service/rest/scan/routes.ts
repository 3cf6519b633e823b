import { Hono } from 'hono';
import { z } from 'zod';
import { imageKey } from '@/domain/schemas/fields';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody } from '../../http/validate';
import type { Service } from '../../Service';

const submitScanSchema = z.object({ imageKey });

export const scanRoutes = ({ scans }: Service) =>
  new Hono<SignedIn>()
    .post('/scan/submit', async (c) => {
      const photo = await readBody(c, submitScanSchema);
      return c.json(scans.submit(currentUser(c).id, photo.imageKey), 202);
    })
    .get('/scan/result/:jobId', (c) => c.json(scans.read(readerOf(c), c.req.param('jobId'))));
