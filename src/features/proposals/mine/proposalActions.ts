import { getCatalogEntityRoute, routes } from '@/core/navigation/routes';
import { queryKeysV3 } from '@/core/query/keys';
import type { UserProposal } from '@/domain/records/proposals';

/** Such a proposal is withdrawn; the other pending ones are deleted. */
export const isPendingResourceCreationProposal = ({ status, submissionType, entityType }: UserProposal): boolean =>
  status === 'pending' && submissionType === 'creation' && entityType !== 'photocard';

export const canOpenApprovedPhotocardActions = ({ status, entityType }: UserProposal): boolean =>
  status === 'approved' && entityType === 'photocard';

/** The id by which screens know the record: cards and POBs have no public one. */
const getAddress = ({ entityType, entityId, entityPublicId }: UserProposal) =>
  entityType === 'photocard' || entityType === 'pob' ? entityId : entityPublicId;

/** The prefix under which the record is cached. */
export const getRecordKey = ({ entityType, entityId, entityPublicId }: UserProposal) =>
  entityType === 'photocard' ? queryKeysV3.photocard.detail(entityId) : [entityType, entityPublicId];

/** The page of the published record. A POB has none. */
export function getApprovedProposalHref(proposal: UserProposal): string | null {
  const address = getAddress(proposal);
  if (proposal.status !== 'approved' || proposal.entityType === 'pob' || !address) return null;
  return getCatalogEntityRoute(proposal.entityType, address);
}

/** The form of a pending or rejected proposal. Of the changes, only those to cards have one. */
export function getProposalEditHref(proposal: UserProposal): string | null {
  const { status, entityType, submissionType, sourceId } = proposal;
  const address = getAddress(proposal);
  if ((status !== 'pending' && status !== 'rejected') || !address) return null;
  if (entityType === 'photocard')
    return routes.photocardEditProposal(address, { submissionType, proposalId: sourceId });
  return submissionType === 'creation' ? routes.scanCatalogueProposal(entityType, undefined, address) : null;
}
