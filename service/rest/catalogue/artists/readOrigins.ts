import type { Artist } from '@/domain/records/catalogue';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { withPicture } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { type Visibility, visibleStates } from '../visibility';

/** Where each of these artists comes from: its label, and the groups that it is a sub-unit of. */
export function readOrigins(
  database: Database,
  reader: Reader,
  artistIds: readonly string[],
  visibility: Visibility,
): (artistId: string) => Pick<Artist, 'label' | 'parents'> {
  const states = visibleStates(visibility);
  const labelsOf = database.groups(
    query
      .selectFrom('artist')
      .innerJoin('label', 'label.id', 'labelId')
      .select(['artist.id as ownerId', 'label.id', 'label.publicId', 'label.name', 'label.proposal'])
      .where('artist.id', 'in', artistIds)
      .where('label.proposal', 'in', states),
  );
  const parentsOf = database.groups(
    query
      .selectFrom('artistParent')
      .innerJoin('artist', 'id', 'parentId')
      .select(['childId as ownerId', 'id', 'publicId', 'name', 'imageKey', 'proposal'])
      .where('childId', 'in', artistIds)
      .where('proposal', 'in', states),
  );
  return (artistId) => ({
    label: labelsOf(artistId)[0] ?? null,
    parents: parentsOf(artistId).map(withPicture(reader.origin)),
  });
}
