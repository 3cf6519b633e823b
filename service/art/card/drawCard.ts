import { backdropNames, finishNames, readOutfit } from '../names';
import { findPalette } from '../palettes';
import { accessories } from '../person/accessories';
import { drawPerson } from '../person/drawPerson';
import { expressions } from '../person/face';
import { drawGesture, gestures } from '../person/gestures';
import { lookOf, readGender } from '../person/look';
import { sleeveOf } from '../person/outfits';
import { picksFor } from '../picks';
import { backdrops } from './backdrops';
import { finishes } from './finishes';

/** A photocard from its recipe: who, the album's concept, the number of the shot and the finish. 500 by 700. */
export function drawCard(recipe: readonly (string | undefined)[]): string {
  const [gender, who = '', paletteName, backdropName, outfitName, , finishName] = recipe;
  const outfit = readOutfit(outfitName);
  const palette = findPalette(paletteName);
  const scene = picksFor(`${paletteName}/${backdropName}/${outfitName}`);
  const picks = picksFor(recipe.join('/'));
  const backdrop = backdrops[backdropNames.find((name) => name === backdropName) ?? 'dots'];
  const finish = finishes[finishNames.find((name) => name === finishName) ?? 'plain'];
  const names = who.split('.');

  const scale = names.length > 1 ? 0.95 : picks.one([1.15, 1.25, 1.4, 1.6, 1.85]);
  const people = names.map((name, index) => {
    const look = lookOf(readGender(gender), name, paletteName ?? '');
    const pose = {
      expression: picks.one(expressions),
      outfit,
      accessory: picks.chance(0.42) ? picks.one(accessories) : undefined,
      tilt: picks.between(-8, 8),
    };
    const person = drawPerson(look, palette, pose);
    const side = picks.one([-1, 1]);
    const hand =
      names.length === 1 && picks.chance(0.38)
        ? `<g transform="translate(${side * 128} 112) scale(${side} 1)">${drawGesture(picks.one(gestures), look, sleeveOf(outfit, palette, look), palette)}</g>`
        : '';
    const x = names.length > 1 ? 150 + index * 205 : 250 - (hand ? side * 26 : 0) + picks.between(-14, 14);
    const y = names.length > 1 ? 330 + index * 24 : 250 + scale * 52;
    return `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${scale}) rotate(${picks.between(-7, 7).toFixed(1)})">${person}${hand}</g>`;
  });
  return backdrop(palette, scene) + people.join('') + finish(palette, picks, names);
}

/** A card in landscape: the band of an upright one that holds the faces. 500 by 357. */
export const drawWideCard = (recipe: readonly string[]) => `<g transform="translate(0 -170)">${drawCard(recipe)}</g>`;
