import { PhotocardType } from '@/domain/enums/photocards';
import { backdropNames, finishNames, outfitNames } from '../../../art/names';
import { paletteNames } from '../../../art/palettes';
import { type Picks, picksFor } from '../../../art/picks';
import { type AlbumPlan, benefits } from '../../catalogue/sample/groups';
import { type Album, DEPARTURE, type Member } from '../../catalogue/sample/planCatalogue';

export type CardPlan = {
  album: Album;
  /** Counts the cards of an album. */
  number: number;
  members: Member[];
  type: PhotocardType;
  imageKey: string;
  versionId?: string;
  benefit?: string;
};

const cardsPerMember: Record<AlbumPlan['type'], number> = {
  single: 3,
  digital: 1,
  mini: 2,
  full: 3,
  repackage: 2,
  compilation: 2,
  live: 3,
  remix: 1,
};

/** The cards of an album: for each version some of every member and one of two together, then those of shops. */
export function planCards(album: Album): CardPlan[] {
  const { plan, group, versionIds } = album;
  const { look } = group.plan;
  const picks = picksFor(album.id);
  const members = group.members.filter((member) => !member.hasLeft || album.releasedAt < new Date(DEPARTURE));
  const cards: CardPlan[] = [];

  const add = (shown: Member[], style: { concept: string; finish: string }, rest: Partial<CardPlan>) => {
    const number = cards.length;
    const who = shown.map((member) => member.slug).join('.');
    const imageKey = `card/${look}/${who}/${style.concept}/${number}/${style.finish}`;
    cards.push({ album, number, members: shown, type: PhotocardType.Photocard, imageKey, ...rest });
  };
  const pickStyle = (palette: string) => ({
    concept: `${palette}/${picks.one(backdropNames)}/${picks.one(outfitNames[look])}`,
    finish: picks.one(finishNames),
  });

  versionIds.forEach((versionId, index) => {
    const style = pickStyle(index === 0 ? plan.palette : picks.one(paletteNames));
    for (let shot = 0; shot < cardsPerMember[plan.type]; shot++) {
      for (const member of members) add([member], style, { versionId });
    }
    if (members.length > 2) add(pickPair(members, picks), style, { versionId });
  });

  for (const benefit of benefits.filter(() => picks.chance(0.55))) {
    const type = typeOfBenefit(benefit);
    const style = pickStyle(picks.one(paletteNames));
    if (type === PhotocardType.LuckyDraw) style.finish = 'holo';
    for (const member of members) add([member], style, { benefit, type });
  }
  return cards;
}

function pickPair(members: Member[], picks: Picks): Member[] {
  const first = picks.below(members.length - 1);
  return members.slice(first, first + 2);
}

function typeOfBenefit(benefit: string): PhotocardType {
  if (benefit.startsWith('Lucky draw')) return PhotocardType.LuckyDraw;
  if (benefit.startsWith('Fan sign')) return PhotocardType.FanSign;
  if (benefit.startsWith('Music show')) return PhotocardType.Broadcast;
  return benefit.endsWith('pre-order') ? PhotocardType.PreOrderBenefit : PhotocardType.Event;
}
