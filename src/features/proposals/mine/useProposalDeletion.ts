/*
 * Puts a question before the removal of a user's proposal and reports the outcome in a toast. One
 * path serves both kinds of removal: the proposal picks one of two tables with the same keys, and
 * each later step reads its text from there. On success the mutation refreshes the list, so only a
 * failure needs the caller's `refetch`.
 */
import { useCallback } from 'react';
import { hasStatus } from '@/core/api/ApiError';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { UserProposal } from '@/domain/records/proposals';
import { useConfirm } from '@/ui/alert/useConfirm';
import { useToast } from '@/ui/toast/useToast';
import { useDeleteUserProposal } from '../mutations';
import { isPendingResourceCreationProposal } from './proposalActions';

const withdrawal = {
  title: 'scan.withdrawProposalTitle',
  message: 'scan.withdrawProposalMessage',
  done: 'scan.withdrawProposalSuccess',
  tooLate: 'scan.withdrawProposalError',
};

const deletion = {
  title: 'scan.deleteProposalTitle',
  message: 'scan.deleteProposalMessage',
  done: 'scan.deleteProposalSuccess',
  tooLate: 'scan.deleteProposalError',
};

/** The service's answers for a proposal that was reviewed, edited or deleted meanwhile. */
const isTooLate = (error: unknown) => hasStatus(error, 403, 404, 409);

/** Asks, then deletes or withdraws. After a failure `refetch` shows what has become of the proposal. */
export function useProposalDeletion(refetch: () => Promise<unknown>) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const confirm = useConfirm();
  const { mutateAsync, isPending, variables } = useDeleteUserProposal();

  const deleteProposal = useCallback(
    async (proposal: UserProposal) => {
      // Decided once, before the question, so that the question and the final toast speak of the
      // same kind of removal.
      const isWithdrawal = isPendingResourceCreationProposal(proposal);
      const texts = isWithdrawal ? withdrawal : deletion;
      const confirmText = isWithdrawal ? t('scan.withdrawProposal') : t('delete');
      const request = { title: t(texts.title), message: t(texts.message), confirmText, isDestructive: true };
      if (!(await confirm(request))) return;
      try {
        // The revision of the copy that the user saw goes along as the expected one.
        await mutateAsync({ proposalId: proposal.id, expectedProposalRevision: proposal.proposalRevision });
        toast({ title: t(texts.done), haptic: 'success' });
      } catch (error) {
        // A 409 gives the text for this kind of removal, a 500 the general one.
        toast({ title: isTooLate(error) ? t(texts.tooLate) : t('errors.default'), preset: 'error', haptic: 'error' });
        await refetch();
      }
    },
    [confirm, mutateAsync, refetch, t, toast],
  );

  // `variables` outlives its request, so without the check on `isPending` the last id would still
  // count as being deleted.
  return { deleteProposal, deletingId: isPending ? variables.proposalId : undefined };
}
