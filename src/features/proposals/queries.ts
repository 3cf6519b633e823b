import { keepPreviousData, useInfiniteQuery, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { getNextPageParam } from '@/core/query/getNextPageParam';
import { queryKeysV3 } from '@/core/query/keys';
import type { UserProposalStatus } from '@/domain/enums/proposals';
import type { PhotocardProposalEditContext, SubmissionType, UserProposalPage } from '@/domain/records/proposals';

const PAGE_SIZE = 20;

/** The service may write the page's number as text. */
type ListPage = Omit<UserProposalPage, 'page'> & { page: number | string };

export type UserProposalFilters = { status?: UserProposalStatus; search?: string };

/** The collector's own proposals, newest first. Those of the last filters stand in until the new ones have arrived. */
export function useUserProposals({ status, search }: UserProposalFilters = {}) {
  const filters = { status, search: search?.trim() || undefined };
  return useInfiniteQuery({
    queryKey: queryKeysV3.proposals.mine(filters),
    queryFn: async ({ pageParam, signal }) => {
      const params = { page: pageParam, pageSize: PAGE_SIZE, ...filters };
      return (await apiClient.get<ListPage>('/users/proposals', { params, signal })).data;
    },
    initialPageParam: 0,
    getNextPageParam: ({ page, totalPages }) => getNextPageParam({ page: Number(page), totalPages }),
    placeholderData: keepPreviousData,
    // Reviews happen elsewhere, and nothing tells the cache of them.
    staleTime: 0,
  });
}

export const getPhotocardProposalPath = (submissionType: SubmissionType, proposalId: string) =>
  `/users/photocard-proposals/${submissionType}/${pathSegment(proposalId)}`;

/** Ends with its screen: a kept one would reopen the form with a revision that the service refuses. */
export const usePhotocardProposalEditContext = (submissionType?: SubmissionType, proposalId?: string) =>
  useQuery({
    queryKey: queryKeysV3.proposals.photocardEditContext(submissionType, proposalId),
    queryFn: async ({ signal }) => {
      if (!submissionType || !proposalId) throw new Error('A proposal is required to load its edit context');
      const path = `${getPhotocardProposalPath(submissionType, proposalId)}/edit-context`;
      return (await apiClient.get<PhotocardProposalEditContext>(path, { signal })).data;
    },
    enabled: Boolean(submissionType && proposalId),
    gcTime: 0,
  });
