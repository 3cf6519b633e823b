import { useRef } from 'react';
import { hasStatus } from '@/core/api/ApiError';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useStillHere } from '@/core/navigation/useStillHere';
import { getScanUploadPreparationErrorMessage } from '@/features/scan/photos/ScanUploadPreparationError';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { useToast } from '@/ui/toast/useToast';
import type { ProposalDraft } from './CatalogueProposalScreenFrame';
import { createCatalogueProposalPublicId } from './formValues';
import { useCatalogProposalMutation } from './mutations';
import { type FilledForm, getOutcomeTexts, type ProposalKind, type StoredProposal } from './ProposalKind';

/**
 * Sends a form, one submission at a time. A failure ends in `submissionError`, and the next press tries again. Whoever has
 * left the form by then is told in a toast.
 */
export function useCatalogueProposalSubmission<Details extends object>(
  { resource, texts, buildCreateBody, buildUpdateBody }: ProposalKind<Details>,
  { editId, stored, unsent, onSubmitted }: ProposalDraft<StoredProposal>,
) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const isStillHere = useStillHere();
  const { mutateAsync, error } = useCatalogProposalMutation(resource, unsent.client, editId);
  const publicId = useRef(stored?.publicId ?? unsent.form?.publicId);

  const describeFailure = (failure: unknown, key: string) => getScanUploadPreparationErrorMessage(failure, t) ?? t(key);

  const { run, isBusy } = useGuardedAction(async (form: FilledForm<Details>) => {
    const { name, cover, details } = form;
    publicId.current ??= createCatalogueProposalPublicId(name, resource);
    const input = { ...details, name, publicId: publicId.current };
    const revision = stored?.proposalRevision;
    const buildBody = (imageKey: string | null) =>
      revision === undefined ? buildCreateBody(input, imageKey) : buildUpdateBody(input, imageKey, revision);

    try {
      const answer = await mutateAsync({ cover, buildBody });
      unsent.forget();
      if (!answer?.proposal) return;
      onSubmitted(answer.proposal);
      const { title, message } = getOutcomeTexts(texts, answer.proposal);
      if (!isStillHere()) toast({ title: t(title), message: t(message), haptic: 'success' });
    } catch (failure) {
      unsent.keep({ ...form, publicId: publicId.current });
      if (isStillHere()) return;
      const message = describeFailure(failure, 'scan.catalogueProposalSubmitError');
      toast({ title: t('error'), message, preset: 'error', haptic: 'error' });
    }
  });

  const getFailureKey = () => {
    if (!editId) return texts.submitError;
    // No better connection helps if it was changed, reviewed or withdrawn meanwhile.
    const isStale = hasStatus(error, 403, 404, 409);
    return isStale ? 'scan.editProposalSubmitError' : (texts.saveError ?? texts.submitError);
  };

  return { handleSubmit: run, isSubmitting: isBusy, submissionError: error && describeFailure(error, getFailureKey()) };
}
