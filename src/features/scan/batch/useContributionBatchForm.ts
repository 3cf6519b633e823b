import { useEffect, useState } from 'react';
import { useContributionTemplateForm } from '../form/useContributionTemplateForm';
import type { ContributionItemOverride } from './batchDraft';
import { selectBatchId, useContributionBatchStore } from './contributionBatchStore';

/** The form that all photos of the batch share, with what differs by photo. Every change is saved with the batch. */
export function useContributionBatchForm() {
  const batchId = useContributionBatchStore(selectBatchId);
  const [saved] = useState(() => useContributionBatchStore.getState().draft);
  const [step, setStep] = useState(saved?.step ?? 'template');
  const [overrides, setOverrides] = useState(saved?.overrides ?? {});
  const form = useContributionTemplateForm({ enableDraftPersistence: true, initialDraft: saved?.form ?? null });

  const { isDraftReady, proposalDraft } = form;
  useEffect(() => {
    if (!batchId || !isDraftReady) return;
    useContributionBatchStore.getState().saveDraft(batchId, { form: proposalDraft, overrides, step });
  }, [batchId, isDraftReady, proposalDraft, overrides, step]);

  const setItemOverride = (itemId: string, changes: ContributionItemOverride) =>
    setOverrides((current) => ({ ...current, [itemId]: { ...current[itemId], ...changes } }));

  return { ...form, step, setStep, overrides, setItemOverride };
}

export type ContributionBatchForm = ReturnType<typeof useContributionBatchForm>;
