/*
 * Changes published cards, either through a proposal that waits for review or at once for those
 * with the rights to publish. Both ways record an entry through addChange, which checks the values
 * first; only the direct one goes on to publishChange, which writes the card, raises its revision
 * and tells the holders' devices. A change at once thus leaves a trace among the proposals as
 * well, with the status approved.
 */
import { isDeepStrictEqual } from 'node:util';
import type { UserProposalStatus } from '@/domain/enums/proposals';
import type { PhotocardChangePayload } from '@/domain/records/proposals';
import type { Database } from '../../../database/Database';
import { notFound, ServiceError } from '../../../http/ServiceError';
import { announceCardChange, restartSyncOfHolders } from '../../collection/announceCardChange';
import { addEntry, type Entry, readEntries, requireEntry } from '../entries';
import { findBlocks, toLinks } from '../links';
import { checkRevision, type ProposedRecord, readRecords, reviseRecord } from '../records';
import { mayPublish } from '../rights';
import { changesLinks, readCardLinks } from './cardLinks';
import { checkCardValues, claimCardPictures } from './checkCardValues';
import { writeCardValues } from './writeCardValues';

/** Sends a change to review. */
export function proposeChange(
  database: Database,
  authorId: string,
  photocardId: string,
  change: PhotocardChangePayload,
): Entry {
  requirePublishedCard(database, photocardId);
  return addChange(database, authorId, photocardId, change, 'pending');
}

/** Changes a card at once. Where that is refused with 403, the app proposes the same change instead. */
export function changePhotocard(
  database: Database,
  userId: string,
  photocardId: string,
  change: PhotocardChangePayload,
  expectedRevision?: number,
): void {
  const card = requirePublishedCard(database, photocardId);
  const after = readCardLinks(database, photocardId, change);
  // The artists before and after the change both count. Otherwise a user could take over a card of
  // other artists by naming their own, or hand one of theirs to artists they don't answer for.
  const artistIds = [...readCardLinks(database, photocardId).artistIds, ...after.artistIds];
  // Having the rights isn't enough: if the card would then link to a record that is still
  // proposed, the change has to go through review too.
  if (!mayPublish(database, userId, 'photocard', artistIds) || findBlocks(database, toLinks(after)).length > 0) {
    throw new ServiceError(403, 'This change needs a review', { code: 'REVIEW_REQUIRED' });
  }
  checkRevision(card.proposalRevision, expectedRevision, 'photocard');
  // This throws on bad values, so it has to come before the card is written.
  addChange(database, userId, photocardId, change, 'approved');
  publishChange(database, photocardId, change);
}

export function publishChange(database: Database, photocardId: string, change: PhotocardChangePayload): void {
  writeCardValues(database, photocardId, change);
  reviseRecord(database, 'photocard', photocardId, 'approved');
  // New links can move a card into or out of a filtered view, which a notice about the card alone
  // can't express; the holders' sync starts over instead.
  if (changesLinks(change)) restartSyncOfHolders(database, photocardId);
  else announceCardChange(database, photocardId);
}

export function requireSomeChange(change: PhotocardChangePayload): void {
  // Keys are counted, not values: { imageVersoKey: null } removes the back and is a change.
  if (Object.keys(change).length === 0) throw new ServiceError(400, 'Nothing is changed', { code: 'INVALID_REQUEST' });
}

function requirePublishedCard(database: Database, photocardId: string): ProposedRecord {
  const [card] = readRecords(database, 'photocard', [photocardId]);
  if (card?.proposal === 'proposed') throw new ServiceError(409, 'This photocard is still being reviewed');
  // Covers unknown ids and rejected or withdrawn cards alike, so the answer doesn't tell that such
  // a card exists.
  if (card?.proposal !== 'approved') throw notFound('Photocard');
  return card;
}

/** A change that is sent again, as after a lost answer, stays one entry. */
function addChange(
  database: Database,
  authorId: string,
  entityId: string,
  payload: PhotocardChangePayload,
  status: UserProposalStatus,
): Entry {
  requireSomeChange(payload);
  checkCardValues(database, entityId, payload);
  const earlier = readEntries(database, { authorId, entityId, submissionType: 'change' });
  // The status must match as well: a pending proposal with the same payload doesn't stand in for
  // the approved entry of a change at once.
  const same = earlier.find((entry) => entry.status === status && isDeepStrictEqual(entry.payload, payload));
  if (same) return same;

  // Comes after the search for a repeat, so that a change sent twice claims its uploads once.
  claimCardPictures(database, authorId, payload);
  const id = addEntry(database, { authorId, entityType: 'photocard', entityId }, { status, payload });
  return requireEntry(database, { id });
}
