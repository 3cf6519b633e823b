/*
 * Works out how much of a user's library and HD pictures is stored for offline use, by holding the
 * checkpoints against the stored rows and the files on disk. It writes nothing. The library check
 * starts from the run state and the ready checkpoint, counts the files, and turns to the further
 * queries only when the counts agree. The HD check builds its requests from the cards as they are
 * now and looks for them among the checkpoint's files. Both take their cards from the same merged
 * list of binder slots and collected cards.
 */
import { ALL_CARD_STATUSES } from '@/domain/enums/photocards';
import { getStatusViewKey, type SqlReader } from '@/features/sync/store/views';
import { findFileSizes, type GetFileSize } from '../images/fileSizes';
import {
  buildCollectionHdImageRequests,
  buildCollectionImageRequests,
  createImageMatcher,
  getMissingCollectionImageRequirements,
  type OfflineImageRequest,
  type PicturedCard,
} from '../images/imageRequests';
import {
  type CheckpointKey,
  checkpointParams,
  OF_CHECKPOINT,
  readCheckpointImages,
  readLatestCheckpoint,
} from './checkpoints';
import { readRunState } from './runState';
import { OFFLINE_HD_IMAGE_SCOPE, OFFLINE_LIBRARY_SYNC_SCOPE } from './scopes';

export type OfflineAvailability = {
  /** The last completed run, the stored binders, the collection and the files all agree. */
  available: boolean;
  /**
   * With a ready checkpoint this counts the files found; before that it is the counter of the
   * latest checkpoint.
   */
  completed: number;
  /**
   * Null while no total is known. With a ready checkpoint, pictures that were gone for good are
   * already taken off.
   */
  total: number | null;
  /** The last run failed, whatever an earlier one has left. */
  failed: boolean;
  lastCompletedAt: number | null;
  retryAt: number | null;
};

export type OfflineHdAvailability = {
  /**
   * 'paused' also stands for no checkpoint at all, and for one still preparing or fetching images.
   */
  phase: 'ready' | 'paused' | 'error';
  completed: number;
  /**
   * Still includes pictures that are gone for good, so the phase can be 'ready' with 9 completed
   * of 10.
   */
  total: number;
  /**
   * Adds up the checkpoint's files that were found, even those the present cards no longer ask
   * for.
   */
  bytes: number;
  /** Files of any account still wait to be deleted. */
  cleanupPending: boolean;
  retryAt: number | null;
};

/**
 * Bound as one JSON array for `json_each`, whose `key` is then the position of the status in the
 * list.
 */
const STATUS_VIEW_KEYS = JSON.stringify(ALL_CARD_STATUSES.map(getStatusViewKey));

export async function getAvailability(
  reader: SqlReader,
  userId: string,
  getSize: GetFileSize,
): Promise<OfflineAvailability> {
  const key = { scope: OFFLINE_LIBRARY_SYNC_SCOPE, userId } as const;
  const state = await readRunState(reader, key);
  const ready = await readLatestCheckpoint(reader, key, 'ready');
  // A ready checkpoint wins over a newer unfinished one, so the numbers describe the finished copy
  // while another run is at work.
  const latest = ready ?? (await readLatestCheckpoint(reader, key, 'any'));
  const lastRun = {
    failed: state?.status === 'failed',
    lastCompletedAt: state?.lastCompletedAt ?? null,
    retryAt: state?.retryAt ?? latest?.retryAt ?? null,
  };
  if (!ready) {
    // Until a run has planned its pictures, their number stands at 0.
    return { ...lastRun, available: false, completed: latest?.imageCompleted ?? 0, total: latest?.imageTotal || null };
  }

  const images = await readCheckpointImages(reader, ready);
  // A failed size lookup becomes null, so that one unreadable file does not reject the whole
  // check.
  const sizes = await findFileSizes(images, (path) => getSize(path).catch(() => null));
  const completed = images.filter(({ absolutePath }) => sizes.has(absolutePath)).length;
  // With 10 pictures planned and 2 gone for good, the total is 8, and both the stored counter and
  // the files found must come to 8.
  const total = ready.imageTotal - ready.missingImages.length;
  // The order matters for cost: `&&` stops at the first mismatch, so the three checks against the
  // database run only once the counters and files agree.
  const available =
    lastRun.lastCompletedAt !== null &&
    ready.imageCompleted === total &&
    completed === total &&
    (await hasPersistedSnapshotData(reader, ready)) &&
    (await hasCompleteCollectionViews(reader, userId)) &&
    (await hasCurrentImageManifest(reader, userId, [...images, ...ready.missingImages]));
  return { ...lastRun, available, completed, total };
}

