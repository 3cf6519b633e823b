/*
 * Adds two small sets of linked records to the sample data: a member who joins an existing group,
 * and a label, a group of two and their single, which are still proposals. Ids are computed from
 * names, so the rows can point at each other without reading anything back. Dates are counted back
 * from the sample's own present, which keeps these records recent whenever the data is made.
 */
import { userIdOf } from '../../../sampleData/collectors';
import type { Sample } from '../../../sampleData/Sample';
import { albumIdOf, artistIdOf, labelIdOf, memberIdOf } from './planCatalogue';

/** Records that are too new to have cards: a member who has just joined, and a debut that still awaits review. */
export function addNewcomers(sample: Sample): void {
  addNewMember(sample);
  addProposedDebut(sample);
}

function addNewMember(sample: Sample): void {
  const memberId = memberIdOf('Noémie');
  const artistId = artistIdOf('Halo Orchard');
  // One moment serves twice: as the time of the record and, cut to its first ten characters, as
  // the day of joining.
  const createdAt = sample.daysAgo(9);
  sample.add('member', {
    id: memberId,
    publicId: 'noemie',
    name: 'Noémie',
    aliases: ['노에미'],
    mainArtistId: artistId,
    imageKey: 'portrait/girls/noemie/rose',
    createdAt,
  });
  sample.add('artistMember', {
    artistId,
    memberId,
    rank: 4,
    positions: ['vocalist'],
    joinDate: createdAt.slice(0, 10),
  });
}

function addProposedDebut(sample: Sample): void {
  // Spread into the label, the artist, the members and the album, but not into the rows that link
  // them.
  const proposed = { proposal: 'proposed', createdById: userIdOf('wren'), createdAt: sample.daysAgo(3) } as const;
  // Twelve days ago, so the debut lies nine days before the proposal.
  const debut = sample.daysAgo(12).slice(0, 10);
  const labelId = labelIdOf('Attic Window Records');
  const artistId = artistIdOf('LOST MITTEN');
  const albumId = albumIdOf('LOST MITTEN', 'Found at Last');

  sample.add('label', { ...proposed, id: labelId, publicId: 'attic-window-records', name: 'Attic Window Records' });
  sample.add('artist', {
    ...proposed,
    id: artistId,
    publicId: 'lost-mitten',
    name: 'LOST MITTEN',
    countries: ['KR'],
    debutDate: debut,
    labelId,
    imageKey: 'group/boys/pomul.dungul/frost',
  });
  [
    { name: 'Pomul', publicId: 'pomul', birthDate: '2005-01-19' },
    { name: 'Dungul', publicId: 'dungul', birthDate: '2006-11-02' },
  ].forEach((member, rank) => {
    const memberId = memberIdOf(member.name);
    const imageKey = `portrait/boys/${member.publicId}/frost`;
    sample.add('member', { ...proposed, ...member, id: memberId, mainArtistId: artistId, imageKey });
    sample.add('artistMember', { artistId, memberId, rank, joinDate: debut });
  });
  sample.add('album', {
    ...proposed,
    id: albumId,
    publicId: 'lost-mitten-found-at-last',
    name: 'Found at Last',
    type: 'single',
    releaseDate: debut,
    imageKey: 'cover/found-at-last/frost',
  });
  sample.add('albumArtist', { albumId, artistId, rank: 0 });
}
