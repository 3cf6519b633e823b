import { useRef } from 'react';
import { hasStatus } from '@/core/api/ApiError';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useStillHere } from '@/core/navigation/useStillHere';
import { describeRefusal } from '@/features/scan/form/describeRefusal';
import { getScanUploadPreparationErrorMessage } from '@/features/scan/photos/ScanUploadPreparationError';
import type { PickedImage } from '@/platform/image-picker/types';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { useToast } from '@/ui/toast/useToast';
import type { ProposalDraft } from './CatalogueProposalScreenFrame';
import { createCatalogueProposalPublicId } from './formValues';
import { useCatalogProposalMutation } from './mutations';
import { getOutcomeTexts, type ProposalKind, type StoredProposal } from './ProposalKind';

interface FormValues<Details> {
  name: string;
  cover: PickedImage | null;
  details: Details;
}

/**
 * Sends a form, one submission at a time. A failure ends in `submissionError`, and the next press tries again. Whoever has
 * left the form by then is told in a toast.
 */
export function useCatalogueProposalSubmission<Details>(
  { resource, texts, buildCreateBody, buildUpdateBody }: ProposalKind<Details>,
  { editId, stored, onSubmitted }: ProposalDraft<StoredProposal>,
) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const isStillHere = useStillHere();
  const { mutateAsync, error } = useCatalogProposalMutation(resource, editId);
  // The same at every attempt: by it the service knows a record whose first answer was lost.
  const publicId = useRef(stored?.publicId);

  // The service speaks English. Only about a new record does it know more than our own texts say.
  const describe = editId ? getScanUploadPreparationErrorMessage : describeRefusal;
  const describeFailure = (failure: unknown, key: string) => describe(failure, t) ?? t(key);

  const { run, isBusy } = useGuardedAction(async ({ name, cover, details }: FormValues<Details>) => {
    publicId.current ??= createCatalogueProposalPublicId(name, resource);
    const input = { ...details, name, publicId: publicId.current };
    const revision = stored?.proposalRevision;
    const buildBody = (imageKey: string | null) =>
      revision === undefined ? buildCreateBody(input, imageKey) : buildUpdateBody(input, imageKey, revision);

    try {
      const answer = await mutateAsync({ cover, buildBody });
      if (!answer?.proposal) return;
      onSubmitted(answer.proposal);
      const { title, message } = getOutcomeTexts(texts, answer.proposal);
      if (!isStillHere()) toast({ title: t(title), message: t(message), haptic: 'success' });
    } catch (failure) {
      if (isStillHere()) return;
      const message = describeFailure(failure, 'scan.catalogueProposalSubmitError');
      toast({ title: t('error'), message, preset: 'error', haptic: 'error' });
    }
  });

  // No better connection helps if the record was changed, reviewed or withdrawn meanwhile.
  const saveError = hasStatus(error, 403, 404, 409) ? 'scan.editProposalSubmitError' : texts.saveError;
  const failureKey = (editId && saveError) || texts.submitError;
  return { handleSubmit: run, isSubmitting: isBusy, submissionError: error && describeFailure(error, failureKey) };
}
