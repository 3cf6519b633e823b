import type { OutfitName } from '../names';
import type { Palette } from '../palettes';
import { type Accessory, drawAccessory } from './accessories';
import { type Expression, drawFace } from './face';
import { drawHair } from './hair';
import type { Look } from './look';
import { drawOutfit } from './outfits';

export type Pose = {
  expression: Expression;
  outfit: OutfitName;
  accessory?: Accessory;
  /** Of the head, in degrees. */
  tilt: number;
};

/** Somebody from the head down to the chest. The middle of the face is 0,0; a head is about 250 high. */
export function drawPerson(look: Look, palette: Palette, { expression, outfit, accessory, tilt }: Pose): string {
  const hair = drawHair(look.hair.style, look.hair.colour, look.hair.shine);
  const worn = accessory ? drawAccessory(accessory, palette) : { behind: '', over: '' };
  const head = (content: string) => `<g transform="rotate(${tilt.toFixed(1)} 0 90)">${content}</g>`;
  const shoulders = look.gender === 'boys' ? 1.06 : 0.94;
  return `${head(worn.behind + hair.back)}
    <g transform="scale(${shoulders} 1)">
      <path d="M-30,60 L-32,128 C-70,150 -130,150 -164,204 L-176,300 L176,300 L164,204 C130,150 70,150 32,128 L30,60 Z" fill="${look.skin.light}"/>
      <path d="M-31,78 Q0,128 31,78 L32,112 Q0,140 -32,112 Z" fill="${look.skin.shade}"/>
      ${drawOutfit(outfit, palette)}
    </g>
    ${head(drawFace(look, expression) + hair.front + worn.over)}`;
}
