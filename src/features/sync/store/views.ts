import { fillPhotocard } from '@/core/api/fillPhotocard';
import type { SqliteTransaction } from '@/core/database/serialQueue';
import { collectionSyncViewKey, type NormalizedCollectionSyncFilters } from '@/domain/collection/filters';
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

/** The entries whose card names one of the ids in the list; every entry, if the list is empty. */
const namesAnyOf = (list: 'albums' | 'artists' | 'members') =>
  `($${list} = '[]' OR EXISTS (
     SELECT 1 FROM json_each(payload_json, '$.photocard.${list}') AS named
     WHERE named.value ->> '$.id' IN (SELECT value FROM json_each($${list}))
   ))`;

/**
 * The active generation, or as much of the staging one as has arrived when there is no other; of that, the entries of
 * these albums, artists and members. What takes long is to hand the entries over, not to find them.
 */
export async function readStoredView(
  reader: SqlReader,
  accountId: string,
  viewKey: string,
  { albumIds = [], artistIds = [], memberIds = [] }: Partial<NormalizedCollectionSyncFilters> = {},
): Promise<CollectionSyncView | undefined> {
  const row = await readViewRow(reader, accountId, viewKey);
  if (!row) return undefined;
  const members = await reader.getAllAsync<{ payload_json: string; order_key_json: string }>(
    `SELECT payload_json, order_key_json
     FROM collection_sync_memberships JOIN collection_sync_sources USING (account_id, photocard_id, status)
     WHERE account_id = $accountId AND view_key = $viewKey AND generation = $generation
       AND ${namesAnyOf('albums')} AND ${namesAnyOf('artists')} AND ${namesAnyOf('members')}`,
    {
      $accountId: accountId,
      $viewKey: viewKey,
      $generation: row.active_generation ?? row.staging_generation,
      $albums: JSON.stringify(albumIds),
      $artists: JSON.stringify(artistIds),
      $members: JSON.stringify(memberIds),
    },
  );
  const entries = members.map((member): CollectionSyncEntry => {
    const entry: StoredEntry = JSON.parse(member.payload_json);
    return { ...entry, photocard: fillPhotocard(entry.photocard), orderKey: JSON.parse(member.order_key_json) };
  });
  return { ...progressFromRow(row), entries: sortEntries(entries) };
}
