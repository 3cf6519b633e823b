/*
 * Turns the album plans of each group into rows for the album, its artist and its versions. It
 * returns the albums with their group and version ids, from which `addCards` goes on.
 */
import type { Group } from './addGroups';
import type { AlbumPlan } from './groups';
import { slugOf } from './slugOf';
import { stableId } from './stableId';
import type { Tables } from './Tables';

export type Album = { id: string; plan: AlbumPlan; group: Group; releasedAt: Date; versionIds: string[] };

const DAY = 24 * 60 * 60 * 1000;
/** Collectors need about a year until every card of an album is known. */
const COMPLETE_AFTER = 400 * DAY;

export function addAlbums(tables: Tables, groups: readonly Group[], createdAt: string, now: Date): Album[] {
  return groups.flatMap((group) =>
    group.plan.albums.map((plan) => {
      // The id is made from the shortened text, so the albums of a group must differ within these
      // 50 characters.
      const publicId = `${group.slug}-${slugOf(plan.name)}`.slice(0, 50);
      const id = stableId(`album:${publicId}`);
      // A number counts days from `now`: -30 is a month ago, 14 is still to come. A text is a
      // date, taken at 9:00 UTC.
      const releasedAt = new Date(
        typeof plan.released === 'number' ? now.getTime() + plan.released * DAY : `${plan.released}T09:00:00Z`,
      );
      tables.add('album', {
        id,
        publicId,
        name: plan.name,
        type: plan.type,
        releaseDate: releasedAt.toISOString().slice(0, 10),
        isCompleted: now.getTime() - releasedAt.getTime() > COMPLETE_AFTER,
        imageKey: `cover/${slugOf(plan.name)}/${plan.palette}`,
        createdAt,
      });
      tables.add('albumArtist', { albumId: id, artistId: group.id, rank: 0 });
      const versionIds = plan.versions.map((version, rank) => {
        // Made from the rank, so reordering a plan's versions moves their ids.
        const versionId = stableId(`version:${id}:${rank}`);
        tables.add('albumVersion', { id: versionId, albumId: id, version, rank });
        return versionId;
      });
      return { id, plan, group, releasedAt, versionIds };
    }),
  );
}
