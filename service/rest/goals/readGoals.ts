/*
 * Turns a reader's stored goals into records with cards and progress counts. The list and the
 * single lookup both start from the same owner-bound query and pass it to one builder. That
 * builder uses the query twice, once as a subquery that fetches the cards of all matching goals
 * together, and once to list the goals themselves.
 */
import type { CollectionGoal } from '@/domain/records/goals';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { describePicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';
import { notFound } from '../../http/ServiceError';
import { selectHoldings } from '../collection/holdings';

/** Goals are their owner's alone: to anybody else they don't exist. */
const selectOwnGoals = (userId: string) => query.selectFrom('collectionGoal').where('userId', '=', userId);

/** The newest first. */
export const listGoals = (database: Database, reader: Reader): CollectionGoal[] =>
  readGoals(database, reader, selectOwnGoals(reader.userId));

/**
 * Gives null both for an unknown id and for a goal of another user, so the two look the same to
 * the caller.
 */
export const findGoal = (database: Database, reader: Reader, goalId: string): CollectionGoal | null =>
  readGoals(database, reader, selectOwnGoals(reader.userId).where('id', '=', goalId))[0] ?? null;

export function readGoal(database: Database, reader: Reader, goalId: string): CollectionGoal {
  const goal = findGoal(database, reader, goalId);
  if (!goal) throw notFound('Goal');
  return goal;
}

function readGoals(database: Database, reader: Reader, goals: ReturnType<typeof selectOwnGoals>): CollectionGoal[] {
  const owned = selectHoldings(reader.userId, { status: 'have' }).select('photocardId');
  // One query serves all the goals; the function it yields then picks out the cards by goal id, in
  // order of rank.
  const chosenFor = database.groups(
    query
      .selectFrom('collectionGoalCard')
      .innerJoin('photocard', 'photocard.id', 'photocardId')
      .select(['goalId as ownerId', 'id', 'imageKey', 'proposal'])
      .select((eb) => eb('id', 'in', owned).as('isOwned'))
      .where('goalId', 'in', goals.select('id'))
      .orderBy('rank'),
  );
  // The id settles the order of goals created at the same moment.
  return database.all(goals.select(['id', 'name']).orderBy('createdAt', 'desc').orderBy('id')).map((goal) => {
    const chosen = chosenFor(goal.id);
    const cards = chosen
      .filter(({ proposal }) => proposal === 'approved')
      .map(({ id, imageKey, isOwned }) => ({
        id,
        image: describePicture(reader.origin, imageKey).image ?? '',
        owned: Boolean(isOwned),
      }));
    // With ten cards chosen, eight of them approved and three of those owned, this gives total 8,
    // owned 3 and removedCount 2.
    return {
      ...goal,
      total: cards.length,
      owned: cards.filter((card) => card.owned).length,
      removedCount: chosen.length - cards.length,
      // This catalogue never merges cards.
      mergedCount: 0,
      cards,
    };
  });
}
