import { createHash, randomUUID } from 'node:crypto';
import { z } from 'zod';
import { type CollectionSyncFilters, collectionSyncViewKey } from '@/domain/collection/filters';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { decodeCursor } from '../../../http/cursor';

// Places in a view beside the keys of its entries, which are never mistaken for them: each ends in a card's id.
export const START = 'start';
export const END = 'end';

const syncStateSchema = z.object({
  /** Stands for the account, the life of its data and the view. */
  scope: z.string(),
  generation: z.string(),
  /** The device knows all changes of its part of the view up to this one. */
  revision: z.int().min(0),
  /** The place up to which the device holds the view. */
  loaded: z.string(),
  /** The place up to which the transfer goes; `loaded` when there is none. */
  wanted: z.string(),
  /** The generation hasn't arrived in full yet. */
  isRebuilding: z.boolean(),
});

/** What a device holds of one view. It lies in the cursor alone: the service remembers no devices. */
export type SyncState = z.output<typeof syncStateSchema>;

/** Where a view stands in the service. */
export type SyncHead = Pick<SyncState, 'scope' | 'revision'>;

/** Within `write`: an account gets its epoch with its first sync. */
export function getSyncHead(database: Database, userId: string, filters: CollectionSyncFilters): SyncHead {
  const collection = database.get(query.selectFrom('collection').selectAll().where('userId', '=', userId));
  const epoch = collection?.epoch ?? beginEpoch(database, userId);
  const scope = createHash('sha256').update(epoch).update(collectionSyncViewKey(filters)).digest('base64url');
  return { scope, revision: collection?.revision ?? 0 };
}

/** Undefined for a cursor that is unreadable, of another account or view, or older than the data. */
export function readSyncState(cursor: string | undefined, head: SyncHead): SyncState | undefined {
  const state = cursor === undefined ? undefined : decodeCursor(cursor, syncStateSchema);
  return state?.scope === head.scope && state.revision <= head.revision ? state : undefined;
}

function beginEpoch(database: Database, userId: string): string {
  const epoch = randomUUID();
  database.run(
    query
      .insertInto('collection')
      .values({ userId, epoch })
      .onConflict((conflict) => conflict.doUpdateSet({ epoch })),
  );
  return epoch;
}
