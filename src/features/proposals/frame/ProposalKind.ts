import type { CatalogueProposalResource } from '@/core/navigation/routes';
import { Proposal } from '@/domain/enums/proposals';

/** What every form has; the kinds add their own details. Labels and POBs send no public id. */
export type ProposalIdentity = { name: string; publicId: string };

type Text = 'title' | 'intro' | 'namePlaceholder' | 'checkingRights' | 'submitError' | 'add' | 'propose';
type ConfirmationText = 'added' | 'addedMessage' | 'submitted' | 'submittedMessage';
type ImageText = 'title' | 'choose' | 'change' | 'selected' | 'pickError';

/** The keys of a kind's texts. */
export interface ProposalTexts extends Record<Text | ConfirmationText, string> {
  /** For a failed edit, where `submitError` speaks of a new record. */
  saveError?: string;
  /** Without them the kind has no picture; without `remove`, a picked one can only be replaced. */
  image?: Record<ImageText, string> & { stored?: string; remove?: string };
}

/** What to tell about a record that the service has stored with this status. */
export const getOutcomeTexts = (texts: ProposalTexts, proposal: Proposal) =>
  proposal === Proposal.Approved
    ? { title: texts.added, message: texts.addedMessage }
    : { title: texts.submitted, message: texts.submittedMessage };

/** All that sets one kind of catalogue record apart from the others, but for its own fields. */
export interface ProposalKind<Details> {
  resource: CatalogueProposalResource;
  texts: ProposalTexts;
  /** Whether the service would take these values. The picture is the form's concern. */
  isValid: (input: ProposalIdentity & Details) => boolean;
  /** The key is null for a kind without a picture. */
  buildCreateBody: (input: ProposalIdentity & Details, imageKey: string | null) => object;
  /** The key is null while the stored picture stays. */
  buildUpdateBody: (input: ProposalIdentity & Details, imageKey: string | null, revision: number) => object;
}

/** What every form reads of the record that it edits. */
export type StoredProposal = { name: string; publicId?: string; image?: string | null; proposalRevision?: number };

/** Stands in for the key of a picture that goes up only with the submission. */
export const PLACEHOLDER_IMAGE_KEY = 'cover-placeholder';

/** The end of every edit's body. */
export const describeRevision = (imageKey: string | null, expectedProposalRevision: number) => ({
  expectedProposalRevision,
  ...(imageKey !== null && { imageKey }),
});
