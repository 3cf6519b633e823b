import { sql } from 'kysely';
import { picksFor } from '../../art/picks';
import { query } from '../../database/query';
import { DAY } from '../../days';
import type { Sample } from '../../sampleData/Sample';
import { stableId } from '../../sampleData/stableId';
import { type Album, planAlbums, pobIdOf } from '../catalogue/sample/planCatalogue';
import { type CardPlan, planCards } from './sample/planCards';
import { addSpecialCards } from './sample/specialCards';

export type SampleCard = { id: string; createdAt: string };

/** For the subjects that follow: all approved cards, album by album, the newest album first. */
export const readSampleCards = ({ database }: Sample): SampleCard[] =>
  database.all(
    query
      .selectFrom('photocard')
      .select(['id', 'createdAt'])
      .where('proposal', '=', 'approved')
      .orderBy(sql`rowid`),
  );

/** The cards of all released albums: about 5,000, so that lists show their true speed. */
export function addPhotocards(sample: Sample): void {
  const albums = planAlbums(sample.now);
  for (const album of albums) addVersos(sample, album);
  const cards = albums
    .filter((album) => album.releasedAt <= sample.now)
    .toSorted((a, b) => b.releasedAt.getTime() - a.releasedAt.getTime())
    .flatMap(planCards);
  for (const card of cards) addCard(sample, card);
  addSpecialCards(sample);
}

/** All cards of a version have the same back. */
function addVersos(sample: Sample, { group, plan, versionIds }: Album): void {
  versionIds.forEach((versionId, index) =>
    sample.add('verso', { id: versoIdOf(versionId), imageKey: `verso/${group.slug}/${plan.palette}/${index}` }),
  );
}

const versoIdOf = (versionId: string) => stableId(`verso:${versionId}`);

function addCard(sample: Sample, { album, number, members, type, imageKey, versionId, benefit }: CardPlan): void {
  const id = stableId(`card:${album.id}:${number}`);
  // Collectors add the cards over the weeks after a release.
  const span = Math.min(sample.now.getTime() - album.releasedAt.getTime(), 40 * DAY);
  sample.add('photocard', {
    id,
    type,
    imageKey,
    imageWidth: 1000,
    imageHeight: 1400,
    versoId: versionId && versoIdOf(versionId),
    createdAt: new Date(album.releasedAt.getTime() + picksFor(id).between(0, span)).toISOString(),
  });
  sample.add('photocardArtist', { photocardId: id, artistId: album.group.id });
  sample.add('photocardAlbum', { photocardId: id, albumId: album.id });
  for (const member of members) sample.add('photocardMember', { photocardId: id, memberId: member.id });
  if (versionId) sample.add('photocardVersion', { photocardId: id, albumVersionId: versionId });
  if (benefit) sample.add('photocardPob', { photocardId: id, pobId: pobIdOf(benefit) });
}
