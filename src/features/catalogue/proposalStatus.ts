import { Proposal } from '@/domain/enums/proposals';

/** What a record's review means for a list: whether it is marked as pending, and whether it can be chosen. */
export const getCatalogueProposalStatus = (proposal: Proposal | undefined, pendingLabel: string) => ({
  label: proposal === Proposal.Proposed ? pendingLabel : undefined,
  selectable: proposal === Proposal.Proposed || proposal === Proposal.Approved,
});
