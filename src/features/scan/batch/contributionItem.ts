import type { ImageEditing } from '../editor/imageEdit';
import type { PhotocardProposalBody } from '../form/proposalBody';

export const CONTRIBUTION_STATUSES = ['pending', 'uploading', 'creating', 'submitted', 'failed'] as const;
export type ContributionStatus = (typeof CONTRIBUTION_STATUSES)[number];

export type ContributionFailure = {
  code: string;
  /** The service's own words. Without them, the code has a text. */
  message?: string;
  retryable: boolean;
  stage: 'upload' | 'create';
  /** Of "image-too-small". */
  minimumDimension?: number;
};

export type ContributionPhoto = {
  uri: string;
  fileName?: string | null;
  mimeType?: string | null;
  width?: number | null;
  height?: number | null;
};

/** One photo of a batch, on its way to becoming a proposed card. Its `uri` is a copy of the app's own. */
export type ContributionItem = ContributionPhoto & {
  id: string;
  /** Goes with every attempt to create the card, so that a lost answer makes no second one. */
  clientSubmissionId: string;
  /** After a crop: the uncropped copy, and what was done to it. */
  editing?: ImageEditing;
  status: ContributionStatus;
  /** Null until the batch is prepared for its submission. */
  proposalBody: PhotocardProposalBody | null;
  uploadKey: string | null;
  photocardId: string | null;
  lastError: ContributionFailure | null;
};

export const createContributionItem = (id: string, photo: ContributionPhoto): ContributionItem => ({
  ...photo,
  id,
  clientSubmissionId: id,
  status: 'pending',
  proposalBody: null,
  uploadKey: null,
  photocardId: null,
  lastError: null,
});
