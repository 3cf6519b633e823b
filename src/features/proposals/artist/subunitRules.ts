import { Proposal } from '@/domain/enums/proposals';
import type { ArtistDetail } from '@/domain/records/catalogue';
import type { CreationProposalStatus } from '@/domain/records/proposals';
import { applyProposalDependencyStatus, type LinkedRecord } from '../frame/readiness';

export type Subunit = LinkedRecord & { canUpdate?: boolean };

type Request<Data> = { data?: Data; isError: boolean; isPaused: boolean };
type Group = Pick<ArtistDetail, 'proposal' | 'children'>;

interface Situation {
  rights: Request<CreationProposalStatus>;
  /** The group's own parents and label. */
  links: LinkedRecord[];
  /** The edited group, as the form was filled from it and as the service has it now. */
  stored?: Group;
  editContext: Request<Group>;
}

const readSettled = <Data>({ data, isError, isPaused }: Request<Data>) => (isError || isPaused ? undefined : data);

/**
 * Attaching or detaching a subunit changes that artist, so it takes the right to edit them; and a published artist
 * can't hang under a group that isn't.
 */
export function getSubunitRules({ rights, links, stored, editContext }: Situation) {
  const ownStatus = applyProposalDependencyStatus(readSettled(rights), links);
  const staysInReview = stored !== undefined && stored.proposal !== Proposal.Rejected;
  const parentStatus = ownStatus && staysInReview ? Proposal.Proposed : ownStatus;

  const isExisting = ({ id }: Subunit) => stored?.children.some((child) => child.id === id) ?? false;
  const isEditable = ({ id }: Subunit) =>
    readSettled(editContext)?.children.some((child) => child.id === id && child.actions?.update) ?? false;

  const canAttach = ({ canUpdate, proposal }: Subunit): boolean =>
    canUpdate === true &&
    parentStatus !== undefined &&
    (parentStatus === Proposal.Approved || proposal !== Proposal.Approved);

  return {
    /** How the group would be stored; undefined while the rights aren't known. */
    parentStatus,
    canAttach,
    canRemove: (subunit: Subunit): boolean => (isExisting(subunit) ? isEditable(subunit) : subunit.canUpdate === true),
    /** A later choice, such as a pending parent, can rule out a subunit that is chosen already. */
    blocksSubmission: (subunit: Subunit): boolean => !isExisting(subunit) && !canAttach(subunit),
  };
}

export type SubunitRules = ReturnType<typeof getSubunitRules>;
