import { sql } from 'kysely';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { raiseRevision } from './changeCollection';
import { selectHolders } from './community';

/** Has the devices of all who hold a card fetch it anew with their next sync. */
export function announceCardChange(database: Database, photocardId: string): void {
  for (const holding of database.all(selectHolders(photocardId).select(['userId', 'photocardId', 'status']))) {
    const revision = raiseRevision(database, holding.userId, 1) + 1;
    database.run(
      query
        .updateTable('userPhotocard')
        .set({ revision })
        .where((eb) => eb.and(holding)),
    );
  }
}

/**
 * For a card that goes or is linked anew. It may leave a filtered view or a view's loaded part, of which no row of that
 * view can tell: so its holders' devices begin their views again.
 */
export function restartSyncOfHolders(database: Database, photocardId: string): void {
  database.run(
    query
      .updateTable('collection')
      .set({ epoch: null, revision: sql`revision + 1` })
      .where('userId', 'in', selectHolders(photocardId).select('userId')),
  );
}
