/*
 * Shows the sheet in which a card is picked for a binder slot, either from the user's collection
 * or, where allowed, as a placeholder from a search. The outer component only decides when the
 * inner one starts anew, by changing its key. The inner one holds the mode, filters, search and
 * list places, and hands the picking and saving to `useBinderPickerActions`. While a save runs,
 * the lists stay mounted under a cover and take no presses.
 */
import { useIsFocused, useNavigation } from 'expo-router';
import { useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useAuthStore } from '@/core/session/authStore';
import { useCollectionFilterState } from '@/features/collection/filters/filterState';
import { SegmentedTabs } from '@/ui/choices/SegmentedTabs';
import { MainButton } from '@/ui/forms/MainButton';
import { HeaderDragSheet } from '@/ui/sheet/HeaderDragSheet';
import { SheetTitleRow } from '@/ui/sheet/SheetTitleRow';
import { LoadingState } from '@/ui/states/LoadingState';
import { PhotocardPickerFilters } from './PhotocardPickerFilters';
import { CollectionControls, PlaceholderControls } from './PickerControls';
import { CollectionGrid, PlaceholderGrid } from './PickerGrids';
import { type PickerTarget, useBinderPickerActions } from './useBinderPickerActions';
import { usePlaceholderSearch } from './usePlaceholderSearch';

type Mode = 'collection' | 'placeholder';

interface PhotocardPickerSheetProps extends PickerTarget {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** Also offers the whole catalogue, for a card that the collector doesn't hold yet. */
  canAddPlaceholder?: boolean;
}

/** Fills a slot of a binder. Every opening begins afresh: mode, search, filters and selection. */
export function PhotocardPickerSheet(props: PhotocardPickerSheetProps) {
  const { open, binderId, pageId, slotIndex } = props;
  // The slot is part of the identity, so going straight from one slot to another while open counts
  // as a new opening too.
  const identity = open ? `${binderId}:${pageId}:${slotIndex}` : 'closed';
  // A closing keeps the key, so that the sheet leaves the screen as it was.
  const [opening, setOpening] = useState({ identity, count: 0 });
  // Adjusts the state during render, and the comparison ends the repetition. Mounted closed, the
  // count is 0; opening makes it 1, closing leaves it at 1, and the next opening makes it 2, which
  // remounts the picker.
  if (identity !== opening.identity) setOpening({ identity, count: opening.count + (open ? 1 : 0) });

  return <Picker key={opening.count} {...props} />;
}

/** It makes way for a screen that is opened from it, such as a card's details, and comes back as it was. */
function Picker({ open, onOpenChange, canAddPlaceholder = false, ...target }: PhotocardPickerSheetProps) {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  const userId = useAuthStore((state) => state.user?.id ?? '');
  const isFocused = useIsFocused();
  const navigation = useNavigation();
  // Focus is left out here, so the search isn't switched off while another screen lies on top.
  const enabled = open && userId !== '';

  const [mode, setMode] = useState<Mode>('collection');
  const isPlaceholderMode = mode === 'placeholder';
  // The places live here rather than in the grids because a change of mode unmounts one grid and
  // mounts the other. Each mode has its own, as the two lists scroll independently.
  const collectionPlace = useState({ list: '', offset: 0 });
  const searchPlace = useState({ list: '', offset: 0 });
  const [filters, dispatch] = useCollectionFilterState();
  const search = usePlaceholderSearch(enabled);
  const actions = useBinderPickerActions({ ...target, isPlaceholderMode, onOpenChange });
  const { multiSelect, selectedCount } = actions;

  // Tied to `open`, so a sheet that closes while the save is still marked as running slides away
  // without the cover.
  const isSaving = open && actions.isSaving;
  // A sheet on its way out has no slot any more.
  const canPick = open && !isSaving;
  // Without a handler the grids have nothing to call, which blocks a second pick during a save or
  // after closing.
  const onPressItem = canPick ? actions.handleSelect : undefined;
  const canAdd = canPick && selectedCount > 0;

  // Only the step into placeholder mode clears the selection, so cards picked from the collection
  // can't be added from there.
  const changeMode = (next: Mode) => {
    setMode(next);
    if (next === 'placeholder') actions.resetSelection();
  };

  const header = (
    <YStack px="4" pb="3" gap="2">
      <SheetTitleRow title={t('binder.selectPhotocard')} onClose={() => onOpenChange(false)} />
      {canAddPlaceholder ? (
        <SegmentedTabs<Mode>
          tabs={[
            { value: 'collection', label: t('binder.collectionMode') },
            { value: 'placeholder', label: t('binder.placeholderMode') },
          ]}
          value={mode}
          onChange={changeMode}
        />
      ) : null}
      {isPlaceholderMode ? (
        <PlaceholderControls search={search} />
      ) : (
        <CollectionControls actions={actions} filters={filters} dispatch={dispatch} />
      )}
    </YStack>
  );

  // The header goes away during a save, and with it the close button, the mode tabs and the search
  // or filter controls. The filter sheets are siblings of the picker's sheet, not children of its
  // content.
  return (
    <>
      <HeaderDragSheet
        open={open && isFocused}
        onOpenChange={(isOpen) => {
          // The sheet also shuts when another screen takes the focus. Passing that on would end
          // the opening, so only a change made while focused counts. The focus is read at the time
          // of the call, as the value from the last render could be out of date.
          if (navigation.isFocused()) onOpenChange(isOpen);
        }}
        label={t('binder.selectPhotocard')}
        header={isSaving ? null : header}
      >
        <YStack flex={1} minH={0} position="relative">
          {/* Covered while saving, not removed: after a failure the list is where it was. */}
          <YStack flex={1} minH={0} pb={bottom} aria-hidden={isSaving}>
            {isPlaceholderMode ? (
              <PlaceholderGrid search={search} place={searchPlace} onPressItem={onPressItem} />
            ) : (
              <CollectionGrid
                userId={userId}
                filters={filters}
                place={collectionPlace}
                onPressItem={onPressItem}
                selectedPhotocardIds={multiSelect ? actions.selectedPhotocardIds : undefined}
              />
            )}
            {multiSelect ? (
              <YStack px="4" pt="3" pb="4" borderTopWidth={1} borderColor="borderMuted">
                <MainButton disabled={!canAdd} onPress={actions.handleAddSelected}>
                  {`${t('binder.addSelectedCards')} (${selectedCount})`}
                </MainButton>
              </YStack>
            ) : null}
          </YStack>
          {isSaving ? (
            <YStack position="absolute" inset={0} bg="background">
              <LoadingState message={t('saving')} />
            </YStack>
          ) : null}
        </YStack>
      </HeaderDragSheet>
      <PhotocardPickerFilters state={filters} dispatch={dispatch} userId={userId} enabled={enabled} />
    </>
  );
}
