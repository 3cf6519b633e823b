/*
 * Puts a proposal into words for its card, from the title down to the lines about its reviews. The
 * functions get the proposal and the translator and keep no state, though those that word a time
 * also depend on the present. Names without a translation fall back to readable raw ones. Where
 * there is nothing to say, the result is null, an empty text or an empty list, and the caller
 * leaves the line out.
 */
import type { TFunction } from 'i18next';
import type { UserProposal, UserProposalReview } from '@/domain/records/proposals';
import { getAlbumTypeLabel } from '@/features/catalogue/albumTypeLabel';
import { getPhotocardTypeLabel } from '@/features/photocards/photocardTypeLabel';
import { formatRelativeTime } from '@/ui/dates/relativeTime';

const MAX_NAMED_FIELDS = 3;

/** For a field without a text: "publicId" gives "Public Id". */
function spellOut(field: string): string {
  // A field that starts with a capital gets a space in front as well, which the trim removes.
  const words = field.replace(/[A-Z]/g, ' $&').trim();
  return words.charAt(0).toUpperCase() + words.slice(1);
}

const getEntityLabel = ({ entityType }: UserProposal, t: TFunction) =>
  t(`changeProposal.entities.${entityType}`, entityType);

export function getUserProposalTitle(proposal: UserProposal, t: TFunction): string {
  const { context } = proposal;
  const name = context.kind === 'creation' ? context.name : context.proposedPayload.name;
  // The name in a change is of unknown type and may be absent, so it is tested first. One of
  // spaces alone also gives way to the entity's label.
  return typeof name === 'string' && name.trim() ? name : getEntityLabel(proposal, t);
}

function summarizeChange(payload: Record<string, unknown>, t: TFunction): string {
  // Only the names of the changed fields are told, not their values.
  const labels = Object.keys(payload)
    .filter((field) => field !== 'comment')
    .map((field) => t(`changeProposal.fields.${field}`, spellOut(field)));
  if (labels.length === 0) return t('scan.noVisibleProposalFields');
  const named = labels.slice(0, MAX_NAMED_FIELDS).join(', ');
  // Five labels give the first three and "+2"; exactly three are listed without a count.
  return labels.length > MAX_NAMED_FIELDS ? `${named} +${labels.length - MAX_NAMED_FIELDS}` : named;
}

export function getUserProposalSummary(proposal: UserProposal, t: TFunction): string {
  const { context } = proposal;
  if (context.kind !== 'creation') return summarizeChange(context.proposedPayload, t);
  const entity = getEntityLabel(proposal, t);
  if (proposal.entityType === 'photocard') {
    // An empty subtitle falls through to the type, and a missing type to the entity's label.
    return context.subtitle || (context.type ? getPhotocardTypeLabel(t, context.type) : entity);
  }
  // A type on anything but a photocard is worded as an album type: 'mini' gives "album • EP / Mini
  // Album".
  return context.type ? `${entity} • ${getAlbumTypeLabel(t, context.type)}` : entity;
}

/** The records that the proposal waits for; null without any. */
export function describeBlocks({ dependencyBlocks }: UserProposal, t: TFunction): string | null {
  if (!dependencyBlocks?.length) return null;
  // In a block, proposal is a status and not a record. With the name Foxlight and an untranslated
  // 'pending', the entry reads "Foxlight (pending)".
  const resources = dependencyBlocks
    .map(({ name, proposal }) => `${name} (${t(`scan.dependencyStatus.${proposal}`, proposal)})`)
    .join(', ');
  return t('scan.blockedByResources', { resources });
}

/** When it was last reviewed or sent; empty for a time that can't be read. */
export function describeLastStep({ reviewedAt, updatedAt, createdAt }: UserProposal, t: TFunction): string {
  // Takes the first time that is present, not the first that can be read: an unreadable reviewedAt
  // gives the empty text even if createdAt is fine.
  const date = formatRelativeTime(reviewedAt ?? updatedAt ?? createdAt);
  if (!date) return '';
  return reviewedAt ? t('scan.reviewedDate', { date }) : t('scan.submittedDate', { date });
}

type ReviewLine = { key: string; text: string; isRejection: boolean };

/**
 * Joins several parts, because two decisions with the same time would otherwise share a key.
 */
const getProposalReviewKey = (review: UserProposalReview) =>
  [
    review.reviewedAt,
    review.reviewedById ?? 'unknown',
    review.decision,
    review.rejectionReasonCode,
    review.rejectionReason,
  ].join('-');

function describeReview({ decision, reviewedAt, rejectionReason }: UserProposalReview, t: TFunction): string {
  // An unreadable date comes back empty, and the trims below remove the gap that it leaves, so the
  // line reads "Rejected: Cut off".
  const date = formatRelativeTime(reviewedAt);
  if (decision !== 'rejected') return t('scan.previousAcceptedReview', { date }).trim();
  const rejected = t('scan.previousRejectionReview', { date }).trim();
  return rejectionReason ? `${rejected}: ${rejectionReason}` : rejected;
}

/** One line for each decision; without a history, the reason of the last rejection. */
export function listReviewLines({ reviewHistory, rejectionReason: reason }: UserProposal, t: TFunction): ReviewLine[] {
  // The history replaces the single reason and isn't added to it, so a reason is not shown twice.
  if (reviewHistory?.length) {
    return reviewHistory.map((review) => ({
      key: getProposalReviewKey(review),
      text: describeReview(review, t),
      isRejection: review.decision === 'rejected',
    }));
  }
  if (!reason) return [];
  return [{ key: 'reason', text: t('scan.rejectionReason', { reason }), isRejection: true }];
}
