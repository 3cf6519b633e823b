/*
 * Connects the HTTP paths for collection goals to the functions that read and change them. A
 * changing request reads its body first, where it has one, and only then enters `database.write`,
 * so the write never waits for the client to send. Reads run outside a write.
 */
import { Hono } from 'hono';
import {
  addGoalWantedCardsSchema,
  saveCollectionGoalSchema,
  updateCollectionGoalSchema,
} from '@/domain/schemas/collectionGoal';
import { readerOf } from '../../http/reader';
import { currentUser, type SignedIn } from '../../http/session';
import { readBody } from '../../http/validate';
import type { Service } from '../../Service';
import { createGoal, deleteGoal, updateGoal } from './changeGoals';
import { findGoal, listGoals } from './readGoals';
import { addWants, previewWants } from './wants';

/**
 * An unknown goal is answered differently by path: the plain lookup sends a JSON null, while the
 * `want` paths go through `readGoal`, which throws.
 */
export const goalRoutes = ({ database }: Service) =>
  new Hono<SignedIn>()
    .get('/collection-goals', (c) => c.json(listGoals(database, readerOf(c))))
    .get('/collection-goals/:goalId', (c) => c.json(findGoal(database, readerOf(c), c.req.param('goalId'))))
    .post('/collection-goals', async (c) => {
      const form = await readBody(c, saveCollectionGoalSchema);
      return c.json(await database.write(() => createGoal(database, readerOf(c), form)), 201);
    })
    .put('/collection-goals/:goalId', async (c) => {
      const form = await readBody(c, updateCollectionGoalSchema);
      return c.json(await database.write(() => updateGoal(database, readerOf(c), c.req.param('goalId'), form)));
    })
    .delete('/collection-goals/:goalId', async (c) => {
      await database.write(() => deleteGoal(database, currentUser(c).id, c.req.param('goalId')));
      return c.body(null, 204);
    })
    .get('/collection-goals/:goalId/want', (c) => c.json(previewWants(database, readerOf(c), c.req.param('goalId'))))
    .post('/collection-goals/:goalId/want', async (c) => {
      const { photocardIds } = await readBody(c, addGoalWantedCardsSchema);
      // Reading the goal and storing the wants share one write, so the choice of cards rests on
      // the same state that it changes.
      return c.json(await database.write(() => addWants(database, readerOf(c), c.req.param('goalId'), photocardIds)));
    });
