/*
 * Writes entries to the activity feed with a single insert and settles clashes with entries that
 * are already there.
 */
import type { Insertable } from 'kysely';
import { randomUUID } from 'node:crypto';
import type { ActivityType } from '@/domain/records/feed';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import type { Tables } from '../../database/tables';

export type NewActivity = Omit<Insertable<Tables['activity']>, 'id' | 'type' | 'createdAt'> & {
  type: ActivityType;
  /** Now, where it is missing. */
  createdAt?: string;
};

/** One whose `groupKey` its recipient has already takes the place of that entry. */
export function addActivities(database: Database, activities: readonly NewActivity[]): void {
  if (activities.length === 0) return;
  // One time serves the whole call; an activity's own `createdAt` wins because it is spread last.
  const createdAt = new Date().toISOString();
  // On a clash only the cards and the time are renewed; the entry keeps its id, type and metadata.
  database.run(
    query
      .insertInto('activity')
      .values(activities.map((activity) => ({ id: randomUUID(), photocardIds: [], createdAt, ...activity })))
      .onConflict((conflict) =>
        conflict.columns(['groupKey', 'recipientId']).doUpdateSet(({ ref }) => ({
          photocardIds: ref('excluded.photocardIds'),
          createdAt: ref('excluded.createdAt'),
        })),
      ),
  );
}
