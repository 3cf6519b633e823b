import { useMemo, useState } from 'react';
import { useContributionTemplateForm } from '../form/useContributionTemplateForm';
import { useSavedDraft } from '../form/useSavedDraft';
import type { ContributionItemOverride } from './batchDraft';
import { selectBatchId, useContributionBatchStore } from './contributionBatchStore';

/** The form that all photos of the batch share, with what differs by photo. Every change is saved with the batch. */
export function useContributionBatchForm() {
  const batchId = useContributionBatchStore(selectBatchId);
  const [saved] = useState(() => useContributionBatchStore.getState().draft);
  const form = useContributionTemplateForm({ initialDraft: saved?.form });
  // Only the first step can ask anew for a back that somebody else has uploaded.
  const [step, setStep] = useState((form.isVersoReady && saved?.step) || 'template');
  const [overrides, setOverrides] = useState(saved?.overrides ?? {});

  const { proposalDraft } = form;
  const draft = useMemo(() => ({ form: proposalDraft, overrides, step }), [proposalDraft, overrides, step]);
  useSavedDraft(draft, (changed) => {
    if (batchId) useContributionBatchStore.getState().saveDraft(batchId, changed);
  });

  const setItemOverride = (itemId: string, changes: ContributionItemOverride) =>
    setOverrides((current) => ({ ...current, [itemId]: { ...current[itemId], ...changes } }));

  return { ...form, step, setStep, overrides, setItemOverride };
}

export type ContributionBatchForm = ReturnType<typeof useContributionBatchForm>;
