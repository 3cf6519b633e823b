import { randomUUID } from 'node:crypto';
import type { z } from 'zod';
import { PhotocardType } from '@/domain/enums/photocards';
import type { createPhotocardSchema } from '@/domain/schemas/photocard';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { addEntry } from '../entries';
import { checkCardValues, claimCardPictures } from './checkCardValues';
import { writeCardValues } from './writeCardValues';

/**
 * Tells the id of the new card, or of the one that this submission has made before. Every card goes to review, the
 * staff's too: the app tells its author so.
 */
export function proposePhotocard(
  database: Database,
  authorId: string,
  { clientSubmissionId, ...values }: z.output<typeof createPhotocardSchema>,
): string {
  const own = query.selectFrom('photocard').select('id').where('createdById', '=', authorId);
  const known = clientSubmissionId && database.get(own.where('clientSubmissionId', '=', clientSubmissionId));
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
