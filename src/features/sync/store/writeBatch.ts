/*
 * Writes one batch of a synced list into the view tables, inside a transaction that the caller
 * provides. The batch is first matched to a side of the view: a reset starts the staging side, and
 * later batches continue it until one has no more to follow, whereupon staging replaces active.
 * Without a rebuild, batches go straight to the active side. Cards are stored once per account and
 * linked to views by memberships, so cards that no membership names are deleted at the end.
 */
import type { SqliteTransaction } from '@/core/database/serialQueue';
import { collectionSyncViewKey, type NormalizedCollectionSyncFilters } from '@/domain/collection/filters';
import type { CollectionSyncBatch, CollectionSyncEntry } from '@/domain/records/collection';
import type { ViewRow, ViewSide } from './tables';

type BatchWrite = {
  accountId: string;
  filters: NormalizedCollectionSyncFilters;
  /** The view as it stands before the batch. */
  row: ViewRow | undefined;
  batch: CollectionSyncBatch;
  now: number;
};

type Target = { side: ViewSide; filterOptionsJson: string };

/** One generation of one view, as statement parameters. */
type Generation = { $accountId: string; $viewKey: string; $generation: string };

const IN_VIEW = 'account_id = $accountId AND view_key = $viewKey';

/** Stores one batch of a view. Fails when the batch belongs to another generation than the one that is being filled. */
export async function writeBatch(transaction: SqliteTransaction, write: BatchWrite): Promise<void> {
  const { accountId, filters, row, batch, now } = write;
  // Comes before the first statement, so a batch of the wrong generation throws with nothing
  // written. It relies on row being the current state of the view.
  const target = resolveTarget(row, batch);
  const generation = { $accountId: accountId, $viewKey: collectionSyncViewKey(filters), $generation: batch.generation };
  // Entries of another status than the view's are not stored, though batch.total is still saved as
  // it came.
  const entries = batch.entries.filter((entry) => entry.status === filters.status);
  const removedIds = batch.removedIds ?? [];
  // A reset that fits in one batch is staged and promoted within the same call. Only hasMore
  // counts here: a view can become active while hasNextPage is still true.
  const endsRebuild = target.side === 'staging' && !batch.hasMore;

  if (batch.reset) await clearResetGeneration(transaction, generation, row?.staging_generation ?? null);
  if (entries.length > 0) {
    await upsertSources(transaction, accountId, entries, now);
    await upsertMemberships(transaction, generation, entries);
  }
  // After the entries: a card that is both sent and removed is gone.
  if (removedIds.length > 0) await removeMemberships(transaction, generation, removedIds);
  await updateView(transaction, generation, target, write);
  // Has to follow updateView, which puts the cursor, flags and total of this batch in the staging
  // columns that are copied here.
  if (endsRebuild) await promoteStaging(transaction, generation);
  await upsertRevision(transaction, generation, batch.revision);
  // It looks at every card of the account, which a batch that only adds can spare.
  if (batch.reset || endsRebuild || removedIds.length > 0) await pruneSources(transaction, accountId);
}

function resolveTarget(row: ViewRow | undefined, { reset, generation }: CollectionSyncBatch): Target {
  // A reset goes to staging even when the view is new. Filter options already known are carried
  // over for a batch that brings none; the text 'null' stands for no options.
  if (reset) {
    return { side: 'staging', filterOptionsJson: row?.staging_filters_json ?? row?.active_filters_json ?? 'null' };
  }
  // An unfinished rebuild takes all batches without a reset. With active 'a' and staging 'b', a
  // batch of 'a' is refused as well.
  if (row && row.staging_generation !== null) {
    if (row.staging_generation !== generation) {
      throw new Error('Collection sync generation changed while a rebuild was in progress');
    }
    return { side: 'staging', filterOptionsJson: row.staging_filters_json ?? 'null' };
  }
  if (row && row.active_generation !== null && row.active_generation !== generation) {
    throw new Error('Collection sync generation does not match the active view');
  }
  // Also reached by the first batch of a new view without a reset, which becomes readable at once.
  return { side: 'active', filterOptionsJson: row?.active_filters_json ?? 'null' };
}

/**
 * Removes what an abandoned rebuild left, and anything already stored under the new generation, so
 * that a repeated reset starts empty. A null $abandoned matches no row in the IN list.
 */
function clearResetGeneration(transaction: SqliteTransaction, generation: Generation, abandoned: string | null) {
  return transaction.runAsync(
    `DELETE FROM collection_sync_memberships WHERE ${IN_VIEW} AND generation IN ($generation, $abandoned)`,
    { ...generation, $abandoned: abandoned },
  );
}

// The rows of a batch travel as one JSON parameter: a statement for each row takes four times as long. Without the
// "WHERE true", SQLite reads the ON of such an upsert as that of a join.

function upsertSources(transaction: SqliteTransaction, accountId: string, entries: CollectionSyncEntry[], now: number) {
  // The payload is a text within the JSON, so that it is stored exactly as it is written here.
  const rows = entries.map((entry) => [entry.photocardId, entry.status, JSON.stringify(entry, withoutOrderKey)]);
  return transaction.runAsync(
    `INSERT INTO collection_sync_sources (account_id, photocard_id, status, payload_json, updated_at)
     SELECT $accountId, value ->> 0, value ->> 1, value ->> 2, $updatedAt FROM json_each($rows) WHERE true
     ON CONFLICT (account_id, photocard_id, status)
     DO UPDATE SET payload_json = excluded.payload_json, updated_at = excluded.updated_at`,
    { $accountId: accountId, $updatedAt: now, $rows: JSON.stringify(rows) },
  );
}

