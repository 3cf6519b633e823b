import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { create } from 'zustand';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Binder } from '@/domain/records/binders';
import { playSelectionHaptic } from '@/platform/haptics';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { useReorderBinderPages, useUpdateBinderPage } from '../binders/mutations';
import { type BinderPageEdits, getUnsavedPageEdits, NO_PAGE_EDITS } from './pageEdits';
import { useFailureAlert } from './useFailureAlert';

/** What is edited, by binder, while its edit mode is on. It outlives the screen: a save may fail after that has gone. */
const useEditsByBinder = create<Record<string, BinderPageEdits | undefined>>(() => ({}));

/**
 * The edit mode of a binder, with the names and the order of its pages. Ending it saves them, and so does leaving the
 * screen; after a failure it goes on, if need be when the binder is opened again.
 */
export function useBinderPageEdits(binderId: string, binder: Binder | null | undefined) {
  const { t } = useAppTranslation();
  const alertFailure = useFailureAlert();
  const reorderPages = useReorderBinderPages();
  const updatePage = useUpdateBinderPage();
  const edits = useEditsByBinder((all) => all[binderId]);
  const [failedEdits, setFailedEdits] = useState<BinderPageEdits>();

  const change = useCallback(
    (getNext: (now: BinderPageEdits) => BinderPageEdits | undefined) =>
      useEditsByBinder.setState((all) => ({ [binderId]: getNext(all[binderId] ?? NO_PAGE_EDITS) })),
    [binderId],
  );
  const endEditMode = () => change(() => undefined);

  const { run: save, isBusy: isSaving } = useGuardedAction(async ({ pages }: Binder) => {
    const getEdits = () => useEditsByBinder.getState()[binderId];
    const sent = getEdits();
    if (!sent) return;
    const { pageIds, renames } = getUnsavedPageEdits(pages, sent);
    // All are awaited: until the last has ended, the cached binder shows changes that may still be taken back.
    const outcomes = await Promise.allSettled([
      pageIds && reorderPages.mutateAsync({ binderId, pageIds }),
      ...renames.map((rename) => updatePage.mutateAsync({ binderId, ...rename })),
    ]);

    const failure = outcomes.find((outcome) => outcome.status === 'rejected');
    if (failure) {
      setFailedEdits(sent);
      useEditsByBinder.setState((all) => ({ [binderId]: all[binderId] ?? sent }));
      return alertFailure(t('binder.editSaveError.title'), failure.reason);
    }
    // The binder may have been left and opened again meanwhile, and edited further.
    if (getEdits() === sent) endEditMode();
  });

  const isEditMode = edits !== undefined;
  // What can't be saved keeps nobody here.
  const savesOnBack = isEditMode && !isSaving && edits !== failedEdits;
  // The browser's own way back asks no screen.
  const saveOnLeaving = useEffectEvent(() => {
    if (savesOnBack && binder) void save(binder);
    else if (!isSaving) return;
    // Only a failure brings it back. Opened again before the answer, the binder would leave edit mode under the finger.
    endEditMode();
  });
  useEffect(() => () => saveOnLeaving(), []);

  return {
    ...(edits ?? NO_PAGE_EDITS),
    isEditMode,
    isSaving,
    /** Whether the way back leads out of edit mode first. */
    savesOnBack,
    setPageOrder: useCallback((pageOrder: string[]) => change((now) => ({ ...now, pageOrder })), [change]),
    setPageName: useCallback(
      (pageId: string, name: string) => change((now) => ({ ...now, pageNames: { ...now.pageNames, [pageId]: name } })),
      [change],
    ),
    toggleEditMode: async () => {
      playSelectionHaptic();
      if (!isEditMode) change((now) => now);
      else if (binder) await save(binder);
    },
    /** For a binder that has been deleted: nothing is left to save. */
    endEditMode,
  };
}
