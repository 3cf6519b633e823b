import {
  type CollectionSyncFilters,
  collectionSyncViewKey,
  DEFAULT_COLLECTION_SORT,
  type NormalizedCollectionSyncFilters,
} from '@/domain/collection/filters';
import { collectionSyncOrderKey } from '@/domain/collection/orderKey';
import {
  type CollectionSyncView,
  getStatusViewKey,
  readStoredView,
  readViewRow,
  sortEntries,
  type SqlReader,
} from './views';

/** The filters of the view that holds the cards of these filters: their status alone, if all of it is stored. */
export async function findSource(
  reader: SqlReader,
  accountId: string,
  filters: CollectionSyncFilters,
): Promise<CollectionSyncFilters> {
  const { status } = filters;
  const statusViewKey = getStatusViewKey(status);
  if (collectionSyncViewKey(filters) === statusViewKey) return filters;
  const row = await readViewRow(reader, accountId, statusViewKey);
  // What a rebuild is about to replace is as good.
  const isWhole = row && row.active_cursor !== null && !row.active_has_more && !row.active_has_next_page;
  return isWhole ? { status } : filters;
}

/** What the service would send for the filters, worked out from the complete view of their status. */
export async function readDerivedView(
  reader: SqlReader,
  accountId: string,
  filters: NormalizedCollectionSyncFilters,
): Promise<CollectionSyncView | undefined> {
  const view = await readStoredView(reader, accountId, getStatusViewKey(filters.status), filters);
  if (!view) return undefined;
  const { entries } = view;
  if (filters.sort !== DEFAULT_COLLECTION_SORT) {
    for (const entry of entries) entry.orderKey = collectionSyncOrderKey(entry, filters.sort);
    sortEntries(entries);
  }
  return { ...view, cursor: undefined, hasMore: false, hasNextPage: false, total: entries.length };
}
