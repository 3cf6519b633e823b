/*
 * Reads the versions of several albums in one query. The album id stands between release date and
 * rank in the order, so that the versions of two albums released on the same day do not mix.
 */
import { z } from 'zod';
import type { AlbumVersion } from '@/domain/records/catalogue';
import { uuidList } from '@/domain/schemas/fields';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';

/**
 * Splitting comes before validation, and blanks are removed in between: "a,,b" reaches `uuidList`
 * as two entries.
 */
export const versionListSchema = z.object({
  /** Of albums, joined by commas. */
  ids: z
    .string()
    .default('')
    .transform((ids) => ids.split(',').filter(Boolean))
    .pipe(uuidList(100)),
});

/** Album by album, the newest first. */
export const listVersions = (database: Database, albumIds: readonly string[]): AlbumVersion[] =>
  database.all(
    query
      .selectFrom('albumVersion')
      .innerJoin('album', 'album.id', 'albumId')
      .select(['albumVersion.id', 'version'])
      .where('albumId', 'in', albumIds)
      .where('proposal', 'in', ['approved', 'proposed'])
      .orderBy('releaseDate', 'desc')
      .orderBy('albumId')
      .orderBy('rank'),
  );
