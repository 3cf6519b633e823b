import type { CatalogProposalEntityType } from '@/domain/enums/proposals';
import type { UserProposalReview } from '@/domain/records/proposals';
import type { Database } from '../../database/Database';
import { pushProposalOutcome } from '../notifications/pushes';
import { addActivities } from './addActivities';

/** `entityId` is what the record's page is opened by: its public id where it has one. */
type Subject = { entityType: CatalogProposalEntityType; entityId: string };

/** Gives an author the news of how their proposal was decided. */
export function addProposalOutcome(database: Database, authorId: string, review: UserProposalReview, subject: Subject) {
  const { decision, reviewedById, reviewedAt, rejectionReason, rejectionReasonCode } = review;
  addActivities(database, [
    {
      recipientId: authorId,
      type: `proposal_${decision}`,
      actorId: reviewedById,
      targetUserId: authorId,
      photocardIds: subject.entityType === 'photocard' ? [subject.entityId] : [],
      metadata: { ...subject, rejectionReason, rejectionReasonCode },
      createdAt: reviewedAt,
    },
  ]);
  pushProposalOutcome(database, authorId, decision === 'accepted', subject);
}
