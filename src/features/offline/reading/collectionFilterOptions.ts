/*
 * Works out the albums, artists and members by which a collection can be filtered, each with a
 * count. An entry becomes a small set of options that count 1, and the step that adds them up is
 * the same one that joins the finished lists of several views.
 */
import { compareTexts } from '@/core/i18n/compareTexts';
import type { CatalogueLink } from '@/domain/records/catalogue';
import type { CollectionFilterOptions, CollectionSyncEntry, FilterOption } from '@/domain/records/collection';

const compareFilterOptions = (a: FilterOption, b: FilterOption) => b.count - a.count || compareTexts(a.name, b.name);

/** One option for each id with the sum of its counts, the most frequent first. */
function sumOptions(options: FilterOption[]): FilterOption[] {
  const sums = new Map<string, FilterOption>();
  for (const option of options) {
    const earlier = sums.get(option.id);
    const count = (earlier?.count ?? 0) + option.count;
    // The later option replaces the name and artist ids, but the first image that isn't empty is
    // kept. Counts 2 and 1 with images '' and 'b' give count 3 and image 'b'.
    sums.set(option.id, { ...option, count, image: earlier?.image || option.image });
  }
  return [...sums.values()].sort(compareFilterOptions);
}

export const mergeCollectionFilters = (lists: CollectionFilterOptions[]): CollectionFilterOptions => ({
  albums: sumOptions(lists.flatMap(({ albums }) => albums)),
  artists: sumOptions(lists.flatMap(({ artists }) => artists)),
  members: sumOptions(lists.flatMap(({ members }) => members)),
});

function toOption({ id, name, image }: CatalogueLink, artists: { id?: string }[] = []): FilterOption {
  // An artist without an id gives an empty array, which `flatMap` drops.
  return { id, name, image: image ?? '', count: 1, artistIds: artists.flatMap((artist) => artist.id ?? []) };
}

/** For a view that came without options of its own. */
export const buildCollectionFilters = (entries: CollectionSyncEntry[]): CollectionFilterOptions =>
  mergeCollectionFilters(
    entries.map(({ photocard: { albums, artists, members } }) => ({
      albums: albums.map((album) => toOption(album, album.artists)),
      artists: artists.map((artist) => toOption(artist)),
      members: members.map((member) => toOption(member)),
    })),
  );
