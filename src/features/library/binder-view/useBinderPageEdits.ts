import { useCallback, useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Binder } from '@/domain/records/binders';
import { playSelectionHaptic } from '@/platform/haptics';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { useReorderBinderPages, useUpdateBinderPage } from '../binders/mutations';
import { useBinderEditMode } from './BinderEditProvider';
import { type BinderPageEdits, getUnsavedPageEdits, NO_PAGE_EDITS } from './pageEdits';
import { useFailureAlert } from './useFailureAlert';

/** The names and the order of the pages while they are edited. Leaving edit mode saves them; a failure keeps them. */
export function useBinderPageEdits(binder: Binder | null | undefined) {
  const { t } = useAppTranslation();
  const alertFailure = useFailureAlert();
  const { isEditMode, setEditMode } = useBinderEditMode();
  const reorderPages = useReorderBinderPages();
  const updatePage = useUpdateBinderPage();
  const [edits, setEdits] = useState(NO_PAGE_EDITS);
  const [failedEdits, setFailedEdits] = useState<BinderPageEdits>();

  const { run: save, isBusy: isSaving } = useGuardedAction(async ({ id: binderId, pages }: Binder) => {
    const { pageIds, renames } = getUnsavedPageEdits(pages, edits);
    // All are awaited: until the last has ended, the cached binder shows changes that may still be taken back.
    const outcomes = await Promise.allSettled([
      pageIds && reorderPages.mutateAsync({ binderId, pageIds }),
      ...renames.map((rename) => updatePage.mutateAsync({ binderId, ...rename })),
    ]);

    const failure = outcomes.find((outcome) => outcome.status === 'rejected');
    if (failure) {
      setFailedEdits(edits);
      return alertFailure(t('binder.editSaveError.title'), failure.reason);
    }
    setEdits(NO_PAGE_EDITS);
    setEditMode(false);
  });

  return {
    ...edits,
    isEditMode,
    isSaving,
    /** Whether the way back leads out of edit mode first. What can't be saved keeps nobody here. */
    savesOnBack: isEditMode && !isSaving && edits !== failedEdits,
    setPageOrder: useCallback((pageOrder: string[]) => setEdits((now) => ({ ...now, pageOrder })), []),
    setPageName: useCallback(
      (pageId: string, name: string) =>
        setEdits((now) => ({ ...now, pageNames: { ...now.pageNames, [pageId]: name } })),
      [],
    ),
    toggleEditMode: async () => {
      playSelectionHaptic();
      if (!isEditMode) setEditMode(true);
      else if (binder) await save(binder);
    },
  };
}
