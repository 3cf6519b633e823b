/*
 * Sorts collection entries by a comparison that is looked up by name in a table, with a default
 * when no sort is given.
 */
import { compareTexts } from '@/core/i18n/compareTexts';
import { DEFAULT_COLLECTION_SORT } from '@/domain/collection/filters';
import type { UserPhotocardSort } from '@/domain/enums/sorting';
import type { CollectionSyncEntry } from '@/domain/records/collection';

type Comparison = (a: CollectionSyncEntry, b: CollectionSyncEntry) => number;

/**
 * A missing or unreadable date parses to NaN, which would upset the sort, so it becomes 0 and
 * falls behind any date after 1970.
 */
const toTime = (date: string | null | undefined) => Date.parse(date ?? '') || 0;

const byFirstName =
  (links: 'artists' | 'albums' | 'members'): Comparison =>
  (a, b) =>
    compareTexts(a.photocard[links][0]?.name ?? '', b.photocard[links][0]?.name ?? '');

/**
 * The `Partial` type makes callers allow for an unknown name, while `satisfies` still demands a
 * comparison for every `UserPhotocardSort`.
 */
const comparisons: Partial<Record<string, Comparison>> = {
  added_at_desc: (a, b) => toTime(b.createdAt) - toTime(a.createdAt),
  album_date_desc: (a, b) => toTime(b.photocard.albums[0]?.releaseDate) - toTime(a.photocard.albums[0]?.releaseDate),
  // Albums decide only between equal artists, and members only between equal albums.
  artist_group_asc: (a, b) =>
    byFirstName('artists')(a, b) || byFirstName('albums')(a, b) || byFirstName('members')(a, b),
} satisfies Record<UserPhotocardSort, Comparison>;

/** Puts the entries of several views into one order. Equals keep their places, and so do all under an unknown sort. */
export function sortCollection(entries: CollectionSyncEntry[], sort: string | null | undefined): CollectionSyncEntry[] {
  const compare = comparisons[sort ?? DEFAULT_COLLECTION_SORT];
  return compare ? [...entries].sort(compare) : entries;
}