/**
 * Returning undefined makes JSON.stringify drop the property. The order key depends on the view,
 * while the payload is shared by all views.
 */
const withoutOrderKey = (name: string, value: unknown) => (name === 'orderKey' ? undefined : value);

/**
 * A card that is sent again keeps its one membership and takes the new order key, which may move
 * it within the list.
 */
function upsertMemberships(transaction: SqliteTransaction, generation: Generation, entries: CollectionSyncEntry[]) {
  const rows = entries.map((entry) => [entry.photocardId, entry.status, JSON.stringify(entry.orderKey)]);
  return transaction.runAsync(
    `INSERT INTO collection_sync_memberships (account_id, view_key, generation, photocard_id, status, order_key_json)
     SELECT $accountId, $viewKey, $generation, value ->> 0, value ->> 1, value ->> 2 FROM json_each($rows) WHERE true
     ON CONFLICT (account_id, view_key, generation, photocard_id, status)
     DO UPDATE SET order_key_json = excluded.order_key_json`,
    { ...generation, $rows: JSON.stringify(rows) },
  );
}

/**
 * Takes the cards out of this generation of this view only. Their sources stay until pruneSources
 * finds them without a membership.
 */
function removeMemberships(transaction: SqliteTransaction, generation: Generation, photocardIds: string[]) {
  return transaction.runAsync(
    `DELETE FROM collection_sync_memberships
     WHERE ${IN_VIEW} AND generation = $generation AND photocard_id IN (SELECT value FROM json_each($photocardIds))`,
    { ...generation, $photocardIds: JSON.stringify(photocardIds) },
  );
}

function updateView(
  transaction: SqliteTransaction,
  generation: Generation,
  { side, filterOptionsJson }: Target,
  { filters, batch, now }: BatchWrite,
) {
  // The columns and the values below pair up by position, eight of each, so they must change
  // together. The other side is not named: an existing row keeps it, and a new row gets its
  // defaults.
  const columns = `filters_json, ${side}_generation, ${side}_cursor, ${side}_has_more, ${side}_has_next_page,
    ${side}_total, ${side}_filters_json, updated_at`;
  const values = '$filtersJson, $generation, $cursor, $hasMore, $hasNextPage, $total, $filterOptionsJson, $updatedAt';
  return transaction.runAsync(
    `INSERT INTO collection_sync_views (account_id, view_key, ${columns}) VALUES ($accountId, $viewKey, ${values})
     ON CONFLICT (account_id, view_key) DO UPDATE SET (${columns}) = (${values})`,
    {
      ...generation,
      $filtersJson: JSON.stringify(filters),
      $cursor: batch.cursor,
      $hasMore: batch.hasMore ? 1 : 0,
      $hasNextPage: batch.hasNextPage ? 1 : 0,
      $total: batch.total,
      $filterOptionsJson: batch.filters ? JSON.stringify(batch.filters) : filterOptionsJson,
      $updatedAt: now,
    },
  );
}

async function promoteStaging(transaction: SqliteTransaction, generation: Generation) {
  // Drops the memberships of the generation that was active until now.
  await transaction.runAsync(
    `DELETE FROM collection_sync_memberships WHERE ${IN_VIEW} AND generation <> $generation`,
    generation,
  );
  // One UPDATE can both copy and clear staging, because SQLite works out all right-hand sides from
  // the old row before it assigns any.
  await transaction.runAsync(
    `UPDATE collection_sync_views SET
       active_generation = staging_generation, staging_generation = NULL,
       active_cursor = staging_cursor, staging_cursor = NULL,
       active_has_more = staging_has_more, staging_has_more = 0,
       active_has_next_page = staging_has_next_page, staging_has_next_page = 0,
       active_total = staging_total, staging_total = 0,
       active_filters_json = staging_filters_json, staging_filters_json = NULL
     WHERE ${IN_VIEW} AND staging_generation = $generation`,
    generation,
  );
}

async function upsertRevision(transaction: SqliteTransaction, { $accountId, $viewKey }: Generation, revision: string) {
  // The service has begun to count anew: the higher numbers of other views would pass for the latest from now on.
  if (revision === '0') {
    // Were another view left at '7' while this one restarts at '0', areStatusViewsCurrent would
    // take this one for outdated. Views that lose their revision here don't count as current until
    // their next batch.
    await transaction.runAsync(
      "DELETE FROM collection_sync_revisions WHERE account_id = $accountId AND revision <> '0'",
      { $accountId },
    );
  }
  await transaction.runAsync(
    `INSERT INTO collection_sync_revisions (account_id, view_key, revision) VALUES ($accountId, $viewKey, $revision)
     ON CONFLICT (account_id, view_key) DO UPDATE SET revision = excluded.revision`,
    { $accountId, $viewKey, $revision: revision },
  );
}

/**
 * A card survives as long as any view or generation of the account holds it, so the active list
 * stays intact while a rebuild is filling staging. Memberships must be deleted before this runs.
 */
function pruneSources(transaction: SqliteTransaction, accountId: string) {
  return transaction.runAsync(
    `DELETE FROM collection_sync_sources AS source
     WHERE account_id = $accountId AND NOT EXISTS (
       SELECT 1 FROM collection_sync_memberships
       WHERE account_id = source.account_id AND photocard_id = source.photocard_id AND status = source.status
     )`,
    { $accountId: accountId },
  );
}
