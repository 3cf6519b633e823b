/*
 * Provides the three binder changes that go out immediately: adding a page, deleting a page and
 * removing a card. Adding runs through a guard that also supplies the busy flag; the two removals
 * share one confirmation and send nothing unless it is accepted. Each catches its own error and
 * shows an alert, so callers can fire them without awaiting a result.
 */
import { useCallback, useMemo } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Binder } from '@/domain/records/binders';
import { playImpactHaptic, playSelectionHaptic } from '@/platform/haptics';
import { useConfirm } from '@/ui/alert/useConfirm';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { useToast } from '@/ui/toast/useToast';
import { getSlotErrorKey } from '../binders/changeSlot';
import { useCreateBinderPage, useDeleteBinderPage, useUpdateBinderSlot } from '../binders/mutations';

/** The changes that are sent at once, without waiting for the save of names and order. Each tells of its own failure. */
export function useBinderChanges({ id: binderId, pages }: Binder) {
  const { t } = useAppTranslation();
  const { alert } = useToast();
  const confirm = useConfirm();
  const { mutateAsync: createPage } = useCreateBinderPage(pages.length);
  const { mutateAsync: deletePage } = useDeleteBinderPage();
  const { mutateAsync: updateSlot } = useUpdateBinderSlot();

  const alertFailure = useCallback(
    (messageKey: string) => alert({ title: t('error'), message: t(messageKey), preset: 'error', haptic: 'error' }),
    [alert, t],
  );

  const addition = useGuardedAction(() => {
    playImpactHaptic('light');
    // The failure is caught inside the guarded action, so the guard gets a promise that covers the
    // request and its alert alike.
    return createPage(binderId).catch(() => alertFailure('errors.default'));
  });

  // Memoised so that both functions stay the same between renders; the memoised page and slot
  // views receive them as props.
  const removals = useMemo(() => {
    // Resolves to the user's answer, with the second haptic only for a yes.
    const ask = async (title: string, message: string, confirmText: string) => {
      playImpactHaptic('medium');
      const isConfirmed = await confirm({ title, message, confirmText, isDestructive: true });
      if (isConfirmed) playSelectionHaptic();
      return isConfirmed;
    };

    return {
      deletePage: (pageId: string) => {
        ask(t('binder.deletePageConfirm.title'), t('binder.deletePageConfirm.message'), t('delete'))
          .then((isConfirmed) => (isConfirmed ? deletePage(pageId) : undefined))
          .catch(() => alertFailure('errors.default'));
      },
      // A `photocard` of null empties the slot, and `replacedId` names the card that was shown
      // there when removal was asked for.
      removeCard: (pageId: string, slotIndex: number, photocardId: string) => {
        ask(t('binder.removeCardConfirm.title'), t('binder.removeCardConfirm.message'), t('common.remove'))
          .then((isConfirmed) =>
            isConfirmed
              ? updateSlot({ binderId, pageId, slotIndex, photocard: null, replacedId: photocardId })
              : undefined,
          )
          .catch((error: unknown) => alertFailure(getSlotErrorKey(error)));
      },
    };
  }, [alertFailure, binderId, confirm, deletePage, t, updateSlot]);

  // `void` drops the promise, so a press handler gets nothing back.
  return { ...removals, addPage: () => void addition.run(), isAddingPage: addition.isBusy };
}
