/*
 * Writes the review history of a sample proposal and derives the ids that tie a record to its list
 * entry. The reviews are dated from the submission at a fixed pace.
 */
import type { UserProposalReview } from '@/domain/records/proposals';
import { userIdOf } from '../../../sampleData/collectors';
import type { Sample } from '../../../sampleData/Sample';
import { stableId } from '../../../sampleData/stableId';

const HOURS_TO_REVIEW = 20;

export type Rejection = [code: UserProposalReview['rejectionReasonCode'], reason: string];

/** The id of the list entry of a sample record. */
export const creationIdOf = (entityId: string) => stableId(`proposal:${entityId}`);

/** `sora` gets to each submission within a day. */
export function addReviews(
  sample: Sample,
  proposalId: string,
  createdAt: string,
  rejections: readonly Rejection[],
  isAccepted: boolean,
): void {
  // Rejections come first and an acceptance last, since the position decides the date.
  const decisions = [
    ...rejections.map(([rejectionReasonCode, rejectionReason]) => {
      return { decision: 'rejected', rejectionReasonCode, rejectionReason } as const;
    }),
    ...(isAccepted ? [{ decision: 'accepted' } as const] : []),
  ];
  decisions.forEach((decision, round) => {
    // The first review falls 20 hours after the submission and the second 40, whatever happened in
    // between.
    const reviewedAt = new Date(Date.parse(createdAt) + (round + 1) * HOURS_TO_REVIEW * 3_600_000).toISOString();
    sample.add('proposalReview', { ...decision, proposalId, reviewedById: userIdOf('sora'), reviewedAt });
  });
}