export async function getHdAvailability(
  reader: SqlReader,
  userId: string,
  getSize: GetFileSize,
): Promise<OfflineHdAvailability> {
  const checkpoint = await readLatestCheckpoint(reader, { scope: OFFLINE_HD_IMAGE_SCOPE, userId }, 'any');
  const images = checkpoint ? await readCheckpointImages(reader, checkpoint) : [];
  const requests = buildCollectionHdImageRequests(await readImagePhotocards(reader, userId));
  const queued = await reader.getAllAsync('SELECT 1 FROM offline_image_deletions LIMIT 1');
  const sizes = await findFileSizes(images, getSize);

  // The checkpoint may be older than the cards, so its files and its missing pictures count only
  // if they are still requested. With 10 requests, 9 files and 1 picture gone, 9 + 1 = 10 makes it
  // ready; one newly added card breaks the sum.
  const isRequested = createImageMatcher(requests);
  const completed = images.filter((image) => isRequested(image) && sizes.has(image.absolutePath)).length;
  const goneCount = checkpoint?.missingImages.filter(isRequested).length ?? 0;
  const isReady = checkpoint?.status === 'ready' && completed + goneCount === requests.length;
  const unfinishedPhase = checkpoint?.status === 'error' ? 'error' : 'paused';
  return {
    phase: isReady ? 'ready' : unfinishedPhase,
    completed,
    total: requests.length,
    bytes: [...sizes.values()].reduce((sum, size) => sum + size, 0),
    cleanupPending: queued.length > 0,
    retryAt: checkpoint?.retryAt ?? null,
  };
}

/** The larger part of a card is its links, which would cost the app's thread the most to parse. */
const PICTURED_CARD = `json_remove(payload_json -> 'photocard', '$.artists', '$.members', '$.albums', '$.versions', '$.pobs')`;

/** The different cards of the user's stored binders and status views. Of several records the run's choice counts. */
export async function readImagePhotocards(reader: SqlReader, userId: string): Promise<PicturedCard[]> {
  // The type test leaves out slots without a card, where the path is absent or a JSON null.
  const inBinders = await reader.getAllAsync<{ card: string }>(
    `SELECT ${PICTURED_CARD} AS card FROM offline_binder_slots
     WHERE user_id = $userId AND json_type(payload_json, '$.photocard') = 'object'`,
    { $userId: userId },
  );
  // `CROSS JOIN` makes SQLite keep the written join order, starting from the few wanted keys. Only
  // members of a view's active generation count, and the sort by `wanted.key` fixes which record
  // comes last for a card in several views.
  const collected = await reader.getAllAsync<{ card: string }>(
    `SELECT ${PICTURED_CARD} AS card
     FROM json_each($viewKeys) AS wanted
     CROSS JOIN collection_sync_views ON view_key = wanted.value
     CROSS JOIN collection_sync_memberships USING (account_id, view_key)
     CROSS JOIN collection_sync_sources USING (account_id, photocard_id, status)
     WHERE account_id = $userId AND generation = active_generation
     ORDER BY wanted.key`,
    { $userId: userId, $viewKeys: STATUS_VIEW_KEYS },
  );
  const cards = [...inBinders, ...collected].map(({ card }): PicturedCard => JSON.parse(card));
  // A `Map` keeps the last value set for a key, at the place of the first. A card in a binder and
  // in two views therefore yields one entry, with the record from the later view.
  return [...new Map(cards.map((card) => [card.id, card])).values()];
}

