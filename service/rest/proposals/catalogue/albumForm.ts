/*
 * Checks and stores what is particular to albums. `check` refuses unknown artists, an empty artist
 * list and a type that is not offered, before anything is written. `toColumns` names the album's
 * own columns, and `link` then rewrites the rows of artists and versions. A list that is absent
 * from the values leaves its stored rows alone.
 */
import { randomUUID } from 'node:crypto';
import type { z } from 'zod';
import type { updateAlbumSchema } from '@/domain/schemas/album';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { ServiceError } from '../../../http/ServiceError';
import { albumTypes } from '../../catalogue/albums/albumTypes';
import { requireLinks } from '../links';
import type { RecordForm } from './RecordForm';

type AlbumValues = z.output<typeof updateAlbumSchema>;

export const albumForm: RecordForm<'album', AlbumValues> = {
  entityType: 'album',

  check(database, { artistIds, type }, before) {
    requireLinks(database, { artist: artistIds });
    if (artistIds?.length === 0) throw new ServiceError(422, 'An album needs an artist', { field: 'artistIds' });
    const isOffered = albumTypes.some(({ key, isActive }) => key === type && isActive);
    // An album that already has a type may be saved with it after it ceased to be offered; a new
    // album, without `before`, may not take it.
    if (type && type !== before?.type && !isOffered) {
      throw new ServiceError(422, 'This album type is not offered', { field: 'type' });
    }
  },

  toColumns: ({ type, releaseDate }) => ({ type, releaseDate }),

  link(database, { id: albumId }, { artistIds, versions }) {
    if (artistIds) {
      // The rank is counted after duplicates are dropped, so A, B, A is stored as A with 0 and B
      // with 1.
      const rows = [...new Set(artistIds)].map((artistId, rank) => ({ albumId, artistId, rank }));
      database.run(query.deleteFrom('albumArtist').where('albumId', '=', albumId));
      database.run(query.insertInto('albumArtist').values(rows));
    }
    if (versions) setVersions(database, albumId, versions);
  },
};

/** A version keeps its id, and so its cards, when it is named by that id or, as by a repeated creation, by its name. */
function setVersions(database: Database, albumId: string, versions: NonNullable<AlbumValues['versions']>): void {
  const stored = database.all(
    query.selectFrom('albumVersion').select(['id', 'version']).where('albumId', '=', albumId),
  );
  // Without this check the upsert below would overwrite the name and rank of another album's
  // version.
  if (versions.some(({ id }) => id && !stored.some((version) => version.id === id))) {
    throw new ServiceError(422, 'A version belongs to another album', { field: 'versions' });
  }

  // Ids named in the list are reserved before names are matched. With "A" stored as a1, sending
  // "A" without an id and then a1 as "B" gives the first a new id instead of a1, which the second
  // would overwrite.
  const keptIds = new Set(versions.flatMap(({ id }) => id ?? []));
  versions.forEach(({ id: namedId, version }, rank) => {
    const id = namedId ?? stored.find((old) => old.version === version && !keptIds.has(old.id))?.id ?? randomUUID();
    keptIds.add(id);
    database.run(
      query
        .insertInto('albumVersion')
        .values({ id, albumId, version, rank })
        .onConflict((conflict) => conflict.doUpdateSet({ version, rank })),
    );
  });
  // Runs last, when `keptIds` also holds the matched and new ids; earlier it would delete versions
  // recognised by name.
  database.run(
    query
      .deleteFrom('albumVersion')
      .where('albumId', '=', albumId)
      .where('id', 'not in', [...keptIds]),
  );
}
