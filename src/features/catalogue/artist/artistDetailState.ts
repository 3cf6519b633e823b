import type { ArtistDetail } from '@/domain/records/catalogue';

const ARTIST_DETAIL_SECTION_IDS = ['members', 'albums', 'photocards'] as const;
export type ArtistSectionId = (typeof ARTIST_DETAIL_SECTION_IDS)[number];

/** The sections that have a text filter and an order. */
export type SortedSectionId = Exclude<ArtistSectionId, 'photocards'>;

export const ARTIST_SORTS = {
  members: ['default', 'oldest', 'youngest', 'name'],
  albums: ['newest', 'oldest', 'name'],
} as const;
export type ArtistSort = (typeof ARTIST_SORTS)[SortedSectionId][number];

export type SectionView = { query: string; sort: ArtistSort };

export type ArtistDetailState = Record<SortedSectionId, SectionView> & {
  activeSection: ArtistSectionId;
  /** The cards are read from their first visit on, whichever section is shown later. */
  hasVisitedCards: boolean;
  openSortSheet: SortedSectionId | undefined;
};

export type ArtistDetailAction =
  | { type: 'set-active-section'; section: ArtistSectionId }
  | { type: 'open-sort-sheet'; section: SortedSectionId | undefined }
  | { type: 'change-view'; section: SortedSectionId; changes: Partial<SectionView> };

export const createArtistDetailState = (opensCards: boolean): ArtistDetailState => ({
  activeSection: opensCards ? 'photocards' : 'members',
  hasVisitedCards: opensCards,
  openSortSheet: undefined,
  members: { query: '', sort: 'default' },
  albums: { query: '', sort: 'newest' },
});

export function artistDetailReducer(state: ArtistDetailState, action: ArtistDetailAction): ArtistDetailState {
  switch (action.type) {
    case 'set-active-section':
      return action.section === 'photocards'
        ? { ...state, activeSection: 'photocards', hasVisitedCards: true, openSortSheet: undefined }
        : { ...state, activeSection: action.section };
    case 'open-sort-sheet':
      return { ...state, openSortSheet: action.section };
    case 'change-view':
      return { ...state, [action.section]: { ...state[action.section], ...action.changes } };
  }
}

/** The sections that hold something, with the number on their tab. Former members are listed but not counted. */
export function buildArtistDetailSections({
  members,
  albums,
  photocardsCount,
}: Pick<ArtistDetail, 'members' | 'albums' | 'photocardsCount'>): { id: ArtistSectionId; count: number }[] {
  const sizes = { members: members.length, albums: albums.length, photocards: photocardsCount };
  const counts = { ...sizes, members: members.filter(({ leaveDate }) => !leaveDate).length };
  return ARTIST_DETAIL_SECTION_IDS.filter((id) => sizes[id] > 0).map((id) => ({ id, count: counts[id] }));
}

/** The chosen section where the artist has it, else their first. */
export function getCurrentSection(chosen: ArtistSectionId, sections: readonly { id: ArtistSectionId }[]) {
  return (sections.find(({ id }) => id === chosen) ?? sections[0])?.id ?? 'members';
}
