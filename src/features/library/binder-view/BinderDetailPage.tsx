/*
 * Puts the screen of one binder together. `useShownBinder` supplies the binder and tells whether
 * it may be edited, `useBinderPageEdits` holds the working page order and names, and `BinderView`
 * shows the two combined. A slot to be filled is kept here as state, which opens the picker. The
 * edit button in the header and, while there is something to save, both ways of going back run the
 * same `toggleEditMode`.
 */
import { Stack, useIsFocused } from 'expo-router';
import { useCallback, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useSignedInUserId } from '@/core/session/authStore';
import { OfflineSyncBanner } from '@/features/offline/banner/OfflineSyncBanner';
import { useOfflinePreparationState } from '@/features/offline/preparation/coordinator';
import { playSelectionHaptic } from '@/platform/haptics';
import { titleBesideButtons } from '@/ui/header/titleBesideButtons';
import { BackButton } from '@/ui/layout/BackButton';
import { useCloseEditorOnBack } from '@/ui/sheet/useCloseOnBack';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';
import type { FoundBinderTarget } from '../locations/destination';
import { PhotocardPickerSheet } from '../picker/PhotocardPickerSheet';
import { BinderHeaderActions } from './BinderHeaderActions';
import { BinderView } from './BinderView';
import { getWorkingPageOrder } from './pageEdits';
import { useBinderPageEdits } from './useBinderPageEdits';
import { useShownBinder } from './useShownBinder';

/** While pictures are being copied, with the margins. */
const BANNER_HEIGHT = 92;

/** One binder to leaf through and, for its owner with a connection, to edit. */
export function BinderDetailPage({ binderId, target }: { binderId: string; target?: FoundBinderTarget }) {
  const { bottom } = useSafeAreaInsets();
  const { binder, isLoading, isOffline, isOwner, hasSnapshot, retry } = useShownBinder(binderId);
  // Ownership alone decides whether the banner and the picker are mounted; editing needs a
  // connection too. An owner who goes offline therefore keeps the former and loses the header
  // buttons.
  const canEdit = isOwner && !isOffline;
  const edits = useBinderPageEdits(binderId, binder);
  const toggleEditMode = handleAsyncAction(edits.toggleEditMode, '[binderId].handleToggleEditMode');
  const savesOnBack = canEdit && edits.savesOnBack;
  // A screen stays mounted beneath those opened on top of it, so without the focus check it would
  // react to a back press meant for another screen.
  useCloseEditorOnBack(useIsFocused() && savesOnBack, toggleEditMode);

  // Undefined means that the picker is closed, so a single value holds both whether it is open and
  // for which slot.
  const [pickerSlot, setPickerSlot] = useState<{ pageId: string; slotIndex: number; replacedId?: string }>();
  // Without dependencies the callback stays the same function, so it is no reason for `BinderView`
  // to draw again.
  const openPicker = useCallback((pageId: string, slotIndex: number, replacedId?: string) => {
    playSelectionHaptic();
    setPickerSlot({ pageId, slotIndex, replacedId });
  }, []);

  const renderActions = () => (
    <BinderHeaderActions
      binderId={binderId}
      isEditMode={edits.isEditMode}
      isSaving={edits.isSaving}
      onToggleEditMode={toggleEditMode}
      onDeleted={edits.endEditMode}
    />
  );

  const renderBody = () => {
    if (isLoading) return <LoadingState />;
    // The error shows only when there is no binder at all; one that is already there stays in
    // view. Offline a retry would not help, so a message explains the case instead.
    if (!binder) return isOffline ? <BinderUnavailable hasSnapshot={hasSnapshot} /> : <ErrorState onRetry={retry} />;
    return (
      <YStack flex={1} pb={bottom}>
        <BinderView
          binder={binder}
          initialTarget={target}
          // What is typed during a save would be dropped with the edits that it has sent.
          canEdit={canEdit && !edits.isSaving}
          isEditMode={edits.isEditMode}
          pageOrder={edits.pageOrder}
          pageNames={edits.pageNames}
          onPageOrderChange={edits.setPageOrder}
          onPageNameChange={edits.setPageName}
          onFillSlot={openPicker}
        />
        {isOwner ? <CopyBanner isOffline={isOffline} /> : null}
        {isOwner ? (
          <PhotocardPickerSheet
            open={pickerSlot !== undefined}
            onOpenChange={(open) => {
              // Only closing is handled, because opening needs a slot and so goes through
              // `openPicker`.
              if (!open) setPickerSlot(undefined);
            }}
            binderId={binderId}
            pageId={pickerSlot?.pageId ?? ''}
            slotIndex={pickerSlot?.slotIndex ?? 0}
            replacedId={pickerSlot?.replacedId}
            pageIds={getWorkingPageOrder(binder.pages, edits.pageOrder)}
            canAddPlaceholder
          />
        ) : null}
      </YStack>
    );
  };

  return (
    <>
      <Stack.Screen
        options={{
          title: binder?.name ?? '',
          ...(isOwner && titleBesideButtons),
          // Without edits to save the handler is undefined, which leaves the press to `BackButton`
          // itself.
          headerLeft: () => <BackButton onPress={savesOnBack ? toggleEditMode : undefined} />,
          headerRight: canEdit ? renderActions : undefined,
        }}
      />
      {renderBody()}
    </>
  );
}

/** One that comes by itself would move the cards, or cover them: it has its room from the start, or stays away. */
function CopyBanner({ isOffline }: { isOffline: boolean }) {
  const copy = useOfflinePreparationState(useSignedInUserId());
  // Read once, when the banner is mounted, and kept after that. If the copy is unfinished or
  // unknown at that time, the 92 stay reserved even when it becomes ready, so the cards don't
  // jump. If it is ready from the start, no room is kept and the banner is silent, except while
  // offline.
  const [hasRoom] = useState(copy?.phase !== 'ready');
  return (
    <YStack minH={hasRoom ? BANNER_HEIGHT : undefined} justify="flex-end">
      <OfflineSyncBanner isOffline={isOffline} isSilent={!hasRoom && !isOffline} mx="4" my="2" />
    </YStack>
  );
}

/**
 * With a snapshot the message is about this one binder; without one it is about binders in
 * general.
 */
function BinderUnavailable({ hasSnapshot }: { hasSnapshot: boolean }) {
  const { t } = useAppTranslation();
  const message = hasSnapshot ? t('offline.binderUnavailable') : t('offline.bindersUnavailable');
  return <ErrorState message={message} />;
}
