/*
 * Stores the checkpoints and their image rows, and moves a checkpoint through its stages. A run
 * first writes its binders, then the full plan, then images in batches, and at last marks the
 * checkpoint ready, which removes the ready one before it. The writers take a transaction, so a
 * checkpoint and its image rows change together. Wherever image rows are deleted outright, their
 * paths are handed to the deletion queue in the same transaction.
 */
import type { SqliteTransaction } from '@/core/database/serialQueue';
import type { Binder } from '@/domain/records/binders';
import type { Photocard } from '@/domain/records/photocards';
import type { SqlReader } from '@/features/sync/store/views';
import type { SqlParams } from '@/platform/database/types';
import { createImageMatcher, type OfflineImageRequest } from '../images/imageRequests';
import { queueUnreferencedImages } from './ImageDeletionQueue';
import { OF_SCOPE, type ScopeKey, scopeParams } from './scopes';

/*
 * A checkpoint is the record of one run: what it set out to store, and a row for each file that it has secured. An
 * unfinished one is taken up by the next run; the ready one is what the stored copy is checked against.
 */

export type CheckpointKey = ScopeKey & { generation: string };

export type CheckpointImage = OfflineImageRequest & { relativePath: string; absolutePath: string };

export type CheckpointPlan = { binders: Binder[]; photocards: Photocard[]; requests: OfflineImageRequest[] };

type Checkpoint = CheckpointKey & {
  /**
   * Normally goes from 'preparing' through 'images' to 'ready'. A stop sets 'paused' or 'error',
   * and the next write of binders, plan or images takes the checkpoint out of it again.
   */
  status: 'preparing' | 'images' | 'ready' | 'paused' | 'error';
  /**
   * The number of requests in the plan, including pictures that later prove to be gone.
   */
  imageTotal: number;
  /**
   * Follows the number of image rows, not a check of the files themselves.
   */
  imageCompleted: number;
  retryAt: number | null;
  /** The pictures that were gone for good when it was completed. */
  missingImages: OfflineImageRequest[];
};

/**
 * Fixed conditions that go into the query text as they are. 'unfinished' takes in the paused and
 * failed ones too; 'stopped' is only those two.
 */
const STATUS_TESTS = {
  any: 'TRUE',
  ready: "status = 'ready'",
  unfinished: "status <> 'ready'",
  stopped: "status IN ('paused', 'error')",
};

/**
 * A statement that uses this needs the three values from `checkpointParams`; `scopeParams` alone
 * lacks the generation.
 */
export const OF_CHECKPOINT = `${OF_SCOPE} AND generation = $generation`;

export const checkpointParams = (key: CheckpointKey) => ({ ...scopeParams(key), $generation: key.generation });

/**
 * The latest is the one written to last, not the one begun last. Gives undefined if none passes
 * the test.
 */
export async function readLatestCheckpoint(
  reader: SqlReader,
  key: ScopeKey,
  which: keyof typeof STATUS_TESTS,
): Promise<Checkpoint | undefined> {
  const [row] = await reader.getAllAsync<Omit<Checkpoint, 'missingImages'> & { missingImages: string }>(
    `SELECT scope, user_id AS userId, generation, status, image_total AS imageTotal, image_completed AS imageCompleted,
       retry_at AS retryAt, missing_images_json AS missingImages
     FROM offline_sync_checkpoints WHERE ${OF_SCOPE} AND ${STATUS_TESTS[which]} ORDER BY updated_at DESC LIMIT 1`,
    scopeParams(key),
  );
  // The column holds JSON text, which is parsed here so that callers get the requests themselves.
  return row && { ...row, missingImages: JSON.parse(row.missingImages) };
}

export const readCheckpointImages = (reader: SqlReader, key: CheckpointKey) =>
  reader.getAllAsync<CheckpointImage>(
    `SELECT cache_key AS cacheKey, source_url AS sourceUrl, relative_path AS relativePath, absolute_path AS absolutePath
     FROM offline_sync_checkpoint_images WHERE ${OF_CHECKPOINT}`,
    checkpointParams(key),
  );

/**
 * For a generation that already has a row, only the binders, status and times change: its cards,
 * counters and image rows stay until the plan is written.
 */
export const writeBinders = (transaction: SqliteTransaction, key: CheckpointKey, binders: Binder[], now: number) =>
  transaction.runAsync(
    `INSERT INTO offline_sync_checkpoints (scope, user_id, generation, status, binders_json, photocards_json, updated_at)
     VALUES ($scope, $userId, $generation, 'preparing', $binders, '[]', $now)
     ON CONFLICT DO UPDATE SET status = 'preparing', binders_json = $binders, retry_at = NULL, updated_at = $now`,
    { ...checkpointParams(key), $binders: JSON.stringify(binders), $now: now },
  );

