import type { SqliteTransaction } from '@/core/database/serialQueue';
import { collectionSyncViewKey } from '@/domain/collection/filters';
import { compareCollectionSyncKeys } from '@/domain/collection/orderKey';
import type { CardStatus } from '@/domain/enums/photocards';
import type { CollectionFilterOptions, CollectionSyncEntry } from '@/domain/records/collection';
import type { ViewRow } from './tables';

/** How far a view is stored. While a rebuild transfers, cursor and flags are the rebuild's. */
export type CollectionSyncProgress = {
  filters?: CollectionFilterOptions;
  cursor?: string;
  hasMore: boolean;
  hasNextPage: boolean;
  total: number;
  updatedAt: number;
};

export type CollectionSyncView = CollectionSyncProgress & { entries: CollectionSyncEntry[] };

/** An entry apart from any view: its order key belongs to its membership. */
export type StoredEntry = Omit<CollectionSyncEntry, 'orderKey'>;

/** The connection inside a queued task, or a transaction. */
export type SqlReader = Pick<SqliteTransaction, 'getAllAsync'>;

/** The key of the view that holds all cards of a status, in the default order. */
export const getStatusViewKey = (status: CardStatus | null | undefined): string => collectionSyncViewKey({ status });

export const isCompleteView = (progress: CollectionSyncProgress | undefined): boolean =>
  progress?.cursor !== undefined && !progress.hasMore && !progress.hasNextPage;

export const sortEntries = (entries: CollectionSyncEntry[]): CollectionSyncEntry[] =>
  entries.sort((a, b) => compareCollectionSyncKeys(a.orderKey, b.orderKey));

export function progressFromRow(row: ViewRow): CollectionSyncProgress {
  const shown = row.active_generation === null ? 'staging' : 'active';
  const isRebuilding = row.staging_generation !== null && row.staging_has_more !== 0;
  const continued = isRebuilding ? 'staging' : shown;
  return {
    filters: parseFilterOptions(row[`${shown}_filters_json`]),
    cursor: row[`${continued}_cursor`] ?? undefined,
    hasMore: row[`${continued}_has_more`] !== 0,
    hasNextPage: row[`${continued}_has_next_page`] !== 0,
    total: row[`${shown}_total`],
    updatedAt: row.updated_at,
  };
}

function parseFilterOptions(json: string | null): CollectionFilterOptions | undefined {
  try {
    return JSON.parse(json ?? 'null') ?? undefined;
  } catch {
    return undefined;
  }
}

export async function readViewRow(reader: SqlReader, accountId: string, viewKey: string): Promise<ViewRow | undefined> {
  const [row] = await reader.getAllAsync<ViewRow>(
    'SELECT * FROM collection_sync_views WHERE account_id = $accountId AND view_key = $viewKey',
    { $accountId: accountId, $viewKey: viewKey },
  );
  return row;
}

/** The active generation, or as much of the staging one as has arrived when there is no other. */
export async function readStoredView(
  reader: SqlReader,
  accountId: string,
  viewKey: string,
): Promise<CollectionSyncView | undefined> {
  const row = await readViewRow(reader, accountId, viewKey);
  if (!row) return undefined;
  const members = await reader.getAllAsync<{ payload_json: string; order_key_json: string }>(
    `SELECT payload_json, order_key_json
     FROM collection_sync_memberships JOIN collection_sync_sources USING (account_id, photocard_id, status)
     WHERE account_id = $accountId AND view_key = $viewKey AND generation = $generation`,
    { $accountId: accountId, $viewKey: viewKey, $generation: row.active_generation ?? row.staging_generation },
  );
  const entries = members.map((member): CollectionSyncEntry => ({
    ...JSON.parse(member.payload_json),
    orderKey: JSON.parse(member.order_key_json),
  }));
  return { ...progressFromRow(row), entries: sortEntries(entries) };
}
