/*
 * Keeps how many copies of an album a collector owns, version by version. Copies of an unknown
 * version have a row with a null version id. A change checks the album and the version, replaces
 * the matching row and returns a fresh summary of the whole album.
 */
import type { z } from 'zod';
import type { AlbumPossessionSummary } from '@/domain/records/catalogue';
import type { setAlbumPossessionQuantitySchema } from '@/domain/schemas/album';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { notFound, ServiceError } from '../../../http/ServiceError';

export function readPossessionSummary(database: Database, userId: string, albumId: string): AlbumPossessionSummary {
  const copies = database.all(
    query
      .selectFrom('albumPossession')
      .select(['albumVersionId', 'quantity'])
      .where((eb) => eb.and({ userId, albumId })),
  );
  // With 2 copies of one version and 1 of an unknown version, the total is 3, the unknown quantity
  // 1, and `versions` has a single entry.
  return {
    totalQuantity: copies.reduce((total, { quantity }) => total + quantity, 0),
    unknownVersionQuantity: copies.find(({ albumVersionId }) => albumVersionId === null)?.quantity ?? 0,
    versions: copies.flatMap(({ albumVersionId, quantity }) => (albumVersionId ? [{ albumVersionId, quantity }] : [])),
  };
}

/** Sets how many copies of one version a collector owns, and tells what they now have of the whole album. */
export function setPossession(
  database: Database,
  userId: string,
  albumId: string,
  { albumVersionId = null, quantity }: z.output<typeof setAlbumPossessionQuantitySchema>,
): AlbumPossessionSummary {
  checkOwnable(database, albumId, albumVersionId);
  // `is` also matches null, which `=` would not, so the row for unknown versions is replaced as
  // well and not doubled.
  database.run(
    query
      .deleteFrom('albumPossession')
      .where((eb) => eb.and({ userId, albumId }))
      .where('albumVersionId', 'is', albumVersionId),
  );
  // Zero copies are stored as no row at all, so the deletion above is enough.
  if (quantity > 0) {
    database.run(query.insertInto('albumPossession').values({ userId, albumId, albumVersionId, quantity }));
  }
  return readPossessionSummary(database, userId, albumId);
}

function checkOwnable(database: Database, albumId: string, versionId: string | null): void {
  const album = database.get(query.selectFrom('album').select('proposal').where('id', '=', albumId));
  if (!album) throw notFound('Album');
  if (album.proposal !== 'approved') throw new ServiceError(422, 'Only an approved album can be owned');

  const versions = query.selectFrom('albumVersion').select('id').where('albumId', '=', albumId);
  // Copies of an unknown version skip this check. The search covers only this album's versions, so
  // the id of another album's version is refused too.
  if (versionId && !database.get(versions.where('id', '=', versionId))) {
    throw new ServiceError(422, 'albumVersionId: not a version of this album', { field: 'albumVersionId' });
  }
}
