/*
 * Fills the sample catalogue: labels, then artists with their members and line-ups, then albums
 * with their versions, and last the benefits and the more special records. The plans come from
 * planGroups and planAlbums, and ids are computed from names, so a row can refer to another
 * without a query. The same sample object is handed through all steps. addTheseDays changes
 * birthdays of existing members, so it has to run after the loop that adds them.
 */
import { slugify } from '@/domain/slugify';
import { paletteNames } from '../../art/palettes';
import { picksFor } from '../../art/picks';
import { DAY } from '../../days';
import type { Sample } from '../../sampleData/Sample';
import { addAlbumCopies } from './sample/albumCopies';
import { benefits, labels } from './sample/groups';
import { addModerators } from './sample/moderators';
import { addNewcomers } from './sample/newcomers';
import {
  type Album,
  albumIdOf,
  artistIdOf,
  DEPARTURE,
  type Group,
  labelIdOf,
  type Member,
  planAlbums,
  planGroups,
  pobIdOf,
} from './sample/planCatalogue';
import { addTheseDays } from './sample/theseDays';

const createdAt = '2024-01-08T09:00:00.000Z';
/** Collectors need about a year until every card of an album is known. */
const COMPLETE_AFTER = 400 * DAY;

/**
 * The index is the rank in the line-up. Larger groups start over, so rank 7 gets the same
 * positions as rank 0.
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

export function addCatalogue(sample: Sample): void {
  for (const name of labels) {
    const slug = slugify(name);
    sample.add('label', { id: labelIdOf(name), publicId: slug, name, imageKey: `label/${slug}`, createdAt });
  }
  for (const group of planGroups()) {
    addArtist(sample, group);
    // Sub-units and soloists share the members of their group.
    if (group.plan.partOf) sample.add('artistParent', { parentId: artistIdOf(group.plan.partOf), childId: group.id });
    else for (const member of group.members) addMember(sample, member, group);
    addLineUp(sample, group);
  }
  // All albums have to come from this one call, because isComplete recognises albums of the same
  // group by the identity of the group object. An album released 500 days ago is complete only if
  // its group has released a later one by now.
  const albums = planAlbums(sample.now);
  for (const album of albums) addAlbum(sample, album, isComplete(album, albums, sample.now));
  // Yeoul sings on the title track.
  sample.add('albumArtist', { albumId: albumIdOf('SODA POP UNIT', 'Refill'), artistId: artistIdOf('Yeoul'), rank: 1 });
  for (const name of benefits) sample.add('pob', { id: pobIdOf(name), name, createdAt });
  addNewcomers(sample);
  addTheseDays(sample);
  addModerators(sample);
  addAlbumCopies(sample);
}

function addArtist(sample: Sample, { id, slug, plan, members }: Group): void {
  // A plan with a single member is a soloist, who gets a portrait instead of a group picture.
  const isSoloist = members.length === 1;
  // The picture's key names everyone in it, joined by dots, as in 'pomul.dungul'.
  const sitters = members.map((member) => member.slug).join('.');
  sample.add('artist', {
    id,
    publicId: slug,
    name: plan.name,
    aliases: plan.aliases,
    countries: plan.countries ?? ['KR'],
    problematic: plan.problematic,
    soloist: isSoloist,
    debutDate: plan.debut,
    disbandDate: plan.disbanded,
    labelId: labelIdOf(plan.label),
    imageKey: `${isSoloist ? 'portrait' : 'group'}/${plan.look}/${sitters}/${plan.albums[0]?.palette}`,
    createdAt,
  });
}

function addMember(sample: Sample, { id, slug, name }: Member, group: Group): void {
  const picks = picksFor(`birthday:${slug}`);
  // A debut in 2020 and a pick of 3 give 2020 - 17 - 3 = 2000. The birthday is picked as a day
  // counted from 1 January, and Date.UTC carries it over into later months: January 41st becomes
  // 10 February.
  const birthYear = Number(group.plan.debut.slice(0, 4)) - 17 - picks.below(6);
  sample.add('member', {
    id,
    publicId: slug,
    name,
    birthDate: new Date(Date.UTC(birthYear, 0, 1 + picks.below(365))).toISOString().slice(0, 10),
    mainArtistId: group.id,
    imageKey: `portrait/${group.plan.look}/${slug}/${picks.one(paletteNames)}`,
    createdAt,
  });
}

function addLineUp(sample: Sample, { id, plan, members }: Group): void {
  members.forEach((member, rank) => {
    // Of three members, rank 2 gets main_rapper, lead_dancer and, being the last, maknae. A
    // soloist is the last one too, so the length is tested first and leaves the positions empty.
    const positions = positionsByRank[rank % positionsByRank.length] ?? [];
    sample.add('artistMember', {
      artistId: id,
      memberId: member.id,
      rank,
      positions: members.length === 1 ? [] : rank === members.length - 1 ? [...positions, 'maknae'] : positions,
      joinDate: plan.debut,
      leaveDate: member.hasLeft ? DEPARTURE : undefined,
    });
  });
}

/** A group's newest album never is, so that every group has one to propose cards for. */
const isComplete = ({ group, releasedAt }: Album, albums: readonly Album[], now: Date) =>
  now.getTime() - releasedAt.getTime() > COMPLETE_AFTER &&
  albums.some((other) => other.group === group && other.releasedAt > releasedAt && other.releasedAt <= now);

function addAlbum(
  sample: Sample,
  { id, publicId, plan, group, releasedAt, versionIds }: Album,
  isCompleted: boolean,
): void {
  sample.add('album', {
    id,
    publicId,
    name: plan.name,
    type: plan.type,
    releaseDate: releasedAt.toISOString().slice(0, 10),
    isCompleted,
    imageKey: `cover/${slugify(plan.name)}/${plan.palette}`,
    createdAt,
  });
  sample.add('albumArtist', { albumId: id, artistId: group.id, rank: 0 });
  // The plan made versionIds from these same versions in the same order, so each rank has its id
  // and the cast holds.
  plan.versions.forEach((version, rank) =>
    sample.add('albumVersion', { id: versionIds[rank] as string, albumId: id, version, rank }),
  );
}
