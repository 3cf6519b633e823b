import { randomUUID } from 'node:crypto';
import type { z } from 'zod';
import { PhotocardType } from '@/domain/enums/photocards';
import type { PhotocardChangePayload } from '@/domain/records/proposals';
import type { createPhotocardSchema } from '@/domain/schemas/photocard';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { addEntry, requireEntry } from '../entries';
import { checkCardValues, claimCardPictures } from './checkCardValues';
import { editProposal } from './editProposal';
import { writeCardValues } from './writeCardValues';

/**
 * Tells the id of the new card, or of the one that this submission has made before, which takes the new values until it is
 * reviewed. Every card goes to review, the staff's too: the app tells its author so.
 */
export function proposePhotocard(
  database: Database,
  authorId: string,
  { clientSubmissionId, ...values }: z.output<typeof createPhotocardSchema>,
): string {
  const own = query.selectFrom('photocard').select(['id', 'proposal']).where('createdById', '=', authorId);
  const known = clientSubmissionId && database.get(own.where('clientSubmissionId', '=', clientSubmissionId));
  if (known && known.proposal === 'proposed') {
    const { submissionType, id } = requireEntry(database, { authorId, entityId: known.id, submissionType: 'creation' });
    editProposal(database, authorId, { submissionType, id }, {}, { ...withoutExtras(values), ...values });
  }
  if (known) return known.id;

  const id = randomUUID();
  checkCardValues(database, id, values);
  claimCardPictures(database, authorId, values);
  database.run(
    query.insertInto('photocard').values({
      id,
      type: PhotocardType.Photocard,
      imageKey: values.imageKey,
      proposal: 'proposed',
      createdById: authorId,
      clientSubmissionId,
      createdAt: new Date().toISOString(),
    }),
  );
  writeCardValues(database, id, values);
  addEntry(database, { authorId, entityType: 'photocard', entityId: id });
  return id;
}

/** A new card is described by what it has, a change by what is different: so what a new card lacks has to be named. */
const withoutExtras = ({ existingVersoPhotocardId }: PhotocardChangePayload): PhotocardChangePayload => ({
  type: PhotocardType.Photocard,
  artistIds: [],
  albumIds: [],
  versionIds: [],
  pobIds: [],
  ...(!existingVersoPhotocardId && { imageVersoKey: null }),
});
