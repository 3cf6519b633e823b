import { useMemo } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { playImpactHaptic, playSelectionHaptic } from '@/platform/haptics';
import { useConfirm } from '@/ui/alert/useConfirm';
import { useToast } from '@/ui/toast/useToast';
import { useCreateBinderPage, useDeleteBinderPage, useUpdateBinderSlot } from '../binders/mutations';

/** The changes that are sent at once, without waiting for the save of names and order. Each tells of its own failure. */
export function useBinderChanges(binderId: string) {
  const { t } = useAppTranslation();
  const { alert } = useToast();
  const confirm = useConfirm();
  const { mutateAsync: createPage, isPending: isAddingPage } = useCreateBinderPage();
  const { mutateAsync: deletePage } = useDeleteBinderPage();
  const { mutateAsync: updateSlot } = useUpdateBinderSlot();

  const changes = useMemo(() => {
    const alertFailure = (messageKey: string) => () =>
      alert({ title: t('error'), message: t(messageKey), preset: 'error', haptic: 'error' });

    const ask = async (title: string, message: string, confirmText: string) => {
      playImpactHaptic('medium');
      const isConfirmed = await confirm({ title, message, confirmText, cancelText: 'Cancel', isDestructive: true });
      if (isConfirmed) playSelectionHaptic();
      return isConfirmed;
    };

    return {
      addPage: () => {
        playImpactHaptic('light');
        createPage(binderId).catch(alertFailure('errors.default'));
      },
      deletePage: (pageId: string) => {
        ask('Delete Page', 'Are you sure you want to delete this page?', 'Delete')
          .then((isConfirmed) => (isConfirmed ? deletePage(pageId) : undefined))
          .catch(alertFailure('errors.default'));
      },
      removeCard: (pageId: string, slotIndex: number) => {
        ask('Remove Card', 'Are you sure you want to remove this card from the binder?', 'Remove')
          .then((isConfirmed) =>
            isConfirmed ? updateSlot({ binderId, pageId, slotIndex, photocardId: null }) : undefined,
          )
          .catch(alertFailure('binder.updateSlotError'));
      },
    };
  }, [alert, binderId, confirm, createPage, deletePage, t, updateSlot]);

  return { ...changes, isAddingPage };
}
