import type { StatusesByPhotocard } from '@/domain/records/collection';
import type { Photocard } from '@/domain/records/photocards';

interface OwnedCountSources {
  photocardCount: number;
  /** What the service last counted. */
  fallbackCount: number;
  /** Those loaded so far; a card of several members comes once for each. */
  photocards: readonly Pick<Photocard, 'id'>[];
  /** Absent while they aren't all known. */
  statuses: StatusesByPhotocard | undefined;
}

/** How many of an album's cards the collector has. With all of them at hand, it follows a change at once. */
export function getAlbumOwnedPhotocardCount({
  photocardCount,
  fallbackCount,
  photocards,
  statuses,
}: OwnedCountSources) {
  const ids = [...new Set(photocards.map(({ id }) => id))];
  const count =
    statuses && ids.length >= photocardCount
      ? ids.filter((id) => statuses[id]?.some(({ status, quantity }) => status === 'have' && quantity > 0)).length
      : fallbackCount;
  return Math.min(count, photocardCount);
}
