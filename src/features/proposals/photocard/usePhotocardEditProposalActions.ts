/*
 * Submits the change form, as a new change or as an update of the proposal being edited, and shows
 * how it went. The values are compared with the base card, and the resulting payload passes
 * through a guarded action that sends it, invalidates cached data and announces the outcome.
 * Leaving is kept apart in an effect, which waits for the success and for the focus.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { getServiceMessage } from '@/core/api/ApiError';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useAuthStore } from '@/core/session/authStore';
import type { PhotocardChangePayload } from '@/domain/records/proposals';
import { updatePhotocardSchema } from '@/domain/schemas/photocard';
import { invalidateProposedPhotocards } from '@/features/scan/form/mutations';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { useToast } from '@/ui/toast/useToast';
import { useUpdatePhotocardProposal } from '../mutations';
import {
  buildPhotocardChangeProposalPayload,
  canApplyPhotocardChangeDirectly,
  createPhotocardProposalInitialValues,
  type PhotocardChangeProposalValues,
} from './changePayload';
import { hydrateEditProposalForm } from './formState';
import { useChangePhotocard } from './mutations';
import type { ChangeSubject } from './usePhotocardEditProposalData';

/**
 * Each outcome has a title and a message. `send` may return only these keys, so a new outcome
 * needs its texts here to compile.
 */
const outcomeTexts = {
  updated: ['changeProposal.updateSuccessTitle', 'changeProposal.updateSuccessMessage'],
  resubmitted: ['changeProposal.resubmitSuccessTitle', 'changeProposal.resubmitSuccessMessage'],
  applied: ['changeProposal.directSuccessTitle', 'changeProposal.directSuccessMessage'],
  proposed: ['changeProposal.successTitle', 'changeProposal.successMessage'],
  forbidden: ['changeProposal.directForbiddenTitle', 'changeProposal.directForbiddenMessage'],
} as const;

const FAILURE = { preset: 'error', haptic: 'error' } as const;

/** Sends the form and calls `onDone`, which must keep its identity. After a success it stays busy for good. */
export function usePhotocardEditProposalActions(
  subject: ChangeSubject,
  values: PhotocardChangeProposalValues,
  onDone: () => void,
) {
  const { basePhotocard, proposal } = subject;
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const queryClient = useQueryClient();
  const role = useAuthStore((state) => state.user?.role);
  const change = useChangePhotocard();
  const update = useUpdatePhotocardProposal(proposal?.submissionType, proposal?.id);
  const canTryDirectApply = canApplyPhotocardChangeDirectly(role, values);
  const isRejectedProposal = proposal?.status === 'rejected';

  // Only with the focus: a submission that ends later must not take away whatever screen is open by then.
  const [isSent, setIsSent] = useState(false);
  const isFocused = useIsFocused();
  // If the submission ends while another screen has the focus, the effect runs again when this one
  // regains it.
  useEffect(() => {
    if (isSent && isFocused) onDone();
  }, [isSent, isFocused, onDone]);

  const send = async (payload: PhotocardChangePayload): Promise<keyof typeof outcomeTexts> => {
    if (!proposal) return change.mutateAsync({ photocardId: basePhotocard.id, payload, canTryDirectApply });
    const { submissionType, proposalRevision, targetProposalRevision } = proposal;
    // Only a proposal that changes a record sends the revision of its target along.
    const expectedTargetProposalRevision = submissionType === 'change' ? targetProposalRevision : undefined;
    await update.mutateAsync({ payload, proposalRevision, expectedTargetProposalRevision });
    return isRejectedProposal ? 'resubmitted' : 'updated';
  };

  const submission = useGuardedAction(
    async (payload: PhotocardChangePayload) => {
      // A failure skips the lines below, so nothing is announced as a success and the screen
      // stays.
      const [title, message] = outcomeTexts[await send(payload)];
      invalidateProposedPhotocards(queryClient);
      toast({ title: t(title), message: t(message), haptic: 'success' });
      setIsSent(true);
    },
    { once: true },
  );

  const handleSubmit = async () => {
    const initialValues = createPhotocardProposalInitialValues(basePhotocard);
    const payload = buildPhotocardChangeProposalPayload(values, initialValues);
    // A rejected proposal may ask for a second look as it is, but not with a change that was undone in the form.
    const openedWithChange = buildPhotocardChangeProposalPayload(hydrateEditProposalForm(subject), initialValues);
    // Say a rejected change had emptied the POBs: the form opens with { pobIds: [] }, and putting
    // the POB back gives no payload, which ends in the "no changes" toast. If the form opens equal
    // to the base card, it may be sent again untouched.
    const mayStay = isRejectedProposal && !openedWithChange;
    if (!payload && !mayStay) return toast({ title: t('changeProposal.noChanges'), ...FAILURE });
    try {
      // Without a payload only the rejected proposal gets here, and what it proposed is sent
      // again. A payload that the schema refuses ends in the same toast as a failed request.
      await submission.run(payload ?? updatePhotocardSchema.parse(proposal?.proposedPayload ?? {}));
    } catch (error) {
      // The platform's words for a lost connection mean nothing to a collector.
      const message = getServiceMessage(error) || t('changeProposal.errorMessage');
      toast({ title: t('error'), message, ...FAILURE });
    }
  };

  return { handleSubmit, isSubmitting: submission.isBusy, canTryDirectApply };
}
