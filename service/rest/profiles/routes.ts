import { Hono } from 'hono';
import { paginationSchema } from '@/domain/schemas/pagination';
import {
  profileListSchema,
  updateFollowSchema,
  updateProfileBiasesSchema,
  updateProfileSchema,
  updateProfileStansSchema,
} from '@/domain/schemas/profile';
import { readerOf } from '../../http/reader';
import { ServiceError } from '../../http/ServiceError';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody, readChanges, readQuery } from '../../http/validate';
import type { Service } from '../../Service';
import { replaceBiases, replaceStans } from './favourites';
import { follow, listFollows, setNotifying, unfollow } from './follows';
import { listProfiles } from './listProfiles';
import { readProfile, updateProfileTexts } from './profile';
import { readProfileStatistics } from './statistics';

export const profileRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .get('/profiles', (c) => c.json(listProfiles(database, readerOf(c), readQuery(c, profileListSchema))))
    .post('/profiles/stans', async (c) => {
      const { artistIds } = await readBody(c, updateProfileStansSchema);
      await database.write(() => replaceStans(database, currentUser(c).id, artistIds));
      return c.body(null, 204);
    })
    .post('/profiles/biases', async (c) => {
      const { memberIds } = await readBody(c, updateProfileBiasesSchema);
      await database.write(() => replaceBiases(database, currentUser(c).id, memberIds));
      return c.body(null, 204);
    })
    .get('/profiles/:user', (c) => c.json(readProfile(database, readerOf(c), c.req.param('user'))))
    .get('/profiles/:user/stats', (c) => c.json(readProfileStatistics(database, c.req.param('user'))))
    .get('/profiles/:user/followers', (c) => {
      const list = { ...c.req.param(), ...readQuery(c, paginationSchema) };
      return c.json(listFollows(database, readerOf(c), 'followers', list));
    })
    .get('/profiles/:user/following', (c) => {
      const list = { ...c.req.param(), ...readQuery(c, paginationSchema) };
      return c.json(listFollows(database, readerOf(c), 'following', list));
    })
    .post('/profiles/:user/follow', async (c) => {
      await database.write(() => follow(database, currentUser(c).id, c.req.param('user')));
      return c.body(null, 204);
    })
    .delete('/profiles/:user/follow', async (c) => {
      await database.write(() => unfollow(database, currentUser(c).id, c.req.param('user')));
      return c.body(null, 204);
    })
    .patch('/profiles/:user/follow', async (c) => {
      const { notify } = await readBody(c, updateFollowSchema);
      await database.write(() => setNotifying(database, currentUser(c).id, c.req.param('user'), notify));
      return c.body(null, 204);
    })
    .patch('/profiles/:userId', async (c) => {
      const { id } = currentUser(c);
      if (c.req.param('userId') !== id) throw new ServiceError(403, 'Only its owner can change a profile');
      const { stans, ...texts } = await readChanges(c, updateProfileSchema);
      await database.write(() => {
        updateProfileTexts(database, id, texts);
        if (stans) replaceStans(database, id, stans);
      });
      return c.body(null, 204);
    });
