/*
 * Turns taps in the picker into saves. In single mode a tap closes the picker and fills the slot;
 * in multi-select mode it changes a local selection, which is later sent as one bulk add starting
 * at the same slot. Both paths end in a toast or an alert, and bulk failures are also reported.
 * The selection lives here, and the controls and grids read it through the returned values.
 */
import { useMemo, useState } from 'react';
import { ApiError } from '@/core/api/ApiError';
import { useRetryId } from '@/core/api/useRetryId';
import { addMobileBreadcrumb, captureMobileException } from '@/core/errors/capture';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Photocard } from '@/domain/records/photocards';
import { playSelectionHaptic } from '@/platform/haptics';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { useToast } from '@/ui/toast/useToast';
import { getSlotErrorKey } from '../binders/changeSlot';
import { useAddBinderPhotocards, useUpdateBinderSlot } from '../binders/mutations';
import { toggleBinderPhotocardSelection } from './selection';

export interface PickerTarget {
  binderId: string;
  pageId: string;
  slotIndex: number;
  /** The card in that slot, if any. */
  replacedId?: string;
  /** All pages as the binder shows them: several cards run on from the slot in this order. */
  pageIds: readonly string[];
}

interface PickerActionsOptions extends PickerTarget {
  /**
   * Fills the slot with a placeholder instead of an owned card, and changes the success text to
   * match.
   */
  isPlaceholderMode: boolean;
  onOpenChange: (open: boolean) => void;
}

export type BinderPickerActions = ReturnType<typeof useBinderPickerActions>;

/**
 * What a tap on a card of the picker does: it fills the slot, or collects cards that are added together.
 * Outcomes are awaited, not given to `mutate`, whose callbacks would go with the picker.
 */
export function useBinderPickerActions({
  binderId,
  pageId,
  slotIndex,
  replacedId,
  pageIds,
  isPlaceholderMode,
  onOpenChange,
}: PickerActionsOptions) {
  const { t } = useAppTranslation();
  const { toast, alert } = useToast();
  const { mutateAsync: updateSlot } = useUpdateBinderSlot();
  const { mutateAsync: addPhotocards } = useAddBinderPhotocards();

  const [multiSelect, setMultiSelect] = useState(false);
  const [selection, setSelection] = useState<readonly Photocard[]>([]);
  // A Set gives the grid quick lookups and keeps insertion order, so the ids sent later follow the
  // order in which the cards were picked.
  const selectedPhotocardIds = useMemo(() => new Set(selection.map(({ id }) => id)), [selection]);
  const { getId, endId } = useRetryId();

  const alertFailure = (message: string) => alert({ title: t('error'), message, preset: 'error', haptic: 'error' });

  const fillSlot = async (photocard: Photocard) => {
    // The picker closes before the save is answered, so the outcome has to be told by toast or
    // alert. The bulk add does the opposite and stays open until it succeeds.
    onOpenChange(false);
    try {
      await updateSlot({ binderId, pageId, slotIndex, replacedId, photocard, isPlaceholder: isPlaceholderMode });
      const title = isPlaceholderMode ? t('binder.placeholderAdded') : t('binder.slotUpdated');
      toast({ title, haptic: 'success' });
    } catch (error) {
      alertFailure(t(getSlotErrorKey(error)));
    }
  };

  const toggleCard = (photocard: Photocard) => {
    // The helper returns the same array when the selection is full, so comparing references is
    // enough to tell a refusal from a change. Copying the array in the helper would silence this
    // alert.
    const toggled = toggleBinderPhotocardSelection(selection, photocard);
    if (toggled !== selection) setSelection(toggled);
    else alert({ title: t('multiSelect.maxSelectionsReached'), preset: 'error', haptic: 'warning' });
  };

  const { run: addSelected, isBusy: isAdding } = useGuardedAction(async () => {
    // Holds everything that defines the add except the operation id, which is derived from it.
    // Cards go in from `startSlotIndex` on the start page, and `pageIds` gives the order of the
    // pages after it.
    const request = {
      binderId,
      startPageId: pageId,
      startSlotIndex: slotIndex,
      pageIds: [...pageIds],
      photocardIds: [...selectedPhotocardIds],
    };
    const operationId = getId(request);

    try {
      const { addedCount, ignoredCount } = await addPhotocards(
        { ...request, operationId },
        // Meant to go with the picker: a late answer must not close one that was opened since.
        { onSuccess: () => onOpenChange(false) },
      );
      // Reached only after the add succeeded. A failure jumps to the catch block and leaves the id
      // open for a retry.
      endId();
      addMobileBreadcrumb('binder.bulk_add_completed', {
        added_count: addedCount,
        ignored_count: ignoredCount,
        selected_count: selection.length,
      });
      // The added and ignored counts come from the answer, not from the selection, since some of
      // the selected cards may have been ignored.
      toast({
        title: t('binder.cardsAdded', { count: addedCount }),
        message: ignoredCount > 0 ? t('binder.cardsIgnored', { count: ignoredCount }) : undefined,
        haptic: 'success',
      });
    } catch (error) {
      reportBulkAddFailure(error, operationId, selection.length);
      alertFailure(t('binder.bulkAddFailed'));
    }
  });

  // Entering and leaving multi-select both start from an empty selection, so cards from an earlier
  // round cannot slip into the next add.
  const startSelection = (isOn: boolean) => {
    setMultiSelect(isOn);
    setSelection([]);
  };

  return {
    multiSelect,
    selectedCount: selection.length,
    selectedPhotocardIds,
    isSaving: isAdding,
    handleSelect: (photocard: Photocard) => {
      playSelectionHaptic();
      if (multiSelect) toggleCard(photocard);
      else void fillSlot(photocard);
    },
    handleAddSelected: () => void addSelected(),
    handleToggleMultiSelect: () => startSelection(!multiSelect),
    resetSelection: () => startSelection(false),
  };
}

/**
 * Each failure leaves a breadcrumb, but not each is captured. An `ApiError` with status 409 stops
 * after the breadcrumb, one with 503 is captured as "http", and any other error is captured as
 * "client" without a status.
 */
function reportBulkAddFailure(error: unknown, operationId: string, selectedCount: number) {
  const answer = error instanceof ApiError ? error : undefined;
  const facts = { selected_count: selectedCount, status: answer?.status };
  addMobileBreadcrumb('binder.bulk_add_failed', { has_operation_id: true, ...facts });
  // A refusal is the service at work, not a fault.
  if (answer && answer.status < 500) return;

  captureMobileException(error, {
    operation: 'binder.bulk_add',
    tags: { error_class: answer ? 'http' : 'client' },
    extra: { operation_id: operationId, request_id: answer?.diagnostics.requestId, ...facts },
  });
}
