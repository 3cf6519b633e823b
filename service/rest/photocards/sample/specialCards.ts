import { PhotocardType } from '@/domain/enums/photocards';
import type { Proposal } from '@/domain/enums/proposals';
import { slugify } from '@/domain/slugify';
import { userIdOf } from '../../../sampleData/collectors';
import type { Sample } from '../../../sampleData/Sample';
import { stableId } from '../../../sampleData/stableId';
import { benefits } from '../../catalogue/sample/groups';
import { albumIdOf, artistIdOf, memberIdOf, pobIdOf } from '../../catalogue/sample/planCatalogue';

/** The cards that are unlike the rest. All are Foxlight's. */
export const specialCardIds = {
  sixPobs: stableId('card:six-pobs'),
  landscape: stableId('card:landscape'),
  twoAlbums: stableId('card:two-albums'),
  /** Proposed by `mina`, who holds it. */
  proposed: stableId('card:proposed'),
  /** One of `mina`'s goals still names it. */
  withdrawn: stableId('card:withdrawn'),
};

type SpecialCard = {
  id: string;
  members: string[];
  albums: string[];
  /** The picture's recipe after its sitters. */
  style: string;
  pobs?: string[];
  isLandscape?: boolean;
  proposal?: Proposal;
};

const cards: SpecialCard[] = [
  {
    id: specialCardIds.sixPobs,
    members: ['Songi'],
    albums: ['Firefly Radio'],
    style: 'lemon/lights/sailor/1/holo',
    pobs: benefits.slice(0, 6),
  },
  {
    id: specialCardIds.landscape,
    members: ['Yeoul', 'Bitsol'],
    albums: ['Firefly Radio'],
    style: 'sunset/clouds/denim/2/plain',
    isLandscape: true,
  },
  {
    id: specialCardIds.twoAlbums,
    members: ['Rumin'],
    albums: ['Thicket', 'Firefly Radio'],
    style: 'forest/night/knit/3/signed',
  },
  {
    id: specialCardIds.proposed,
    members: ['Hayul'],
    albums: ['Tail of Autumn'],
    style: 'rust/petals/knit/4/frame',
    proposal: 'proposed',
  },
  {
    id: specialCardIds.withdrawn,
    members: ['Neulbom'],
    albums: ['Tail of Autumn'],
    style: 'rust/hills/lace/5/plain',
    proposal: 'withdrawn',
  },
];

export function addSpecialCards(sample: Sample): void {
  cards.forEach(({ id, members, albums, style, pobs = [], isLandscape, proposal }, index) => {
    const versoId = stableId(`verso:${id}`);
    sample.add('verso', { id: versoId, imageKey: `verso/foxlight/${style.split('/')[0]}/${index}` });
    sample.add('photocard', {
      id,
      type: pobs.length > 0 ? PhotocardType.PreOrderBenefit : PhotocardType.Photocard,
      imageKey: `${isLandscape ? 'wide-card' : 'card'}/girls/${members.map(slugify).join('.')}/${style}`,
      imageWidth: 1000,
      imageHeight: isLandscape ? 714 : 1400,
      versoId,
      proposal,
      createdById: userIdOf('mina'),
      createdAt: sample.daysAgo(2 + index),
    });
    sample.add('photocardArtist', { photocardId: id, artistId: artistIdOf('Foxlight') });
    for (const name of albums) sample.add('photocardAlbum', { photocardId: id, albumId: albumIdOf('Foxlight', name) });
    for (const name of members) sample.add('photocardMember', { photocardId: id, memberId: memberIdOf(name) });
    for (const name of pobs) sample.add('photocardPob', { photocardId: id, pobId: pobIdOf(name) });
  });
}
