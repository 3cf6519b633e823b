/*
 * Holds the rules of the filter sheet as functions without side effects: a reducer that changes
 * the draft, and functions that derive from the draft and the offered choices what counts and what
 * is listed. The draft may hold ids that don't count at present. `getEffectiveSelection` leaves
 * them out, and `buildFilterRows` starts from its result, so the ticks on show and the ids to
 * apply follow the same rule.
 */
import type { CollectionFilterOptions, FilterOption } from '@/domain/records/collection';
import { toggleId } from '@/ui/choices/toggleId';

/**
 * The order here is the order of the sections in the list. Names such as `artistIds`, `artists`
 * and `toggle-artist` are put together from these words, so a new section must fit the fields of
 * the draft and of the choices.
 */
const SECTIONS = ['artist', 'member', 'album'] as const;

export type FilterSection = (typeof SECTIONS)[number];
export type CollapsedSections = Record<FilterSection, boolean>;
export type FilterChoices = Record<keyof CollectionFilterOptions, readonly FilterOption[]>;

/** Each in the order of choosing. */
type FilterSelection<Ids = readonly string[]> = Record<`${FilterSection}Ids`, Ids>;

/** What the collector has chosen in the filter sheet, and not applied yet. */
type FilterDraft = FilterSelection & { collapsedSections: CollapsedSections; searchQuery: string };

export type FilterDraftAction =
  | ({ type: 'open'; collapsedSections: CollapsedSections } & FilterSelection)
  | { type: 'reset'; collapsedSections?: Partial<CollapsedSections> }
  | { type: 'set-search'; value: string }
  | { type: 'clear-search' }
  | { type: `toggle-${FilterSection}`; id: string }
  | { type: 'toggle-section'; section: FilterSection };

export const initialFilterDraft: FilterDraft = {
  artistIds: [],
  memberIds: [],
  albumIds: [],
  collapsedSections: { artist: false, member: true, album: true },
  searchQuery: '',
};

export function filterDraftReducer(draft: FilterDraft, action: FilterDraftAction): FilterDraft {
  switch (action.type) {
    case 'open': {
      const { artistIds, memberIds, albumIds, collapsedSections } = action;
      // Replaces the whole draft, search included, so nothing is left over from an earlier opening
      // that was closed without applying.
      return { artistIds, memberIds, albumIds, collapsedSections, searchQuery: '' };
    }
    case 'reset': {
      // A section that the override doesn't name falls back to its first state: artists unfolded,
      // members and albums folded. Without an override the spread adds nothing.
      const collapsedSections = { ...initialFilterDraft.collapsedSections, ...action.collapsedSections };
      return { ...initialFilterDraft, collapsedSections, searchQuery: draft.searchQuery };
    }
    case 'set-search':
      return { ...draft, searchQuery: action.value };
    case 'clear-search':
      return { ...draft, searchQuery: '' };
    case 'toggle-artist':
      // Members and albums stay untouched, even those that cease to count with this artist.
      // Removing them here would keep them from returning when the tick goes.
      return { ...draft, artistIds: toggleId(draft.artistIds, action.id) };
    case 'toggle-member':
      return { ...draft, memberIds: toggleId(draft.memberIds, action.id) };
    case 'toggle-album':
      return { ...draft, albumIds: toggleId(draft.albumIds, action.id) };
    case 'toggle-section': {
      const { collapsedSections } = draft;
      const { section } = action;
      // Flips the stored state even while a search holds the sections open. The change then shows
      // once the search is cleared.
      return { ...draft, collapsedSections: { ...collapsedSections, [section]: !collapsedSections[section] } };
    }
    default:
      return draft;
  }
}

/** The members or albums of these artists; of no artist in particular, all. */
const narrowToArtists = (options: readonly FilterOption[], artistIds: readonly string[]) =>
  artistIds.length === 0 ? options : options.filter((option) => option.artistIds?.some((id) => artistIds.includes(id)));

/**
 * Filters the ids and not the options, which keeps the order of choosing.
 */
const keepOffered = (ids: readonly string[], options: readonly FilterOption[]) =>
  ids.filter((id) => options.some((option) => option.id === id));

/** The chosen members or albums that belong to one of the chosen artists; all of them while no artist is chosen. */
function pruneSelectedIdsByArtistIds(
  ids: readonly string[],
  options: readonly FilterOption[],
  artistIds: readonly string[],
): string[] {
  return artistIds.length === 0 ? [...ids] : keepOffered(ids, narrowToArtists(options, artistIds));
}

/** What counts of a draft. The draft itself keeps the rest, so a member comes back when their artist does. */
export function getEffectiveSelection(
  draft: FilterSelection,
  { artists, members, albums }: FilterChoices,
): FilterSelection<string[]> {
  // The artists come first, because only those still offered may narrow the rest. If the draft
  // holds nothing but an artist that is gone, this list is empty, and members and albums are
  // treated as if no artist were chosen.
  const artistIds = keepOffered(draft.artistIds, artists);
  return {
    artistIds,
    memberIds: pruneSelectedIdsByArtistIds(keepOffered(draft.memberIds, members), members, artistIds),
    albumIds: pruneSelectedIdsByArtistIds(keepOffered(draft.albumIds, albums), albums, artistIds),
  };
}

/**
 * The section is part of an entry's key, so an artist and an album with the same id stay apart in
 * the one list.
 */
export type FilterRow = { key: string; section: FilterSection } & (
  | { kind: 'header'; count: number; selectedCount: number; isCollapsed: boolean }
  | { kind: 'entry'; option: FilterOption; isSelected: boolean }
);

/** The sheet's list: for each section that has something to show, its header and, unless collapsed, its entries. */
export function buildFilterRows(draft: FilterDraft, choices: FilterChoices): FilterRow[] {
  const selection = getEffectiveSelection(draft, choices);
  const search = draft.searchQuery.toLowerCase();
  // Only decides whether folded sections open. The filter below uses the untrimmed text, so a
  // search for a single blank keeps the folding but lists just names that contain a blank.
  const isSearching = search.trim() !== '';

  return SECTIONS.flatMap((section): FilterRow[] => {
    const all = choices[`${section}s`];
    // Artists are never narrowed by the chosen artists, or a second one could not be ticked. A
    // member or album without `artistIds` drops out as soon as an artist is chosen.
    const offered = section === 'artist' ? all : narrowToArtists(all, selection.artistIds);
    const visible = offered.filter(({ name }) => name.toLowerCase().includes(search));
    // A section without a match loses its header too. With no match anywhere the result is empty,
    // which is how the sheet knows that it has nothing to list.
    if (visible.length === 0) return [];

    const selectedIds = selection[`${section}Ids`];
    const isCollapsed = draft.collapsedSections[section] && !isSearching;
    const entries = (isCollapsed ? [] : visible).map((option): FilterRow => ({
      kind: 'entry',
      key: `${section}-${option.id}`,
      section,
      option,
      isSelected: selectedIds.includes(option.id),
    }));
    // `count` follows the search and `selectedCount` does not: if 5 members are ticked and the
    // search leaves 2 entries, the header carries 2 and 5. A folded section still counts its
    // entries.
    return [
      {
        kind: 'header',
        key: `section-${section}`,
        section,
        count: visible.length,
        selectedCount: selectedIds.length,
        isCollapsed,
      },
      ...entries,
    ];
  });
}
