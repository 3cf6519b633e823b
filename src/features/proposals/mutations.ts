/*
 * Holds two writes on a user's proposals and marks the cached queries that they make stale. Both
 * take the revisions out of their input and send them as request parameters, apart from the path
 * and the payload.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import { queryKeysV3 } from '@/core/query/keys';
import type { PhotocardChangePayload, SubmissionType } from '@/domain/records/proposals';
import { getPhotocardProposalPath } from './queries';

type Deletion = { proposalId: string; expectedProposalRevision?: number };

/** Deletes a pending proposal, or withdraws it if it creates a catalogue record. Ends once the lists are without it. */
export function useDeleteUserProposal() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: ({ proposalId, ...params }: Deletion) =>
      apiClient.delete(`/users/proposals/${pathSegment(proposalId)}`, { params }),
    // The promise is returned so that the mutation stays pending until the refetch has ended.
    onSuccess: () => queryClient.invalidateQueries({ queryKey: queryKeysV3.proposals.mine() }),
  });
}

type Update = { payload: PhotocardChangePayload; proposalRevision?: number; expectedTargetProposalRevision?: number };

export function useUpdatePhotocardProposal(submissionType?: SubmissionType, proposalId?: string) {
  const queryClient = useQueryClient();
  const { patch } = useRetryableClient();
  return useMutation({
    mutationFn: async ({ payload, ...params }: Update) => {
      // The ids are optional because the hook also runs on a screen without a proposal; only an
      // attempt to send needs them.
      if (!submissionType || !proposalId) throw new Error('A proposal is required to update it');
      return (await patch(getPhotocardProposalPath(submissionType, proposalId), payload, params)).data;
    },
    onSuccess() {
      const { mine, photocardEditContext } = queryKeysV3.proposals;
      // Not awaited, unlike after a deletion: the caller goes on while both queries refetch.
      void queryClient.invalidateQueries({ queryKey: mine() });
      void queryClient.invalidateQueries({ queryKey: photocardEditContext(submissionType, proposalId) });
    },
  });
}
