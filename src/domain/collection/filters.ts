import type { CardStatus } from '@/domain/enums/photocards';

/** What selects and orders one view of a collection. A single id takes the place of the list beside it. */
export interface CollectionSyncFilters {
  status?: CardStatus | null;
  albumId?: string | null;
  albumIds?: readonly string[] | null;
  artistId?: string | null;
  artistIds?: readonly string[] | null;
  memberId?: string | null;
  memberIds?: readonly string[] | null;
  /** Usually one of `USER_PHOTOCARD_SORT_OPTIONS`. */
  sort?: string | null;
}

export interface NormalizedCollectionSyncFilters {
  status?: CardStatus | null;
  albumIds: string[];
  artistIds: string[];
  memberIds: string[];
  sort: string;
}

export const DEFAULT_COLLECTION_SORT = 'added_at_desc';

/** Filters that select the same view become equal. */
export function normalizeCollectionSyncFilters(filters: CollectionSyncFilters): NormalizedCollectionSyncFilters {
  return {
    status: filters.status,
    albumIds: selectedIds(filters.albumId, filters.albumIds),
    artistIds: selectedIds(filters.artistId, filters.artistIds),
    memberIds: selectedIds(filters.memberId, filters.memberIds),
    sort: filters.sort ?? DEFAULT_COLLECTION_SORT,
  };
}

/**
 * The name of a view. Rows on people's devices are stored under it, so its bytes must never change:
 * the members keep their order, and an absent status leaves no trace.
 */
export function collectionSyncViewKey(filters: CollectionSyncFilters): string {
  return JSON.stringify(normalizeCollectionSyncFilters(filters));
}

function selectedIds(single: string | null | undefined, several: readonly string[] | null | undefined): string[] {
  return single ? [single] : [...new Set(several)].sort();
}
