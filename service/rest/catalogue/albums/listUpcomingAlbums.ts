/*
 * Lists approved albums that come out today or later, 10 unless the request sets another limit,
 * and describes them like the other album lists do.
 */
import { z } from 'zod';
import type { Album } from '@/domain/records/catalogue';
import { pageSizeParameter } from '@/domain/schemas/pagination';
import type { Database } from '../../../database/Database';
import { dayOf } from '../../../days';
import type { Reader } from '../../../http/reader';
import { allAlbums, describeAlbums } from './listAlbums';

export const upcomingAlbumsSchema = z.object({ limit: pageSizeParameter.default(10) });

/** The releases from today on, the nearest first. */
export function listUpcomingAlbums(database: Database, reader: Reader, limit: number): Album[] {
  // Albums without a release date drop out, as a comparison with null is never true. The name
  // orders releases of the same day.
  const upcoming = allAlbums
    .where('proposal', '=', 'approved')
    .where('releaseDate', '>=', dayOf(new Date()))
    .orderBy('releaseDate')
    .orderBy('name')
    .limit(limit);
  return describeAlbums(database, reader, database.all(upcoming), {});
}
