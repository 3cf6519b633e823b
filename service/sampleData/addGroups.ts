/*
 * Writes the labels, then goes through the group plans in order, adding an artist for each and new
 * member rows only for groups without a parent. The order of the plans matters, since a parent is
 * looked for among the groups added so far. The returned groups carry the slugs and members on
 * which the albums and cards are built.
 */
import { paletteNames } from '../art/palettes';
import { picksFor } from '../art/picks';
import { type GroupPlan, groups, labels } from './groups';
import { slugOf } from './slugOf';
import { stableId } from './stableId';
import type { Tables } from './Tables';

export type Member = { id: string; slug: string; name: string; hasLeft: boolean };
export type Group = { id: string; slug: string; plan: GroupPlan; members: Member[] };

/** When those who left a group did so. */
export const DEPARTURE = '2021-03-31';

/**
 * By place in the group; an eighth member would start again with the first pair.
 */
const positionsByRank = [
  ['leader', 'main_vocal'],
  ['main_dancer', 'lead_vocal'],
  ['main_rapper', 'lead_dancer'],
  ['vocalist', 'visual'],
  ['lead_rapper', 'center'],
  ['dancer', 'vocalist'],
  ['rapper', 'dancer'],
];

/** Adds labels, groups and their members. Sub-units and soloists share the members of their group. */
export function addGroups(tables: Tables, createdAt: string): Group[] {
  for (const name of labels) {
    const slug = slugOf(name);
    tables.add('label', { id: stableId(`label:${slug}`), publicId: slug, name, imageKey: `label/${slug}`, createdAt });
  }

  const added: Group[] = [];
  for (const plan of groups) {
    // Without `partOf` nothing matches and the plan counts as a group of its own. The same happens
    // to a plan that stands before its parent.
    const parent = added.find((group) => group.plan.name === plan.partOf);
    const slug = slugOf(plan.name);
    const group = { id: stableId(`artist:${slug}`), slug, plan, members: readMembers(plan, parent) };
    addArtist(tables, group, createdAt);
    // Shared members already have their rows from the parent, and a second one would repeat the
    // id. So whoever is in a sub-unit must also be listed in the parent's plan.
    if (parent) tables.add('artistParent', { parentId: parent.id, childId: group.id });
    else for (const member of group.members) addMember(tables, member, group, createdAt);
    added.push(group);
  }
  return added;
}

function readMembers(plan: GroupPlan, parent: Group | undefined): Member[] {
  // `ex:Haru` gives the name `Haru` and `hasLeft` true, because the entry differs from the name. A
  // shared member is the parent's own object, so the parent's mark counts. Ids come from the name
  // alone: two people in different groups can't have the same one.
  return plan.members.split(' ').map((entry) => {
    const name = entry.replace('ex:', '');
    const shared = parent?.members.find((member) => member.name === name);
    return shared ?? { id: stableId(`member:${name}`), slug: slugOf(name), name, hasLeft: entry !== name };
  });
}

function addArtist(tables: Tables, { id, slug, plan, members }: Group, createdAt: string): void {
  const isSoloist = members.length === 1;
  const sitters = members.map((member) => member.slug).join('.');
  tables.add('artist', {
    id,
    publicId: slug,
    name: plan.name,
    aliases: plan.aliases ?? [],
    countries: ['KR'],
    soloist: isSoloist,
    debutDate: plan.debut,
    disbandDate: plan.disbanded,
    labelId: stableId(`label:${slugOf(plan.label)}`),
    imageKey: `${isSoloist ? 'portrait' : 'group'}/${plan.look}/${sitters}/${plan.albums[0]?.palette}`,
    createdAt,
  });
  // The order in the plan is the rank. In a group of four the last member gets `vocalist`,
  // `visual` and `maknae`; a soloist gets none.
  members.forEach((member, rank) => {
    const positions = positionsByRank[rank % positionsByRank.length] ?? [];
    tables.add('artistMember', {
      artistId: id,
      memberId: member.id,
      rank,
      positions: isSoloist ? [] : rank === members.length - 1 ? [...positions, 'maknae'] : positions,
      joinDate: plan.debut,
      leaveDate: member.hasLeft ? DEPARTURE : undefined,
    });
  });
}

function addMember(tables: Tables, { id, slug, name }: Member, group: Group, createdAt: string): void {
  const picks = picksFor(`birthday:${slug}`);
  // Makes the member 17 to 22 in the year of the debut: for 2020 the birth year is between 1998
  // and 2003. The day is counted through the year, and `Date.UTC` turns January 32 into February
  // 1.
  const birthYear = Number(group.plan.debut.slice(0, 4)) - 17 - picks.below(6);
  tables.add('member', {
    id,
    publicId: slug,
    name,
    birthDate: new Date(Date.UTC(birthYear, 0, 1 + picks.below(365))).toISOString().slice(0, 10),
    mainArtistId: group.id,
    imageKey: `portrait/${group.plan.look}/${slug}/${picks.one(paletteNames)}`,
    createdAt,
  });
}
