/*
 * Connects the HTTP paths of collections to the functions that do the work. Input is parsed by a
 * schema or taken from the path first, then changes run inside `database.write`, while plain reads
 * go without it. What is changed belongs to `currentUser`, never to a user named in the request;
 * views of other people's collections are made for `readerOf`.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { ALL_CARD_STATUSES } from '@/domain/enums/photocards';
import { collectionSyncRequestSchema } from '@/domain/schemas/collectionSync';
import { paginationSchema } from '@/domain/schemas/pagination';
import {
  getUserCollectionFilterOptionsSchema,
  getUserPhotocardStatusesBatchSchema,
  setUserPhotocardQuantitySchema,
  upsertUserPhotocardSchema,
} from '@/domain/schemas/userPhotocard';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody, readPath, readQuery } from '../../http/validate';
import type { Service } from '../../Service';
import { addCopy, setQuantity } from './changeCollection';
import { countCollectors, listCollectors, requireKnownCard } from './community';
import { listFilterOptions } from './filterOptions';
import { collectionListSchema, listCollection } from './listCollection';
import { readStatuses, readStatusesByPhotocard } from './statuses';
import { syncCollection } from './sync/syncCollection';

/**
 * Limits the status to the known ones, so that another word is answered with a 400 and not with an
 * empty list.
 */
const communityPath = z.object({ photocardId: z.string(), status: z.enum(ALL_CARD_STATUSES) });
const filterOptionsPath = z.object({ userId: z.string(), kind: z.enum(['artists', 'albums', 'members']) });

/**
 * Hono takes the first route that matches, so the order counts: `/user-photocards/users/statuses`
 * is read as the collection of a user `statuses`, not as the statuses of a card `users`.
 */
export const collectionRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .post('/collection-sync', async (c) => {
      // The body is awaited before the write begins, here and in the two routes below, so that no
      // write stands open while it arrives.
      const request = await readBody(c, collectionSyncRequestSchema);
      return c.json(await database.write(() => syncCollection(database, readerOf(c), request)));
    })
    .post('/user-photocards/increment', async (c) => {
      const card = await readBody(c, upsertUserPhotocardSchema);
      // Reading the quantity and storing one more belong in the same write; apart, two quick
      // requests could both store the same number.
      return c.json(await database.write(() => addCopy(database, currentUser(c).id, card)));
    })
    .post('/user-photocards/quantity', async (c) => {
      const change = await readBody(c, setUserPhotocardQuantitySchema);
      // The quantity is absolute, so the same request sent twice changes nothing the second time.
      return c.json(await database.write(() => setQuantity(database, currentUser(c).id, change)));
    })
    .post('/user-photocards/statuses/batch', async (c) => {
      const { photocardIds } = await readBody(c, getUserPhotocardStatusesBatchSchema);
      return c.json(readStatusesByPhotocard(database, currentUser(c).id, photocardIds));
    })
    .get('/user-photocards/users/:user', (c) =>
      c.json(listCollection(database, readerOf(c), c.req.param('user'), readQuery(c, collectionListSchema))),
    )
    .get('/user-photocards/users/:userId/:kind', (c) => {
      const { userId, kind } = readPath(c, filterOptionsPath);
      const filters = readQuery(c, getUserCollectionFilterOptionsSchema);
      // `userId` comes last so that the one from the path wins. It isn't looked up: an id that
      // nobody has gives an empty list.
      return c.json(listFilterOptions(database, readerOf(c), kind, { ...filters, userId }));
    })
    .get('/user-photocards/:photocardId/statuses', (c) =>
      c.json(readStatuses(database, currentUser(c).id, c.req.param('photocardId'))),
    )
    .get('/user-photocards/:photocardId/community-stats', (c) => {
      // Without this check an unknown card would look like one that nobody holds.
      requireKnownCard(database, c.req.param('photocardId'));
      return c.json(countCollectors(database, c.req.param('photocardId')));
    })
    .get('/user-photocards/:photocardId/community/:status', (c) => {
      // Path and query are parsed before the card is looked for, so a wrong status gives a 400
      // even for an unknown card.
      const list = { ...readPath(c, communityPath), ...readQuery(c, paginationSchema) };
      requireKnownCard(database, list.photocardId);
      return c.json(listCollectors(database, readerOf(c), list));
    });
