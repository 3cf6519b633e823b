import { randomUUID } from 'node:crypto';
import type { z } from 'zod';
import { PhotocardType } from '@/domain/enums/photocards';
import type { createPhotocardSchema } from '@/domain/schemas/photocard';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { announceCardChange } from '../../collection/announceCardChange';
import { addEntry } from '../entries';
import { checkCardValues, claimCardPictures } from './checkCardValues';
import { writeCardValues } from './writeCardValues';

/**
 * Tells the id of the new card, or of the one that this submission has made before, which takes the new values until it is
 * edited or reviewed. Every card goes to review, the staff's too: the app tells its author so.
 */
export function proposePhotocard(
  database: Database,
  authorId: string,
  { clientSubmissionId, ...described }: z.output<typeof createPhotocardSchema>,
): string {
  const own = query.selectFrom('photocard').select(['id', 'proposalRevision']).where('createdById', '=', authorId);
  const known = clientSubmissionId && database.get(own.where('clientSubmissionId', '=', clientSubmissionId));
  if (known && known.proposalRevision > 0) return known.id;

  const id = known ? known.id : randomUUID();
  const nothing = { type: PhotocardType.Photocard, artistIds: [], albumIds: [], versionIds: [], pobIds: [] };
  const values = { ...nothing, ...described };
  checkCardValues(database, id, values);
  claimCardPictures(database, authorId, values);
  if (!known) {
    const { type, imageKey } = values;
    const createdAt = new Date().toISOString();
    const state = { proposal: 'proposed', createdById: authorId, clientSubmissionId, createdAt } as const;
    database.run(query.insertInto('photocard').values({ id, type, imageKey, ...state }));
    addEntry(database, { authorId, entityType: 'photocard', entityId: id });
  }
  writeCardValues(database, id, { imageVersoKey: null, ...values });
  announceCardChange(database, id);
  return id;
}
