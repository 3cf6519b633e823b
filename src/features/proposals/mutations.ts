import { type QueryClient, type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import { captureMobileException } from '@/core/errors/capture';
import { queryKeysV3 } from '@/core/query/keys';
import type { PhotocardChangePayload, SubmissionType } from '@/domain/records/proposals';
import { getPhotocardProposalPath } from './queries';

/** Never fails: what the service has accepted stays a success, whatever becomes of the lists that show it. */
export async function refreshQueries(queryClient: QueryClient, keys: QueryKey[], operation: string): Promise<void> {
  try {
    await Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
  } catch (error) {
    captureMobileException(error, { operation });
  }
}

type Deletion = { proposalId: string; expectedProposalRevision?: number };

/** Deletes a pending proposal, or withdraws it if it creates a catalogue record. Ends once the lists are without it. */
export function useDeleteUserProposal() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: ({ proposalId, ...params }: Deletion) =>
      apiClient.delete(`/users/proposals/${pathSegment(proposalId)}`, { params }),
    onSuccess: () => refreshQueries(queryClient, [queryKeysV3.proposals.mine()], 'use-user-proposals.queryClient'),
  });
}

type Update = { payload: PhotocardChangePayload; proposalRevision?: number; expectedTargetProposalRevision?: number };

export function useUpdatePhotocardProposal(submissionType?: SubmissionType, proposalId?: string) {
  const queryClient = useQueryClient();
  const { patch } = useRetryableClient();
  return useMutation({
    mutationFn: async ({ payload, ...params }: Update) => {
      if (!submissionType || !proposalId) throw new Error('A proposal is required to update it');
      return (await patch(getPhotocardProposalPath(submissionType, proposalId), payload, params)).data;
    },
    onSuccess: () => {
      const { mine, photocardEditContext } = queryKeysV3.proposals;
      const keys = [mine(), photocardEditContext(submissionType, proposalId)];
      void refreshQueries(queryClient, keys, 'use-user-proposals.background');
    },
  });
}
