/*
 * Gives `mina` catalogue proposals of each outcome: published records become hers, a new duo and
 * its surroundings wait for review, and five records stand rejected. Only records and their links
 * are written here. Their list entries are made afterwards from the author on each record, with
 * the reasons that are returned here by record id. The published records must therefore exist
 * before this runs.
 */
import { slugify } from '@/domain/slugify';
import { query } from '../../../database/query';
import { userIdOf } from '../../../sampleData/collectors';
import type { Sample } from '../../../sampleData/Sample';
import { stableId } from '../../../sampleData/stableId';
import { albumIdOf, artistIdOf, labelIdOf, memberIdOf, pobIdOf } from '../../catalogue/sample/planCatalogue';
import type { Rejection } from './reviews';

const createdById = userIdOf('mina');

/**
 * The constant assertion keeps the table names literal, which `updateTable` needs for its types.
 */
const accepted = [
  ['member', memberIdOf('Noémie')],
  ['album', albumIdOf('Halo Orchard', 'Late Bloomers')],
  ['artist', artistIdOf('AURORA TAXI')],
  ['label', labelIdOf('Northbound Company')],
  ['pob', pobIdOf('Pop-up store, Mapo')],
] as const;

/** Tells why each rejected record was, by its id. */
export function addCatalogueProposals(sample: Sample): Map<string, Rejection[]> {
  for (const [table, id] of accepted) {
    // Revision 1 stands for the one review that accepted the record. An id that is not in the
    // table would be passed over silently, as the update then matches no row.
    sample.database.run(query.updateTable(table).set({ createdById, proposalRevision: 1 }).where('id', '=', id));
  }
  addPendingDebut(sample);
  return addRejected(sample);
}

/** A duo with its first album, which has to wait for the duo's own review. */
function addPendingDebut(sample: Sample): void {
  // The hours set the place in the newest-first list: the album at 5 hours comes before the duo at
  // 30.
  const pending = (hours: number) =>
    ({ proposal: 'proposed', createdById, createdAt: sample.hoursAgo(hours) }) as const;
  // The first ten characters of an ISO timestamp are its date. The duo's debut, the members'
  // joining and the album's release share it.
  const debut = sample.daysAgo(20).slice(0, 10);
  const artistId = artistIdOf('QUILT CLUB');
  const albumId = albumIdOf('QUILT CLUB', 'Patchwork');

  sample.add('artist', {
    ...pending(30),
    ...named(artistId, 'QUILT CLUB'),
    countries: ['KR', 'TH'],
    debutDate: debut,
    imageKey: 'group/girls/nubi.jogak/lilac',
  });
  // The rank sets both the place in the line-up and the age: Nubi is 29 hours old, Jogak 28.
  ['Nubi', 'Jogak'].forEach((name, rank) => {
    const memberId = memberIdOf(name);
    const imageKey = `portrait/girls/${slugify(name)}/lilac`;
    sample.add('member', { ...pending(29 - rank), ...named(memberId, name), mainArtistId: artistId, imageKey });
    sample.add('artistMember', { artistId, memberId, rank, positions: ['vocalist'], joinDate: debut });
  });
  sample.add('album', {
    ...pending(5),
    ...named(albumId, 'Patchwork'),
    type: 'mini',
    releaseDate: debut,
    imageKey: 'cover/patchwork/lilac',
  });
  // This link to a pending artist is what blocks the album's acceptance.
  sample.add('albumArtist', { albumId, artistId, rank: 0 });
  ['Stitch ver.', 'Button ver.'].forEach((version, rank) =>
    sample.add('albumVersion', { id: stableId(`version:${albumId}:${rank}`), albumId, version, rank }),
  );

  const label = 'Tiny Kiln Music';
  sample.add('label', { ...pending(52), ...named(labelIdOf(label), label), imageKey: `label/${slugify(label)}` });
  // Spelled out without `named`, which would add a public id that the other kinds here have and
  // pobs don't get.
  sample.add('pob', { ...pending(76), id: pobIdOf('Video call, Kiln Shop'), name: 'Video call, Kiln Shop' });
}

function addRejected(sample: Sample): Map<string, Rejection[]> {
  // One rejection each, hence revision 1. Every age given below is well over the 20 hours after
  // which the review is dated.
  const rejected = (days: number) =>
    ({ proposal: 'rejected', proposalRevision: 1, createdById, createdAt: sample.daysAgo(days) }) as const;
  const fernId = artistIdOf('RADIO FERN');
  // Kept together because the same ids must serve as keys of the returned map. A key that matches
  // no record would leave its entry without a review.
  const ids = {
    album: albumIdOf('RADIO FERN', 'Compost Demos'),
    artist: artistIdOf('Kite Flyers'),
    member: memberIdOf('Gosari'),
    label: labelIdOf('Honeycomb Sounds'),
    pob: pobIdOf('Shop gift'),
  };

  sample.add('album', {
    ...rejected(6),
    ...named(ids.album, 'Compost Demos'),
    type: 'mixtape',
    releaseDate: '2023-06-01',
    imageKey: 'cover/compost-demos/forest',
  });
  sample.add('albumArtist', { albumId: ids.album, artistId: fernId, rank: 0 });
  sample.add('artist', {
    ...rejected(14),
    ...named(ids.artist, 'Kite Flyers'),
    countries: ['KR'],
    imageKey: 'group/boys/barami.marun.doyul/sky',
  });
  sample.add('member', {
    ...rejected(17),
    ...named(ids.member, 'Gosari'),
    mainArtistId: fernId,
    imageKey: 'portrait/boys/gosari/meadow',
  });
  // Ranks count from 0, so this is the fifth place. No join date is given, which is what the
  // rejection below asks for.
  sample.add('artistMember', { artistId: fernId, memberId: ids.member, rank: 4 });
  sample.add('label', { ...rejected(23), ...named(ids.label, 'Honeycomb Sounds'), imageKey: 'label/honeycomb-sounds' });
  sample.add('pob', { ...rejected(31), id: ids.pob, name: 'Shop gift' });

  // The explicit type makes each inner pair a `Rejection`. Each record has a list of them, here
  // with a single one.
  return new Map<string, Rejection[]>([
    [ids.album, [['inaccurate-data', 'The group had not debuted on that date.']]],
    [ids.artist, [['wrong-entity', 'This is the name of the fan club, not of a subunit.']]],
    [ids.member, [['missing-context', 'Please add the date on which he joined.']]],
    [ids.label, [['duplicate', 'We have this one as Honeycomb Sound.']]],
    [ids.pob, [['missing-context', 'Which shop gave it out?']]],
  ]);
}

/**
 * The public id follows from the name, as in `patchwork` for "Patchwork". Being a constant, this
 * can be used by the functions above only once the module has loaded.
 */
const named = (id: string, name: string) => ({ id, name, publicId: slugify(name) });
