import { useRef } from 'react';
import { hasStatus } from '@/core/api/ApiError';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { getScanUploadPreparationErrorMessage } from '@/features/scan/photos/ScanUploadPreparationError';
import type { PickedImage } from '@/platform/image-picker/types';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import type { ProposalDraft } from './CatalogueProposalScreenFrame';
import { createCatalogueProposalPublicId } from './formValues';
import { useCatalogProposalMutation } from './mutations';
import type { ProposalKind, StoredProposal } from './ProposalKind';

interface FormValues<Details> {
  name: string;
  cover: PickedImage | null;
  details: Details;
}

/** Sends a form, one submission at a time. A failure ends in `submissionError`, and the next press tries again. */
export function useCatalogueProposalSubmission<Details>(
  { resource, texts, buildCreateBody, buildUpdateBody }: ProposalKind<Details>,
  { editId, stored, onSubmitted }: ProposalDraft<StoredProposal>,
) {
  const { t } = useAppTranslation();
  const { mutateAsync, error } = useCatalogProposalMutation(resource, editId);
  // The same at every attempt: by it the service knows a record whose first answer was lost.
  const publicId = useRef(stored?.publicId);

  const { run, isBusy } = useGuardedAction(async ({ name, cover, details }: FormValues<Details>) => {
    publicId.current ??= createCatalogueProposalPublicId(name, resource);
    const input = { ...details, name, publicId: publicId.current };
    const revision = stored?.proposalRevision;
    const buildBody = (imageKey: string | null) =>
      revision === undefined ? buildCreateBody(input, imageKey) : buildUpdateBody(input, imageKey, revision);

    const answer = await mutateAsync({ cover, buildBody }).catch(() => null);
    if (answer?.proposal) onSubmitted(answer.proposal);
  });

  const getFailureKey = () => {
    if (!editId) return texts.submitError;
    // No better connection cures a stale revision.
    const isStale = hasStatus(error, 409);
    return isStale ? 'scan.editProposalSubmitError' : (texts.saveError ?? texts.submitError);
  };

  return {
    handleSubmit: run,
    isSubmitting: isBusy,
    submissionError: error && (getScanUploadPreparationErrorMessage(error, t) ?? t(getFailureKey())),
  };
}
