/*
 * Settles a pending proposal, whether it is for a new record or for a change to a card. The checks
 * come first, then the record or the change is brought to its new state, and after that the review
 * is stored, the author is told and their badges are updated. A refusal is thrown as a
 * `ServiceError`. These writes belong together, but no transaction is opened here, so that is up
 * to the caller.
 */
import type { z } from 'zod';
import { joinNames } from '@/domain/joinNames';
import type { moderationDecisionSchema } from '@/domain/schemas/moderationDecision';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { ServiceError } from '../../http/ServiceError';
import { updateBadges } from '../badges/userBadges';
import { announceCardChange } from '../collection/announceCardChange';
import { addProposalOutcome } from '../feed/addProposalOutcome';
import { type Entry, readBlocks, requireEntry, reviseChange } from './entries';
import { publishChange } from './photocards/changePhotocard';
import { checkCardValues } from './photocards/checkCardValues';
import { checkRevision, reviseRecord } from './records';

type Decision = z.output<typeof moderationDecisionSchema>;

/** Decides a pending proposal and tells its author. Gives the entry as it stands afterwards. */
export function reviewProposal(database: Database, reviewerId: string | null, id: string, decision: Decision): Entry {
  const entry = requireEntry(database, { id });
  // A proposal is decided once per submission: a second decision finds it no longer pending and
  // gets a 409.
  if (entry.status !== 'pending') throw new ServiceError(409, 'This proposal is not pending');
  checkRevision(entry.revision, decision.expectedProposalRevision);

  const isAccepted = decision.status === 'accepted';
  // Goes before the review is stored, so that a blocked acceptance throws without leaving a review
  // or news behind. For a rejection, the state of a change is kept in its list entry and that of a
  // creation in the record itself.
  if (isAccepted) accept(database, entry);
  else if (entry.submissionType === 'change') reviseChange(database, entry, { status: 'rejected' });
  else reviseRecord(database, entry.entityType, entry.entityId, 'rejected');

  const { rejectionReason, rejectionReasonCode } = decision;
  // An acceptance drops any reason that was sent along.
  const reasons = isAccepted ? {} : { rejectionReason, rejectionReasonCode };
  const review = {
    ...reasons,
    decision: decision.status,
    reviewedById: reviewerId,
    reviewedAt: new Date().toISOString(),
  };
  database.run(query.insertInto('proposalReview').values({ ...review, proposalId: id }));
  addProposalOutcome(database, entry.authorId, review, {
    entityType: entry.entityType,
    entityId: entry.record.publicId ?? entry.entityId,
  });
  updateBadges(database, entry.authorId, 'proposals');
  // Read again, because `entry` still holds the status and revision from before the decision.
  return requireEntry(database, { id });
}

function accept(database: Database, entry: Entry): void {
  const { entityType, entityId, payload } = entry;
  // Blocks are looked up now and not taken from an earlier answer, since a linked record may have
  // been decided in between.
  const blocks = readBlocks(database, entry);
  if (blocks.length > 0) {
    throw new ServiceError(409, `This proposal is waiting for: ${joinNames(blocks)}`);
  }

  if (entry.submissionType === 'change') {
    // The card may have changed since, so that the two no longer fit together.
    checkCardValues(database, entityId, payload);
    publishChange(database, entityId, payload);
    reviseChange(database, entry, { status: 'approved' });
  } else {
    // The record of a creation already holds its values, so accepting it only moves its state and
    // revision.
    reviseRecord(database, entityType, entityId, 'approved');
    if (entityType === 'photocard') announceCardChange(database, entityId);
  }
}
