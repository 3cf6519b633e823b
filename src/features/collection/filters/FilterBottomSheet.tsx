/*
 * Shows a sheet in which ticks and a search text are gathered in a draft, apart from the applied
 * selection that comes in as props. Opening copies the applied ids into the draft. Presses on
 * reset, in the search field and in `FilterList` reach the reducer as actions, and each render
 * derives the rows anew from the draft and the choices. Closing by any way but the main button
 * leaves `onApply` uncalled, and the next opening overwrites the draft.
 */
import { useReducer, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { playImpactHaptic } from '@/platform/haptics';
import { Button } from '@/ui/forms/Button';
import { MainButton } from '@/ui/forms/MainButton';
import { OptionsQueryStatus } from '@/ui/forms/multi-select/OptionsQueryStatus';
import { SearchField } from '@/ui/forms/SearchField';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { HeaderDragSheet } from '@/ui/sheet/HeaderDragSheet';
import { SheetTitle } from '@/ui/sheet/SheetTitleRow';
import {
  buildFilterRows,
  type CollapsedSections,
  type FilterChoices,
  filterDraftReducer,
  getEffectiveSelection,
  initialFilterDraft,
} from './filterDraft';
import { FilterList } from './FilterList';

interface FilterBottomSheetProps extends FilterChoices {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /**
   * The three lists of ids are copied at the moment of opening. A change to them while the sheet
   * is open doesn't reach the draft.
   */
  selectedArtistIds: readonly string[];
  selectedMemberIds: readonly string[];
  selectedAlbumIds: readonly string[];
  onApply: (artistIds: string[], memberIds: string[], albumIds: string[]) => void;
  /** The choices are loading for the first time. */
  isLoading?: boolean;
  /** The choices failed to load; `onRetry` loads them again. */
  isError?: boolean;
  onRetry?: () => void;
  /** The choices wait for a connection. */
  isPaused?: boolean;
  /** Wins over the rule that members and albums begin collapsed unless some are applied, also after a reset. */
  collapsedSectionsOverride?: Partial<CollapsedSections>;
}

/** Narrows a list of cards to artists, members and albums. Every opening begins with what is applied; only "Show results" changes that. */
export function FilterBottomSheet(props: FilterBottomSheetProps) {
  const { open, onOpenChange, onApply, isLoading = false, isError, isPaused, onRetry } = props;
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  const [draft, dispatch] = useFilterDraft(props);
  const rows = buildFilterRows(draft, props);
  // While the choices load, fail or wait for a connection, an empty list doesn't mean that there
  // is nothing to show, so the text for an empty list is held back.
  const isEmpty = rows.length === 0 && !isLoading && !isError && !isPaused;

  const reset = () => {
    playImpactHaptic('light');
    // Takes no applied ids into account: with albums applied, opening unfolds the albums, while a
    // reset folds them again unless the override says otherwise.
    dispatch({ type: 'reset', collapsedSections: props.collapsedSectionsOverride });
  };

  const apply = () => {
    playImpactHaptic('light');
    // The draft may still hold ids that are no longer offered or that belong to other artists.
    // They are left out here, so that they don't reach the owner as filters.
    const { artistIds, memberIds, albumIds } = getEffectiveSelection(draft, props);
    onApply(artistIds, memberIds, albumIds);
    onOpenChange(false);
  };

  return (
    <HeaderDragSheet
      open={open}
      onOpenChange={onOpenChange}
      label={t('common.filterBy')}
      header={
        <XStack items="center" gap="3" pl="4" pr="0-5">
          <SheetTitle flex={1}>{t('common.filterBy')}</SheetTitle>
          <Button variant="quiet" onPress={reset}>
            {t('common.reset')}
          </Button>
        </XStack>
      }
    >
      <YStack px="4" py="2">
        <SearchField
          value={draft.searchQuery}
          onChangeText={(value) => dispatch(value ? { type: 'set-search', value } : { type: 'clear-search' })}
          placeholder={t('searchPlaceholder')}
        />
      </YStack>
      <YStack px="1">
        <OptionsQueryStatus isError={isError} isPaused={isPaused} onRetry={onRetry} />
      </YStack>
      {isEmpty ? (
        <SizableText p="5" color="textMuted" text="center">
          {draft.searchQuery ? t('multiSelect.noResults') : t('filter.noFilters')}
        </SizableText>
      ) : null}
      <FilterList rows={rows} dispatch={dispatch} />
      <YStack
        px="4"
        pt="3"
        pb={getBottomSafeAreaPadding({ bottomInset: bottom })}
        borderTopWidth={1}
        borderColor="borderMuted"
      >
        <MainButton isBusy={isLoading} onPress={apply}>
          {t('common.showResults')}
        </MainButton>
      </YStack>
    </HeaderDragSheet>
  );
}

function useFilterDraft({
  open,
  selectedArtistIds: artistIds,
  selectedMemberIds: memberIds,
  selectedAlbumIds: albumIds,
  collapsedSectionsOverride,
}: FilterBottomSheetProps) {
  const [draft, dispatch] = useReducer(filterDraftReducer, initialFilterDraft);
  // Begins as false, so a sheet that is mounted open gets its draft filled as well.
  const [wasOpen, setWasOpen] = useState(false);

  // Runs during the render and not in an effect: React renders again with the new state before
  // anything is shown, so the ticks of the last opening don't flash up. `wasOpen` has to follow
  // `open` in both directions; otherwise the condition would stay true and the render would repeat
  // without end, or a second opening would go unnoticed.
  if (open !== wasOpen) {
    setWasOpen(open);
    if (open) {
      // With two members and no album applied, this gives `member: false` and `album: true`, so
      // the members are unfolded and the albums folded. The override is spread last and replaces
      // just the sections that it names.
      const collapsed = { artist: false, member: memberIds.length === 0, album: albumIds.length === 0 };
      const collapsedSections = { ...collapsed, ...collapsedSectionsOverride };
      dispatch({ type: 'open', artistIds, memberIds, albumIds, collapsedSections });
    }
  }
  return [draft, dispatch] as const;
}
