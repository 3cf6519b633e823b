/*
 * Keeps the applied filters, the sort order and the open state of both sheets for one list in a
 * single reducer. The ids here are the applied ones; ticks in an open filter sheet live in that
 * sheet's own draft and arrive together through `apply-filters`.
 */
import { useReducer } from 'react';
import { DEFAULT_COLLECTION_SORT } from '@/domain/collection/filters';
import type { UserPhotocardSort } from '@/domain/enums/sorting';

/** How one list of a collection is sorted and narrowed. An empty selection narrows nothing. */
export interface CollectionFilterState {
  filterOpen: boolean;
  selectedAlbumIds: string[];
  selectedArtistIds: string[];
  selectedMemberIds: string[];
  sort: UserPhotocardSort;
  sortOpen: boolean;
}

export type CollectionFilterAction =
  | { type: 'apply-filters'; albumIds: string[]; artistIds: string[]; memberIds: string[] }
  | { type: 'open-filter'; open: boolean }
  | { type: 'open-sort'; open: boolean }
  | { type: 'set-sort'; value: UserPhotocardSort };

const initialCollectionFilterState: CollectionFilterState = {
  filterOpen: false,
  selectedAlbumIds: [],
  selectedArtistIds: [],
  selectedMemberIds: [],
  sort: DEFAULT_COLLECTION_SORT,
  sortOpen: false,
};

function collectionFilterReducer(state: CollectionFilterState, action: CollectionFilterAction): CollectionFilterState {
  switch (action.type) {
    // Replaces all three lists in one update, so no render sees new artists beside old members.
    // `filterOpen` stays as it is: `FilterBottomSheet` asks to be closed through `onOpenChange`
    // right after `onApply`.
    case 'apply-filters':
      return {
        ...state,
        selectedAlbumIds: action.albumIds,
        selectedArtistIds: action.artistIds,
        selectedMemberIds: action.memberIds,
      };
    case 'open-filter':
      return { ...state, filterOpen: action.open };
    case 'open-sort':
      return { ...state, sortOpen: action.open };
    case 'set-sort':
      // Closes the sort sheet in the same update, so the choice needs no second action.
      return { ...state, sort: action.value, sortOpen: false };
    default:
      return state;
  }
}

/**
 * Neither the sort order nor an open sheet counts as a filter. Two artists and one album give 3,
 * hence true.
 */
export const hasActiveFilters = (state: CollectionFilterState): boolean =>
  state.selectedAlbumIds.length + state.selectedArtistIds.length + state.selectedMemberIds.length > 0;

/** Lives as long as the list that it belongs to. */
export const useCollectionFilterState = () => useReducer(collectionFilterReducer, initialCollectionFilterState);
