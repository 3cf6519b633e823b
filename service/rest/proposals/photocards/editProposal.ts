/*
 * Lets authors reopen their own card proposals that aren't accepted yet: readEditContext supplies
 * what the editor shows, and editProposal saves the result and sends it back to review. The two
 * kinds differ in where the values live. A creation's values are in the card itself, which is
 * written at once, whereas a change keeps them in its entry and leaves the card alone until it is
 * accepted. The revisions handed out with the context come back on saving, to notice edits made in
 * between.
 */
import type { z } from 'zod';
import type { PhotocardChangePayload, PhotocardProposalEditContext, SubmissionType } from '@/domain/records/proposals';
import type { photocardProposalEditQuerySchema } from '@/domain/schemas/userProposal';
import type { Database } from '../../../database/Database';
import type { Reader } from '../../../http/reader';
import { notFound, ServiceError } from '../../../http/ServiceError';
import { announceCardChange } from '../../collection/announceCardChange';
import { readPhotocard } from '../../photocards/readPhotocards';
import { type Entry, requireEntry, reviseChange, touchCreation } from '../entries';
import { checkRevision, reviseRecord } from '../records';
import { requireSomeChange } from './changePhotocard';
import { checkCardValues, claimCardPictures } from './checkCardValues';
import { writeCardValues } from './writeCardValues';

type Address = { submissionType: SubmissionType; id: string };

/** Within `write`: the draft is the card with the change tried out on it, so it shows what accepting would do. */
export function readEditContext(database: Database, reader: Reader, address: Address): PhotocardProposalEditContext {
  const { submissionType, status, revision, entityId, payload, record } = requireOpen(database, reader.userId, address);
  const card = readPhotocard(database, reader, entityId);
  const context = { submissionType, status, proposalRevision: revision, basePhotocard: card, draftPhotocard: card };
  // For a creation, the card is the draft already, so both fields hold the same card.
  if (submissionType === 'creation') return context;

  // The change is written to the card, read back as a whole and then undone, so the draft comes
  // from the same writeCardValues that publishing uses.
  const draftPhotocard = database.tryOut(() => {
    writeCardValues(database, entityId, payload);
    return readPhotocard(database, reader, entityId);
  });
  // The card's own revision goes along, since the draft is outdated once somebody else's change
  // reaches the card.
  return { ...context, draftPhotocard, proposedPayload: payload, targetProposalRevision: record.proposalRevision };
}

/** Puts the proposal back in review. `values` are the difference to the card, so they replace a change as a whole. */
export function editProposal(
  database: Database,
  authorId: string,
  address: Address,
  seen: z.output<typeof photocardProposalEditQuerySchema>,
  values: PhotocardChangePayload,
): Entry {
  const entry = requireOpen(database, authorId, address);
  const { entityId, record } = entry;
  checkRevision(entry.revision, seen.proposalRevision);
  // Two revisions are compared: the proposal's above, and here that of the card it aims at.
  checkRevision(record.proposalRevision, seen.expectedTargetProposalRevision, 'photocard');
  checkCardValues(database, entityId, values);
  // The pictures already in the entry's payload are passed as the earlier ones, so that they
  // aren't claimed anew.
  claimCardPictures(database, authorId, values, entry.payload);

  if (entry.submissionType === 'change') {
    // Only a change must contain something. An empty edit of a creation is allowed and just puts
    // the card back in review.
    requireSomeChange(values);
    reviseChange(database, entry, { status: 'pending', payload: values });
  } else {
    writeCardValues(database, entityId, values);
    // Brings a rejected card back to proposed; without this, its new values would stay out of
    // review.
    reviseRecord(database, 'photocard', entityId, 'proposed');
    touchCreation(database, entityId);
    announceCardChange(database, entityId);
  }
  return requireEntry(database, address);
}

function requireOpen(database: Database, authorId: string, address: Address): Entry {
  // The author is part of the lookup, so another user's proposal is answered as not found and not
  // as forbidden.
  const entry = requireEntry(database, { ...address, authorId });
  if (entry.entityType !== 'photocard') throw notFound('Proposal');
  if (entry.status === 'approved') throw new ServiceError(409, 'This proposal has been accepted already');
  return entry;
}
