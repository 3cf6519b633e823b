/*
 * Checks the values of a new or changed card before anything is written, and claims its pictures
 * for the author. The checks look at the card as it would be afterwards, by laying the given
 * values over the stored links; a card that isn't stored yet simply has none. Callers run
 * checkCardValues first and claimCardPictures second, so refused values claim no upload.
 */
import type { PhotocardChangePayload } from '@/domain/records/proposals';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { ServiceError } from '../../../http/ServiceError';
import { claimUpload } from '../../uploads/uploads';
import { requireLinks, toLinks } from '../links';
import { readCardLinks } from './cardLinks';

/** Refuses values that the card with this id can't take. It need not exist yet. */
export function checkCardValues(database: Database, photocardId: string, values: PhotocardChangePayload): void {
  const links = readCardLinks(database, photocardId, values);
  requireLinks(database, toLinks(links));

  const versions = query.selectFrom('albumVersion').select('id').where('albumId', 'in', links.albumIds);
  const offered = database.column(versions);
  // Stored versions are tested too when the change doesn't name any. Moving a card to another
  // album without sending versionIds is therefore refused if its old versions don't belong there.
  if (!links.versionIds.every((id) => offered.includes(id))) {
    throw new ServiceError(422, 'A chosen version belongs to none of the albums', { field: 'versionIds' });
  }
  checkSharedBack(database, values);

  // Only albums that the change adds are tested. A card that is already in a complete album can
  // still be edited, while for a new card each album counts as added.
  const completed = query
    .selectFrom('album')
    .select('name')
    .where('isCompleted', '=', true)
    .where('id', 'in', links.albumIds)
    .where('id', 'not in', readCardLinks(database, photocardId).albumIds);
  const [name] = database.column(completed);
  if (name) throw new ServiceError(409, `"${name}" is complete and takes no new cards`, { code: 'ALBUM_COMPLETED' });
}

function checkSharedBack(database: Database, { imageVersoKey, existingVersoPhotocardId }: PhotocardChangePayload) {
  if (!existingVersoPhotocardId) return;
  const details = { field: 'existingVersoPhotocardId' };
  // Null is refused here as well: removing the back and borrowing one in the same change
  // contradict each other.
  if (imageVersoKey !== undefined) throw new ServiceError(422, 'A card has only one back', details);

  // The lender must have a back itself, and be approved or proposed.
  const lender = query
    .selectFrom('photocard')
    .select('id')
    .where('id', '=', existingVersoPhotocardId)
    .where('proposal', 'in', ['approved', 'proposed'])
    .where('versoId', 'is not', null);
  if (!database.get(lender)) throw new ServiceError(422, 'The chosen back is not in the catalogue', details);
}

/** Front and back must be the author's uploads, unless their proposal has them already. */
export function claimCardPictures(
  database: Database,
  authorId: string,
  values: PhotocardChangePayload,
  before: PhotocardChangePayload = {},
): void {
  for (const side of ['imageKey', 'imageVersoKey'] as const) {
    const key = values[side];
    // Null and missing keys need no claim. A key that the proposal had on the same side is passed
    // over, so saving an edit again doesn't claim the upload twice.
    if (key && key !== before[side]) claimUpload(database, authorId, key, 'photocard');
  }
}
