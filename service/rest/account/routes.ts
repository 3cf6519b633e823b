import { Hono } from 'hono';
import { currentUser, type SignedIn } from '../../http/session';
import type { Service } from '../../Service';
import { resetLibrary } from './resetLibrary';

export const accountRoutes = ({ database }: Service) =>
  new Hono<SignedIn>().delete('/users/library', async (c) => {
    await database.write(() => resetLibrary(database, currentUser(c).id));
    return c.body(null, 204);
  });
