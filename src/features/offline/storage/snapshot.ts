/*
 * Replaces a user's stored library with a new snapshot and clears away what nobody needs after it.
 * The user's own rows are deleted and inserted anew, while shared cards and pictures are replaced
 * one by one, so other accounts keep theirs. Pruning comes last, and the files of dropped or
 * replaced pictures go to the deletion queue.
 */
import type { SqliteTransaction } from '@/core/database/serialQueue';
import type { Binder } from '@/domain/records/binders';
import type { Photocard } from '@/domain/records/photocards';
import { parseCacheKey } from '../images/imageRequests';
import type { CheckpointImage } from './checkpoints';
import { queueUnreferencedImages } from './ImageDeletionQueue';

/** Binders, pages and slots are a user's own; the rows of cards and pictures are shared by all accounts. */
export type Snapshot = { userId: string; binders: Binder[]; photocards: Photocard[]; images: CheckpointImage[] };

/**
 * The order matters. Clearing comes first, as the binder rows are plain inserts. Pruning must wait
 * for the new slots: run between the two, it would see the user's cards in no binder and delete
 * them.
 */
export async function replaceSnapshotRows(transaction: SqliteTransaction, snapshot: Snapshot, now: number) {
  await clearUserSnapshot(transaction, snapshot.userId);
  await insertBinders(transaction, snapshot, now);
  await upsertPhotocards(transaction, snapshot, now);
  await upsertImages(transaction, snapshot, now);
  await pruneOrphanedRows(transaction);
}

/**
 * Leaves cards and pictures alone; those that only this user needed stay until `pruneOrphanedRows`
 * runs.
 */
export async function clearUserSnapshot(transaction: SqliteTransaction, userId: string): Promise<void> {
  for (const table of ['offline_binder_slots', 'offline_binder_pages', 'offline_binders']) {
    await transaction.runAsync(`DELETE FROM ${table} WHERE user_id = $userId`, { $userId: userId });
  }
}

/** Deletes the cards that lie in nobody's binder, and the pictures of cards that nobody collects either. */
export async function pruneOrphanedRows(transaction: SqliteTransaction): Promise<void> {
  // The inner NULL test is essential: with a single empty slot in the list, `NOT IN` would never
  // be true and no card would be deleted.
  await transaction.runAsync(
    `DELETE FROM offline_photocards
     WHERE photocard_id NOT IN (SELECT photocard_id FROM offline_binder_slots WHERE photocard_id IS NOT NULL)`,
  );
  // Has to follow the delete above, since it looks for cards that are no longer stored. Pictures
  // without an entity are kept.
  const orphans = await transaction.getAllAsync<{ path: string }>(
    `DELETE FROM offline_images
     WHERE entity_id IS NOT NULL
       AND entity_id NOT IN (SELECT photocard_id FROM offline_photocards)
       AND entity_id NOT IN (SELECT photocard_id FROM collection_sync_sources)
     RETURNING absolute_path AS path`,
  );
  await queueUnreferencedImages(transaction, toPaths(orphans));
}

/** The rows keep the service's order of the binders: readers sort by `rowid`. */
async function insertBinders(transaction: SqliteTransaction, { userId, binders }: Snapshot, now: number) {
  const params = { $userId: userId, $now: now };
  // `ORDER BY key` follows the position in the array, which gives the first binder the lowest new
  // `rowid`.
  await transaction.runAsync(
    `INSERT INTO offline_binders (binder_id, user_id, payload_json, updated_at)
     SELECT value ->> 'id', $userId, value, $now FROM json_each($binders) ORDER BY key`,
    { ...params, $binders: JSON.stringify(binders) },
  );
  // Pages are unpacked from the binder rows just inserted, and slots from the page rows after
  // them, so the three statements must run in this order. A binder without pages adds nothing.
  await transaction.runAsync(
    `INSERT INTO offline_binder_pages (page_id, binder_id, user_id, position, payload_json, updated_at)
     SELECT value ->> 'id', binder_id, user_id, value ->> 'position', value, $now
     FROM offline_binders, json_each(payload_json, '$.pages') WHERE user_id = $userId`,
    params,
  );
  await transaction.runAsync(
    `INSERT INTO offline_binder_slots (page_id, slot_index, binder_id, user_id, photocard_id, payload_json, updated_at)
     SELECT page_id, value ->> 'slotIndex', binder_id, user_id, value ->> 'photocardId', value, $now
     FROM offline_binder_pages, json_each(payload_json, '$.slots') WHERE user_id = $userId`,
    params,
  );
}

const upsertPhotocards = (transaction: SqliteTransaction, { photocards }: Snapshot, now: number) =>
  transaction.runAsync(
    `INSERT OR REPLACE INTO offline_photocards (photocard_id, payload_json, updated_at)
     SELECT value ->> 'id', value, $now FROM json_each($photocards)`,
    { $photocards: JSON.stringify(photocards), $now: now },
  );

async function upsertImages(transaction: SqliteTransaction, { images }: Snapshot, now: number): Promise<void> {
  // The cache key is split into its parts here, because the insert below reads `entityId` and
  // `variant` from the same JSON.
  const $images = JSON.stringify(images.map((image) => ({ ...image, ...parseCacheKey(image.cacheKey) })));
  // Must run before the replace, which overwrites the old paths. A picture moved from a.jpg to
  // b.jpg yields a.jpg; one with an unchanged path yields nothing, so its file is not queued.
  const replaced = await transaction.getAllAsync<{ path: string }>(
    `SELECT absolute_path AS path FROM json_each($images) CROSS JOIN offline_images ON cache_key = value ->> 'cacheKey'
     WHERE absolute_path <> value ->> 'absolutePath'`,
    { $images },
  );
  await transaction.runAsync(
    `INSERT OR REPLACE INTO offline_images
       (cache_key, entity_id, variant, source_url, relative_path, absolute_path, downloaded_at, last_accessed_at)
     SELECT value ->> 'cacheKey', value ->> 'entityId', value ->> 'variant', value ->> 'sourceUrl',
       value ->> 'relativePath', value ->> 'absolutePath', $now, $now
     FROM json_each($images)`,
    { $images, $now: now },
  );
  // Queued only now, when the table's rows for these keys already name the new paths.
  await queueUnreferencedImages(transaction, toPaths(replaced));
}

const toPaths = (rows: { path: string }[]) => rows.map(({ path }) => path);
