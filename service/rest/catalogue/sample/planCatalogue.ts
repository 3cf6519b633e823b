/*
 * Turns the written plans of groups into groups, members and albums with ids, slugs and dates. Ids
 * of artists, members and albums are computed from their names, so other modules that know a name
 * arrive at the same id without a lookup. planAlbums builds its groups anew through planGroups, so
 * they are not the same objects that another call returned.
 */
import { slugify } from '@/domain/slugify';
import { DAY } from '../../../days';
import { stableId } from '../../../sampleData/stableId';
import { type AlbumPlan, type GroupPlan, groups } from './groups';

export type Member = { id: string; slug: string; name: string; hasLeft: boolean };
export type Group = { id: string; slug: string; plan: GroupPlan; members: Member[] };
export type Album = {
  id: string;
  publicId: string;
  plan: AlbumPlan;
  group: Group;
  releasedAt: Date;
  versionIds: string[];
};

/** When those who left a group did so. */
export const DEPARTURE = '2021-03-31';

/**
 * Album ids are made from this slug after the cut, so two albums of an artist have to differ
 * within the first 50 characters.
 */
const albumSlugOf = (artist: string, album: string) => `${slugify(artist)}-${slugify(album)}`.slice(0, 50);

// By the names in groups.ts, so that the sample data of any subject can refer to them.
export const labelIdOf = (name: string) => stableId(`label:${slugify(name)}`);
export const artistIdOf = (name: string) => stableId(`artist:${slugify(name)}`);
/**
 * The name goes in as written, without slugify, so callers must spell it alike, accents and
 * capitals included.
 */
export const memberIdOf = (name: string) => stableId(`member:${name}`);
export const albumIdOf = (artist: string, album: string) => stableId(`album:${albumSlugOf(artist, album)}`);
export const pobIdOf = (name: string) => stableId(`pob:${name}`);

export const planGroups = (): Group[] =>
  groups.map((plan) => ({ id: artistIdOf(plan.name), slug: slugify(plan.name), plan, members: planMembers(plan) }));

/** Who has left a group has left its sub-units too. */
function planMembers({ members, partOf }: GroupPlan): Member[] {
  // A parent's 'Ann ex:Bea' makes a plain 'Bea' in the sub-unit count as having left. Without
  // partOf no group matches, and the list is empty.
  const ofParent = groups.find(({ name }) => name === partOf)?.members.split(' ') ?? [];
  return members.split(' ').map((entry) => {
    const name = entry.replace('ex:', '');
    return {
      id: memberIdOf(name),
      slug: slugify(name),
      name,
      hasLeft: entry !== name || ofParent.includes(`ex:${name}`),
    };
  });
}

export const planAlbums = (now: Date): Album[] =>
  planGroups().flatMap((group) =>
    group.plan.albums.map((plan) => {
      const id = albumIdOf(group.plan.name, plan.name);
      // A number counts days from now, so -10 means ten days ago; a text is a date, taken at 09:00
      // UTC.
      const { released, versions } = plan;
      return {
        id,
        publicId: albumSlugOf(group.plan.name, plan.name),
        plan,
        group,
        releasedAt: new Date(typeof released === 'number' ? now.getTime() + released * DAY : `${released}T09:00:00Z`),
        versionIds: versions.map((_, rank) => stableId(`version:${id}:${rank}`)),
      };
    }),
  );
