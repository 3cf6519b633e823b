import { Stack, useIsFocused } from 'expo-router';
import { useCallback, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { OfflineSyncBanner } from '@/features/offline/banner/OfflineSyncBanner';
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

/** One binder to leaf through and, for its owner with a connection, to edit. */
export function BinderDetailPage({ binderId, target }: { binderId: string; target?: FoundBinderTarget }) {
  const { bottom } = useSafeAreaInsets();
  const { binder, isLoading, isOffline, isOwner, hasSnapshot, retry } = useShownBinder(binderId);
  const canEdit = isOwner && !isOffline;
  const edits = useBinderPageEdits(binder);
  const toggleEditMode = handleAsyncAction(edits.toggleEditMode, '[binderId].handleToggleEditMode');
  const savesOnBack = canEdit && edits.savesOnBack;
  useCloseEditorOnBack(useIsFocused() && savesOnBack, toggleEditMode);

  const [pickerSlot, setPickerSlot] = useState<{ pageId: string; slotIndex: number; replacedId?: string }>();
  const openPicker = useCallback((pageId: string, slotIndex: number, replacedId?: string) => {
    playSelectionHaptic();
    setPickerSlot({ pageId, slotIndex, replacedId });
  }, []);

  // In the column, a banner that comes by itself would move the cards. Here it lies above the page's number.
  const overPage = { position: 'absolute', b: bottom + 72, l: 0, r: 0, z: 1 } as const;

  const renderActions = () => (
    <BinderHeaderActions
      binderId={binderId}
      isEditMode={edits.isEditMode}
      isSaving={edits.isSaving}
      onToggleEditMode={toggleEditMode}
    />
  );

  const renderBody = () => {
    if (isLoading) return <LoadingState />;
    if (!binder) return isOffline ? <BinderUnavailable hasSnapshot={hasSnapshot} /> : <ErrorState onRetry={retry} />;
    return (
      <YStack flex={1} pb={bottom}>
        {isOwner ? <OfflineSyncBanner isOffline={isOffline} mx="4" mt="2" {...(!isOffline && overPage)} /> : null}
        <BinderView
          binder={binder}
          initialTarget={target}
          // What is typed during a save would be dropped with the edits that it has sent.
          canEdit={canEdit && !edits.isSaving}
          pageOrder={edits.pageOrder}
          pageNames={edits.pageNames}
          onPageOrderChange={edits.setPageOrder}
          onPageNameChange={edits.setPageName}
          onFillSlot={openPicker}
        />
        {isOwner ? (
          <PhotocardPickerSheet
            open={pickerSlot !== undefined}
            onOpenChange={(open) => {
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
          headerLeft: () => <BackButton onPress={savesOnBack ? toggleEditMode : undefined} />,
          headerRight: canEdit ? renderActions : undefined,
        }}
      />
      {renderBody()}
    </>
  );
}

function BinderUnavailable({ hasSnapshot }: { hasSnapshot: boolean }) {
  const { t } = useAppTranslation();
  const message = hasSnapshot ? t('offline.binderUnavailable') : t('offline.bindersUnavailable');
  return <ErrorState message={message} />;
}
