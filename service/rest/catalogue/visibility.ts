import type { Proposal } from '@/domain/enums/proposals';

/** What a request says about records that are still under review. */
export type Visibility = { proposal?: 'approved' | 'proposed'; includeProposed?: boolean };

/** The states of the records that an answer shows. Rejected and withdrawn ones are never among them. */
export function visibleStates({ proposal, includeProposed }: Visibility): Proposal[] {
  if (proposal) return [proposal];
  return includeProposed ? ['approved', 'proposed'] : ['approved'];
}