/** Whether the user's rows are exactly those that the checkpoint's run set out to store. */
async function hasPersistedSnapshotData(reader: SqlReader, key: CheckpointKey): Promise<boolean> {
  // `EXCEPT` in both directions proves the two sets equal: a row lacking on either side makes one
  // of them non-empty. It treats NULLs as equal, so the unused columns and empty slots compare
  // properly. Cards are tested one way only, because their table is shared and may hold cards of
  // other accounts.
  const [row] = await reader.getAllAsync<{ isEqual: number }>(
    `WITH checkpoint AS (SELECT * FROM offline_sync_checkpoints WHERE ${OF_CHECKPOINT}),
       binder AS MATERIALIZED (SELECT value ->> 'id' AS binder_id, value AS record FROM checkpoint, json_each(binders_json)),
       page AS MATERIALIZED (
         SELECT binder_id, value ->> 'id' AS page_id, value ->> 'position' AS position, value AS page_record
         FROM binder, json_each(record, '$.pages')
       ),
       expected AS (
         SELECT 'binder', binder_id, NULL, NULL, NULL FROM binder
         UNION ALL SELECT 'page', binder_id, page_id, position, NULL FROM page
         UNION ALL SELECT 'slot', binder_id, page_id, value ->> 'slotIndex', value ->> 'photocardId'
           FROM page, json_each(page_record, '$.slots')
       ),
       stored AS (
         SELECT 'binder', binder_id, NULL, NULL, NULL FROM offline_binders WHERE user_id = $userId
         UNION ALL SELECT 'page', binder_id, page_id, position, NULL FROM offline_binder_pages WHERE user_id = $userId
         UNION ALL SELECT 'slot', binder_id, page_id, slot_index, photocard_id
           FROM offline_binder_slots WHERE user_id = $userId
       )
     SELECT NOT EXISTS (SELECT * FROM expected EXCEPT SELECT * FROM stored)
       AND NOT EXISTS (SELECT * FROM stored EXCEPT SELECT * FROM expected)
       AND NOT EXISTS (
         SELECT value ->> 'id' FROM checkpoint, json_each(photocards_json) EXCEPT SELECT photocard_id FROM offline_photocards
       ) AS isEqual`,
    checkpointParams(key),
  );
  return row?.isEqual === 1;
}

async function hasCompleteCollectionViews(reader: SqlReader, accountId: string): Promise<boolean> {
  // Gives one row for each complete view, and none at all while the account is marked dirty. A
  // view counts only if its last page has been reached and its total equals the members that have
  // a source record: a total of 30 with 29 such members drops it.
  const completeViews = await reader.getAllAsync(
    `SELECT 1 FROM collection_sync_views AS list
     WHERE account_id = $accountId AND view_key IN (SELECT value FROM json_each($viewKeys))
       AND NOT EXISTS (SELECT 1 FROM collection_sync_dirty_accounts WHERE account_id = $accountId)
       AND active_cursor IS NOT NULL AND active_generation IS NOT NULL
       AND NOT active_has_more AND NOT active_has_next_page
       AND active_total = (
         SELECT count(*) FROM collection_sync_memberships JOIN collection_sync_sources USING (account_id, photocard_id, status)
         WHERE account_id = $accountId AND view_key = list.view_key AND generation = list.active_generation
       )`,
    { $accountId: accountId, $viewKeys: STATUS_VIEW_KEYS },
  );
  // A view that has no row yet is noticed only by this count.
  return completeViews.length === ALL_CARD_STATUSES.length;
}

/** Whether the pictures that the cards need now are the ones that the run has dealt with. */
async function hasCurrentImageManifest(reader: SqlReader, userId: string, settled: OfflineImageRequest[]) {
  const cards = await readImagePhotocards(reader, userId);
  if (getMissingCollectionImageRequirements(cards).length > 0) return false;
  const requests = buildCollectionImageRequests(cards);
  // The length test catches settled pictures that are no longer needed: 4 requests may all match
  // among 5 settled ones, yet the sets differ.
  return requests.length === settled.length && requests.every(createImageMatcher(settled));
}
