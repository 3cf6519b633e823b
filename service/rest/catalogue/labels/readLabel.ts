import type { InferResult } from 'kysely';
import type { LabelDetail } from '@/domain/records/catalogue';
import type { Database } from '../../../database/Database';
import { folded, query } from '../../../database/query';
import { withPicture } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { notFound } from '../../../http/ServiceError';
import { isReadable, type Visibility, visibleStates } from '../visibility';

export const allLabels = query
  .selectFrom('label')
  .select(['id', 'publicId', 'name', 'imageKey', 'proposal', 'proposalRevision']);

export function readLabel(database: Database, reader: Reader, publicId: string, visibility: Visibility): LabelDetail {
  const found = allLabels.where('publicId', '=', publicId).where(isReadable(reader, visibility));
  const [label] = describeLabels(database, reader, database.all(found), visibility);
  if (!label) throw notFound('Label');
  return label;
}

/** Turns rows of `allLabels` into records, with their pictures and artists. */
export function describeLabels(
  database: Database,
  { origin }: Reader,
  rows: InferResult<typeof allLabels>,
  visibility: Visibility,
): LabelDetail[] {
  const ids = rows.map((label) => label.id);
  const artistsOf = database.groups(
    query
      .selectFrom('artist')
      .select(['labelId as ownerId', 'id', 'publicId', 'name', 'imageKey', 'proposal', 'debutDate', 'disbandDate'])
      .where('labelId', 'in', ids)
      .where('proposal', 'in', visibleStates(visibility))
      .orderBy(({ ref }) => folded(ref('name')))
      .$narrowType<{ ownerId: string }>(),
  );
  const pictured = withPicture(origin);
  return rows.map((label) => ({ ...pictured(label), artists: artistsOf(label.id).map(pictured) }));
}