/** Drops the pictures that are no longer asked for, or now have another address, and gives those that stay. */
export async function writePlan(
  transaction: SqliteTransaction,
  key: CheckpointKey,
  { binders, photocards, requests }: CheckpointPlan,
  now: number,
): Promise<CheckpointImage[]> {
  // These rows must be read before any are deleted, as they decide both the starting count and
  // what is dropped.
  const images = await readCheckpointImages(transaction, key);
  const isRequested = createImageMatcher(requests);
  const kept = images.filter(isRequested);
  const stale = images.filter((image) => !isRequested(image));

  // The count starts from the rows that stay. With 10 requests and 7 stored images, 2 of them
  // stale, the total is 10 and the completed count 5.
  await transaction.runAsync(
    `INSERT INTO offline_sync_checkpoints
       (scope, user_id, generation, status, binders_json, photocards_json, image_total, image_completed, updated_at)
     VALUES ($scope, $userId, $generation, 'images', $binders, $photocards, $total, $completed, $now)
     ON CONFLICT DO UPDATE SET status = 'images', binders_json = $binders, photocards_json = $photocards,
       image_total = $total, image_completed = $completed, retry_at = NULL, updated_at = $now`,
    {
      ...checkpointParams(key),
      $binders: JSON.stringify(binders),
      $photocards: JSON.stringify(photocards),
      $total: requests.length,
      $completed: kept.length,
      $now: now,
    },
  );
  // The keys travel as one JSON array, so their number does not change the statement, and an empty
  // list deletes nothing. The generation in the condition keeps the same keys in other checkpoints
  // untouched.
  await deleteImageRows(transaction, `${OF_CHECKPOINT} AND cache_key IN (SELECT value FROM json_each($keys))`, {
    ...checkpointParams(key),
    $keys: JSON.stringify(stale.map(({ cacheKey }) => cacheKey)),
  });
  return kept;
}

export async function writeImages(
  transaction: SqliteTransaction,
  key: CheckpointKey,
  images: CheckpointImage[],
  now: number,
): Promise<void> {
  // An image written again for the same checkpoint replaces its row, so a repeated batch does no
  // harm.
  await transaction.runAsync(
    `INSERT OR REPLACE INTO offline_sync_checkpoint_images
       (scope, user_id, generation, cache_key, source_url, relative_path, absolute_path, downloaded_at)
     SELECT $scope, $userId, $generation,
       value ->> 'cacheKey', value ->> 'sourceUrl', value ->> 'relativePath', value ->> 'absolutePath', $now
     FROM json_each($images)`,
    { ...checkpointParams(key), $images: JSON.stringify(images), $now: now },
  );
  // Counts the rows afresh instead of adding the batch size. With 5 rows and a batch of 3, one of
  // them already stored, the result is 7 and not 8.
  await transaction.runAsync(
    `UPDATE offline_sync_checkpoints SET status = 'images', updated_at = $now,
       image_completed = (SELECT count(*) FROM offline_sync_checkpoint_images WHERE ${OF_CHECKPOINT})
     WHERE ${OF_CHECKPOINT}`,
    { ...checkpointParams(key), $now: now },
  );
}

/** Makes it the one ready checkpoint of its scope. */
export async function writeReady(
  transaction: SqliteTransaction,
  key: CheckpointKey,
  missingImages: OfflineImageRequest[],
  now: number,
): Promise<void> {
  await transaction.runAsync(
    `UPDATE offline_sync_checkpoints
     SET status = 'ready', missing_images_json = $missingImages, retry_at = NULL, updated_at = $now
     WHERE ${OF_CHECKPOINT}`,
    { ...checkpointParams(key), $missingImages: JSON.stringify(missingImages), $now: now },
  );
  // The new checkpoint is ready by now too, so its own generation has to be left out. Unfinished
  // checkpoints of other generations are not touched.
  const isReplaced = `${OF_SCOPE} AND status = 'ready' AND generation <> $generation`;
  // The image rows go first, because their condition looks up the replaced generations in the
  // checkpoint table. Once those checkpoints were deleted it would find none, and the image rows
  // would be left behind.
  await deleteImageRows(
    transaction,
    `${OF_SCOPE} AND generation IN (SELECT generation FROM offline_sync_checkpoints WHERE ${isReplaced})`,
    checkpointParams(key),
  );
  await transaction.runAsync(`DELETE FROM offline_sync_checkpoints WHERE ${isReplaced}`, checkpointParams(key));
}

export async function markLatestCheckpointStatus(
  transaction: SqliteTransaction,
  key: ScopeKey,
  { status, retryAt }: { status: 'paused' | 'error'; retryAt: number | null },
  now: number,
): Promise<void> {
  // A run may stop before it has written a checkpoint; then there is nothing to mark. A ready
  // checkpoint is never marked, so the finished copy keeps its status when a later run fails.
  const checkpoint = await readLatestCheckpoint(transaction, key, 'unfinished');
  if (!checkpoint) return;
  await transaction.runAsync(
    `UPDATE offline_sync_checkpoints SET status = $status, retry_at = $retryAt, updated_at = $now WHERE ${OF_CHECKPOINT}`,
    { ...checkpointParams(checkpoint), $status: status, $retryAt: retryAt, $now: now },
  );
}

/** Deletes the scope's checkpoints and its run state. */
export async function deleteScope(transaction: SqliteTransaction, key: ScopeKey): Promise<void> {
  // Without a generation in the condition, the image rows of all the scope's checkpoints go, and
  // their paths reach the queue.
  await deleteImageRows(transaction, OF_SCOPE, scopeParams(key));
  await transaction.runAsync(`DELETE FROM offline_sync_checkpoints WHERE ${OF_SCOPE}`, scopeParams(key));
  await transaction.runAsync(`DELETE FROM offline_sync_state WHERE ${OF_SCOPE}`, scopeParams(key));
}

/**
 * Takes the condition as SQL text, with its values in `params`. `RETURNING` gives the paths of the
 * deleted rows, which could not be read afterwards, and the queue is called only when these rows
 * no longer refer to the files.
 */
async function deleteImageRows(transaction: SqliteTransaction, condition: string, params: SqlParams): Promise<void> {
  const rows = await transaction.getAllAsync<{ path: string }>(
    `DELETE FROM offline_sync_checkpoint_images WHERE ${condition} RETURNING absolute_path AS path`,
    params,
  );
  await queueUnreferencedImages(
    transaction,
    rows.map(({ path }) => path),
  );
}
