/*
 * Creates, changes and deletes collection goals. Creating and updating both write the goal's row
 * and then hand the full list of cards to replaceCards, which swaps all card rows at once. The
 * returned goal is read anew, so it shows what was really stored.
 */
import { randomUUID } from 'node:crypto';
import type { z } from 'zod';
import type { CollectionGoal } from '@/domain/records/goals';
import type { updateCollectionGoalSchema } from '@/domain/schemas/collectionGoal';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Reader } from '../../http/reader';
import { notFound, ServiceError } from '../../http/ServiceError';
import { requirePhotocards } from '../photocards/requirePhotocards';
import { readGoal } from './readGoals';

/** A goal with more cards could never be saved again. */
const MAX_CARDS = 1000;

type GoalForm = z.output<typeof updateCollectionGoalSchema>;

export function createGoal(database: Database, reader: Reader, { name, photocardIds }: GoalForm): CollectionGoal {
  const id = randomUUID();
  const createdAt = new Date().toISOString();
  database.run(query.insertInto('collectionGoal').values({ id, userId: reader.userId, name, createdAt }));
  replaceCards(database, id, photocardIds);
  return readGoal(database, reader, id);
}

/** Applies only what the editor added and removed, so that changes made elsewhere meanwhile stay. */
export function updateGoal(database: Database, reader: Reader, goalId: string, form: GoalForm): CollectionGoal {
  const stored = readGoal(database, reader, goalId).cards.map(({ id }) => id);
  // Without the editor's original list the stored cards take its place, and the result is simply
  // the chosen cards.
  const original = new Set(form.originalPhotocardIds ?? stored);
  const chosen = new Set(form.photocardIds);
  // With b and c stored, a and b original and only a chosen, b was removed and nothing added, so c
  // remains. Stored cards keep their order and added ones follow.
  const cards = new Set(stored).difference(original.difference(chosen)).union(chosen.difference(original));

  database.run(query.updateTable('collectionGoal').set({ name: form.name }).where('id', '=', goalId));
  replaceCards(database, goalId, [...cards]);
  return readGoal(database, reader, goalId);
}

export function deleteGoal(database: Database, userId: string, goalId: string): void {
  // The owner is part of the condition, so someone else's goal deletes no row and is reported like
  // an unknown one.
  const deleted = database.run(query.deleteFrom('collectionGoal').where((eb) => eb.and({ id: goalId, userId })));
  if (deleted === 0) throw notFound('Goal');
}

/** Cards that aren't approved are dropped, not refused: one may have left the catalogue while the form was open. */
function replaceCards(database: Database, goalId: string, ids: readonly string[]): void {
  requirePhotocards(database, ids);
  const approved = query.selectFrom('photocard').select('id').where('proposal', '=', 'approved').where('id', 'in', ids);
  const approvedIds = new Set(database.all(approved).map(({ id }) => id));
  // Goes through the given ids, not the query's rows, to keep the chosen order. Ranks are given
  // after the filter and so have no gaps.
  const rows = ids.filter((id) => approvedIds.has(id)).map((photocardId, rank) => ({ goalId, photocardId, rank }));
  // Counts only the cards that remain, and comes before the old rows are deleted.
  if (rows.length > MAX_CARDS) throw new ServiceError(422, `A goal can have at most ${MAX_CARDS} photocards`);

  database.run(query.deleteFrom('collectionGoalCard').where('goalId', '=', goalId));
  // A goal may be empty, but an insert needs at least one row.
  if (rows.length > 0) database.run(query.insertInto('collectionGoalCard').values(rows));
}
