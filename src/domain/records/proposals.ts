import type { moderationRejectionReasonCodes } from '@/domain/enums/moderation';
import type { PhotocardType } from '@/domain/enums/photocards';
import type { CatalogProposalEntityType, Proposal, UserProposalStatus } from '@/domain/enums/proposals';
import type { Page } from './page';
import type { Photocard } from './photocards';

/** The state in which a new record of the reader's would be stored: published at once, or sent to review. */
export type CreationProposalStatus = Extract<Proposal, 'approved' | 'proposed'>;

/** A catalogue list that was asked for with `includeCreationProposalStatus`. */
export type PageWithRights<Item = unknown> = Page<Item> & { creationProposalStatus?: CreationProposalStatus };

export type SubmissionType = 'creation' | 'change';

/** A change to a photocard: only the fields that differ. Lists replace the card's own. */
export type PhotocardChangePayload = {
  type?: PhotocardType;
  artistIds?: string[];
  memberIds?: string[];
  albumIds?: string[];
  versionIds?: string[];
  pobIds?: string[];
  imageKey?: string | null;
  imageWidth?: number;
  imageHeight?: number;
  /** Null removes the back. */
  imageVersoKey?: string | null;
  /** The card whose back this one takes over. */
  existingVersoPhotocardId?: string;
};

export type UserProposalReview = {
  reviewedAt: string;
  reviewedById?: string | null;
  decision: 'accepted' | 'rejected';
  rejectionReasonCode?: (typeof moderationRejectionReasonCodes)[number] | null;
  rejectionReason?: string | null;
};

/** A linked record that must be published before the proposal can be. */
export type UserProposalDependencyBlock = { name: string; proposal: Proposal };

export type UserProposalContext =
  | { kind: 'creation'; name?: string; image?: string | null; subtitle?: string; type?: string }
  | { kind: 'change'; proposedPayload: Record<string, unknown> };

/** One entry of a collector's own proposals. */
export type UserProposal = {
  /** The entry's own, by which it is deleted. */
  id: string;
  entityType: CatalogProposalEntityType;
  /** The record that it creates or changes. */
  entityId: string;
  /** Photocards and POBs have none. */
  entityPublicId?: string | null;
  submissionType: SubmissionType;
  /** By which a photocard proposal is edited. */
  sourceId: string;
  status: UserProposalStatus;
  proposalRevision: number;
  rejectionReason?: string | null;
  /** Of the decision that stands; a resubmitted proposal has none. */
  reviewedAt?: string | null;
  updatedAt?: string | null;
  createdAt: string;
  /** The oldest decision first. */
  reviewHistory?: UserProposalReview[];
  dependencyBlocks?: UserProposalDependencyBlock[];
  context: UserProposalContext;
};

export type UserProposalPage = Page<UserProposal>;

export type PhotocardProposalEditContext = {
  submissionType: SubmissionType;
  status: UserProposalStatus;
  proposalRevision: number;
  /** Of a change: the revision of the card that it changes. */
  targetProposalRevision?: number;
  /** Of a change. */
  proposedPayload?: PhotocardChangePayload;
  /** The card as it is. An update is the difference to this one. */
  basePhotocard: Photocard;
  /** The card as the proposal would make it; for a creation, the same. */
  draftPhotocard: Photocard;
};
