import { randomUUID } from 'node:crypto';
import type { PhotocardChangePayload } from '@/domain/records/proposals';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { findUpload } from '../../uploads/uploads';
import { writeCardLinks } from './cardLinks';

/** Gives a card these values and leaves its others. It checks nothing, and leaves the card's state and revision. */
export function writeCardValues(database: Database, photocardId: string, values: PhotocardChangePayload): void {
  const columns = { type: values.type, ...describeFront(database, values), versoId: findVersoId(database, values) };
  if (Object.values(columns).some((value) => value !== undefined)) {
    database.run(query.updateTable('photocard').set(columns).where('id', '=', photocardId));
  }
  writeCardLinks(database, photocardId, values);
}

/** The size is the one that was measured at the upload, whatever the client says. */
function describeFront(database: Database, { imageKey, imageWidth, imageHeight }: PhotocardChangePayload) {
  if (!imageKey) return {};
  const { width = imageWidth, height = imageHeight } = findUpload(database, imageKey) ?? {};
  return { imageKey, imageWidth: width ?? null, imageHeight: height ?? null };
}

/** Null for no back, undefined for the one that the card has. Cards that name the same upload share their back. */
function findVersoId(database: Database, { imageVersoKey, existingVersoPhotocardId }: PhotocardChangePayload) {
  if (existingVersoPhotocardId) {
    const lender = query.selectFrom('photocard').select('versoId').where('id', '=', existingVersoPhotocardId);
    return database.get(lender)?.versoId ?? undefined;
  }
  if (!imageVersoKey) return imageVersoKey;

  const known = database.get(query.selectFrom('verso').select('id').where('imageKey', '=', imageVersoKey));
  if (known) return known.id;
  const id = randomUUID();
  database.run(query.insertInto('verso').values({ id, imageKey: imageVersoKey }));
  return id;
}
