import { Proposal } from '@/domain/enums/proposals';
import type { CreationProposalStatus } from '@/domain/records/proposals';

/** A record that a proposal is linked to. */
export type LinkedRecord = { id: string; name: string; proposal?: Proposal };

/** A link without a status counts as published. */
export const hasUnpublishedLink = (links: readonly LinkedRecord[]): boolean =>
  links.some(({ proposal }) => proposal !== undefined && proposal !== Proposal.Approved);

/** Nothing is published before the records that it is linked to, whatever its author's rights. */
export const applyProposalDependencyStatus = (
  status: CreationProposalStatus | undefined,
  links: readonly LinkedRecord[],
): CreationProposalStatus | undefined =>
  status === Proposal.Approved && hasUnpublishedLink(links) ? Proposal.Proposed : status;

interface Readiness {
  editing: boolean;
  hasEditContext: boolean;
  rights: { data?: CreationProposalStatus; isFetching: boolean; isError: boolean; isPaused: boolean };
}

/** An edit needs its record; a new record needs a settled answer to how it will be added. */
export function catalogueProposalIsReady({ editing, hasEditContext, rights }: Readiness): boolean {
  if (editing) return hasEditContext;
  return rights.data !== undefined && !rights.isFetching && !rights.isError && !rights.isPaused;
}
