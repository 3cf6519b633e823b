/*
 * Draws the controls above the picker's two lists: a row with the multi-select toggle, sort and
 * filter for the collection, and a search field for the catalogue. Neither part keeps state of its
 * own. The row reads the selection from the picker actions and sends its sheet openings to the
 * filter reducer through `dispatch`. The search field writes its text straight into the shared
 * `PlaceholderSearch`, whose flags then decide whether a spinner or a hint shows.
 */
import type { LucideIcon } from 'lucide-react-native';
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import ListFilter from 'lucide-react-native/icons/list-filter';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { DEFAULT_COLLECTION_SORT } from '@/domain/collection/filters';
import { MAX_BINDER_BULK_SELECTION } from '@/domain/schemas/binder';
import {
  type CollectionFilterAction,
  type CollectionFilterState,
  hasActiveFilters,
} from '@/features/collection/filters/filterState';
import { playImpactHaptic } from '@/platform/haptics';
import { describeActive } from '@/ui/choices/describeActive';
import { getToggleLook } from '@/ui/choices/toggleLook';
import { Button } from '@/ui/forms/Button';
import { SearchField } from '@/ui/forms/SearchField';
import { AppSpinner } from '@/ui/states/AppSpinner';
import type { BinderPickerActions } from './useBinderPickerActions';
import type { PlaceholderSearch } from './usePlaceholderSearch';

interface CollectionControlsProps {
  actions: BinderPickerActions;
  filters: CollectionFilterState;
  dispatch: (action: CollectionFilterAction) => void;
}

/** Above the collection: select several, sort, filter. */
export function CollectionControls({ actions, filters, dispatch }: CollectionControlsProps) {
  const { t } = useAppTranslation();
  // Toggling empties the selection in both directions, so cancelling drops the cards picked so far
  // and the count begins at 0 again. With 3 cards picked and a limit of 100 the label ends in
  // "(3/100)".
  const { multiSelect, selectedCount, handleToggleMultiSelect } = actions;
  return (
    <XStack gap="2">
      <Button flex={1} px="2" {...getToggleLook(multiSelect)} onPress={handleToggleMultiSelect}>
        {multiSelect
          ? `${t('binder.cancelMultiSelect')} (${selectedCount}/${MAX_BINDER_BULK_SELECTION})`
          : t('binder.selectMultiple')}
      </Button>
      <SheetButton
        icon={ArrowUpDown}
        label={t('common.sort')}
        isActive={filters.sort !== DEFAULT_COLLECTION_SORT}
        onPress={() => dispatch({ type: 'open-sort', open: true })}
      />
      <SheetButton
        icon={ListFilter}
        label={t('common.filter')}
        isActive={hasActiveFilters(filters)}
        onPress={() => dispatch({ type: 'open-filter', open: true })}
      />
    </XStack>
  );
}

interface SheetButtonProps {
  icon: LucideIcon;
  label: string;
  /**
   * Drives both the look and the described state, so that what is seen and what is read out agree.
   */
  isActive: boolean;
  onPress: () => void;
}

/**
 * The button shows an icon alone, so `label` reaches screen readers through `aria-label`.
 */
function SheetButton({ icon, label, isActive, onPress }: SheetButtonProps) {
  return (
    <Button
      width={44}
      px={0}
      icon={icon}
      aria-label={label}
      {...describeActive(isActive)}
      {...getToggleLook(isActive)}
      onPress={() => {
        playImpactHaptic('light');
        onPress();
      }}
    />
  );
}

/** Above the catalogue: its search field. */
export function PlaceholderControls({ search }: { search: PlaceholderSearch }) {
  // The spinner is for a search that follows an earlier one: during a first load the grid has its
  // own loading state. It lies over the field with pointer events off, so that touches still reach
  // the input.
  const { t } = useAppTranslation();
  return (
    <YStack gap="2">
      <YStack position="relative" justify="center">
        <SearchField value={search.text} onChangeText={search.setText} placeholder={t('binder.searchPlaceholder')} />
        {search.isSearching && !search.isFirstLoad ? (
          <AppSpinner position="absolute" r={48} pointerEvents="none" />
        ) : null}
      </YStack>
      {search.isTooShort ? (
        <SizableText size="3" color="textMuted">
          {t('binder.searchPlaceholderHint')}
        </SizableText>
      ) : null}
    </YStack>
  );
}
