/*
 * Draws members alone or as a group, as SVG elements on a ground of 500 by 500. Both pictures
 * build each person through the same helper, which takes expression and tilt from the name alone,
 * so that neither the outfit nor the company affects them. The outfit is chosen by the caller: by
 * the member's name in a portrait, by the whole list of names in a group, which therefore dresses
 * alike.
 */
import { type OutfitName, outfitNames } from './names';
import { type Palette, findPalette } from './palettes';
import { drawPerson } from './person/drawPerson';
import { type Gender, lookOf, readGender } from './person/look';
import { picksFor } from './picks';
import { drawShape } from './shapes';

/*
 * Pictures of 500 by 500 that introduce members and groups.
 */

function drawSitter(gender: Gender, name: string, palette: Palette, outfit: OutfitName): string {
  const picks = picksFor(`portrait:${name}`);
  // People keep their own hair where they are introduced.
  const look = lookOf(gender, name, 'portrait');
  // "smile" fills two of the four places to come up more often.
  return drawPerson(look, palette, {
    expression: picks.one(['smile', 'calm', 'grin', 'smile']),
    outfit,
    tilt: picks.between(-5, 5),
  });
}

/** One member before a plain disc. Recipe: gender, name, palette. */
export function drawPortrait([who, name = '', paletteName]: readonly string[]): string {
  const gender = readGender(who);
  const palette = findPalette(paletteName);
  const outfit = picksFor(name).one(outfitNames[gender]);
  return `<rect width="500" height="500" fill="${palette.soft}"/>
    <circle cx="250" cy="262" r="205" fill="${palette.paper}" opacity=".75"/>
    <g transform="translate(250 252) scale(1.4)">${drawSitter(gender, name, palette, outfit)}</g>`;
}

/** A group, the tallest row behind. Recipe: gender, names joined by ".", palette. */
export function drawGroup([who, members = '', paletteName]: readonly string[]): string {
  const gender = readGender(who);
  const palette = findPalette(paletteName);
  // An empty list still gives one name, the empty one, and so one person.
  const names = members.split('.');
  const outfit = picksFor(members).one(outfitNames[gender]);
  // Up to three stand in one row. Of five, the first two go behind and three in front.
  const behind = names.length > 3 ? Math.floor(names.length / 2) : 0;
  const rows = [names.slice(0, behind), names.slice(behind)];
  const scale = behind ? 0.68 : 0.98;
  const stars = [60, 250, 440].map((x, i) => drawShape('sparkle', x, 50 + (i % 2) * 26, 30, palette.accent));
  const people = rows.flatMap((row, depth) =>
    row.map((name, index) => {
      // People move closer when the row would get wider than 430. Three in one row stand 143
      // apart, at 107, 250 and 393.
      const gap = Math.min(190 * scale * 1.1, 430 / row.length);
      const x = 250 + (index - (row.length - 1) / 2) * gap;
      const y = depth === 0 ? 152 : behind ? 332 : 270;
      return `<g transform="translate(${x.toFixed(0)} ${y}) scale(${scale})">${drawSitter(gender, name, palette, outfit)}</g>`;
    }),
  );
  // The back row comes first in people, so the front row covers it.
  return `<rect width="500" height="500" fill="${palette.soft}"/>
    <circle cx="250" cy="300" r="250" fill="${palette.strong}" opacity=".55"/>${stars.join('')}${people.join('')}`;
}
