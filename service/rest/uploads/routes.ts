/*
 * Accepts or deletes a picture for the current user, whose id goes along with each call so that
 * `uploads.ts` can judge ownership.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { uploadProfiles } from '@/domain/records/uploads';
import { currentUser, type SignedIn } from '../../http/session';
import { readForm } from '../../http/validate';
import type { Service } from '../../Service';
import { addUpload, deleteUpload } from './uploads';

/**
 * An unknown profile fails here, so `preparePicture` can look up the least size without a check.
 */
const uploadSchema = z.object({ file: z.file(), profile: z.enum(uploadProfiles) });

export const uploadRoutes = (service: Service) =>
  new Hono<SignedIn>()
    .post('/upload', async (c) => {
      const upload = await readForm(c, uploadSchema);
      return c.json(await addUpload(service, currentUser(c).id, upload), 201);
    })
    .delete('/upload/:key', async (c) => {
      await deleteUpload(service, currentUser(c).id, c.req.param('key'));
      return c.body(null, 204);
    });
