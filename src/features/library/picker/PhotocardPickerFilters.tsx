/*
 * Connects the picker's filter state to the sort sheet and the filter sheet. Both are controlled:
 * their open flags and values come from `state`, and each change goes back through `dispatch`.
 */
import { CollectionSortSheet } from '@/features/collection/filters/CollectionSortSheet';
import { FilterBottomSheet } from '@/features/collection/filters/FilterBottomSheet';
import type { CollectionFilterAction, CollectionFilterState } from '@/features/collection/filters/filterState';
import { useCollectionFilterOptions } from '@/features/collection/filters/queries';
import { playSelectionHaptic } from '@/platform/haptics';

interface PhotocardPickerFiltersProps {
  state: CollectionFilterState;
  dispatch: (action: CollectionFilterAction) => void;
  userId: string;
  /**
   * Holds back the query for the options and keeps both sheets shut, whatever the open flags in
   * `state` say.
   */
  enabled: boolean;
}

/** The two sheets that open above the picker. */
export function PhotocardPickerFilters({ state, dispatch, userId, enabled }: PhotocardPickerFiltersProps) {
  // Asks for the options of the cards under the `have` status. The result is spread into the
  // filter sheet first, so the explicit props after it win over equal names.
  const options = useCollectionFilterOptions(userId, 'have', { enabled });
  return (
    <>
      <CollectionSortSheet
        open={enabled && state.sortOpen}
        onOpenChange={(open) => dispatch({ type: 'open-sort', open })}
        sort={state.sort}
        onSortChange={(value) => {
          playSelectionHaptic();
          dispatch({ type: 'set-sort', value });
        }}
      />
      <FilterBottomSheet
        {...options}
        open={enabled && state.filterOpen}
        onOpenChange={(open) => dispatch({ type: 'open-filter', open })}
        selectedArtistIds={state.selectedArtistIds}
        selectedMemberIds={state.selectedMemberIds}
        selectedAlbumIds={state.selectedAlbumIds}
        onApply={(artistIds, memberIds, albumIds) =>
          dispatch({ type: 'apply-filters', artistIds, memberIds, albumIds })
        }
      />
    </>
  );
}
