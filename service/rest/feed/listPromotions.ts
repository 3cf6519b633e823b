/*
 * Reads the promotions whose period includes the given moment and adds the artist or album they
 * point to, along with a picture address. The moment is passed in by the caller, and both bounds
 * are tested against it.
 */
import type { Promotion } from '@/domain/records/feed';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { describePicture, withPicture } from '../../http/pictures';
import type { Reader } from '../../http/reader';

/** Those that are running, the highest priority first. */
export function listPromotions(database: Database, { origin }: Reader, now: Date): Promotion[] {
  const readTarget = (table: 'artist' | 'album', id: string | null) => {
    const target = query.selectFrom(table).select(['id', 'publicId', 'name', 'imageKey']).where('id', '=', id);
    // No id gives null without a query, while an id without a row gives undefined.
    return id ? database.all(target).map(withPicture(origin))[0] : null;
  };
  const running = query
    .selectFrom('promotion')
    .selectAll()
    .where('startAt', '<=', now.toISOString())
    .where('endAt', '>', now.toISOString())
    .orderBy('priority', 'desc')
    .orderBy('endAt');
  return database.all(running).map(({ artistId, albumId, imageKey, ...promotion }) => ({
    ...promotion,
    artist: readTarget('artist', artistId),
    album: readTarget('album', albumId),
    imageUrl: describePicture(origin, imageKey).imageVariants?.large,
  }));
}
