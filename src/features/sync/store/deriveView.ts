/*
 * Derives a filtered and sorted view in memory from the entries of a status view, without a
 * database. Entries pass through one combined filter first; a sort other than the default then
 * gives the survivors new order keys and puts them in that order.
 */
import { DEFAULT_COLLECTION_SORT, type NormalizedCollectionSyncFilters } from '@/domain/collection/filters';
import { collectionSyncOrderKey } from '@/domain/collection/orderKey';
import type { CollectionSyncEntry } from '@/domain/records/collection';
import { type CollectionSyncView, sortEntries } from './views';

/** What the service would send for the filters, worked out from the complete view of their status. */
export function deriveView(
  statusView: CollectionSyncView,
  filters: NormalizedCollectionSyncFilters,
): CollectionSyncView {
  const kept = statusView.entries.filter(createEntryFilter(filters));
  // The default sort keeps the order and keys the status view already has. Any other works on
  // copies, so the entries of statusView keep their own order keys.
  const entries =
    filters.sort === DEFAULT_COLLECTION_SORT
      ? kept
      : sortEntries(kept.map((entry) => ({ ...entry, orderKey: collectionSyncOrderKey(entry, filters.sort) })));
  return {
    entries,
    filters: statusView.filters,
    hasMore: false,
    hasNextPage: false,
    total: entries.length,
    updatedAt: statusView.updatedAt,
  };
}

function createEntryFilter({ status, albumIds, artistIds, memberIds }: NormalizedCollectionSyncFilters) {
  return (entry: CollectionSyncEntry) =>
    entry.status === status &&
    hasAnyOf(albumIds, entry.photocard.albums) &&
    hasAnyOf(artistIds, entry.photocard.artists) &&
    hasAnyOf(memberIds, entry.photocard.members);
}

/**
 * An empty list of wanted ids lets every card pass, even one without items.
 */
const hasAnyOf = (wantedIds: string[], items: { id: string }[] | undefined) =>
  wantedIds.length === 0 || (items ?? []).some(({ id }) => wantedIds.includes(id));
