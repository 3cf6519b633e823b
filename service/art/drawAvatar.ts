/*
 * Draws an animal's face on a plain ground of 500 by 500, returned as SVG elements without the svg
 * around them. The recipe's first word selects a function from a table, its second the palette
 * whose colours that function uses. The faces share helpers for eyes, cheeks and mouth, which
 * mirror their shapes around the middle at x 250. Within a face, later shapes cover earlier ones,
 * so the order of the elements matters.
 */
import { type Palette, findPalette } from './palettes';

/**
 * The gap is the distance of each eye from the middle, not between the two: 62 puts them at 188
 * and 312. The white glints sit 5 to the right in both eyes, at 193 and 317, so that the light
 * seems to come from one side.
 */
const eyes = (y: number, gap: number, colour: string) =>
  `<g fill="${colour}"><ellipse cx="${250 - gap}" cy="${y}" rx="15" ry="19"/><ellipse cx="${250 + gap}" cy="${y}" rx="15" ry="19"/></g>
   <g fill="#fff"><circle cx="${255 - gap}" cy="${y - 7}" r="5"/><circle cx="${255 + gap}" cy="${y - 7}" r="5"/></g>`;
const blush = (y: number, gap: number) =>
  `<g fill="#ff7f86" opacity=".35"><ellipse cx="${250 - gap}" cy="${y}" rx="27" ry="17"/><ellipse cx="${250 + gap}" cy="${y}" rx="27" ry="17"/></g>`;
/**
 * Two arcs that meet at x 250, each sagging from the given height.
 */
const smile = (y: number, colour: string) =>
  `<path d="M222,${y} Q236,${y + 16} 250,${y} Q264,${y + 16} 278,${y}" fill="none" stroke="${colour}" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/>`;

const animals: Record<string, (palette: Palette) => string> = {
  cat: ({ paper, accent, ink }) =>
    `<path d="M112,250 C96,170 100,110 116,92 C150,98 184,122 204,146 Q250,134 296,146 C316,122 350,98 384,92 C400,110 404,170 388,250 C420,420 80,420 112,250 Z" fill="${paper}"/>
     <path d="M132,168 C130,140 132,126 138,116 C156,122 172,134 184,146 Z M368,168 C370,140 368,126 362,116 C344,122 328,134 316,146 Z" fill="${accent}"/>
     ${eyes(262, 62, ink)}${blush(304, 106)}<path d="M238,292 h24 l-12,13 Z" fill="${accent}"/>${smile(308, ink)}`,
  // The head comes after the ears and hides their lower parts.
  bear: ({ strong, paper, ink }) =>
    `<circle cx="146" cy="146" r="56" fill="${strong}"/><circle cx="354" cy="146" r="56" fill="${strong}"/><circle cx="146" cy="146" r="28" fill="${paper}" opacity=".7"/><circle cx="354" cy="146" r="28" fill="${paper}" opacity=".7"/>
     <ellipse cx="250" cy="264" rx="156" ry="142" fill="${strong}"/><ellipse cx="250" cy="316" rx="62" ry="48" fill="${paper}"/>${eyes(246, 70, ink)}${blush(296, 112)}
     <ellipse cx="250" cy="294" rx="18" ry="13" fill="${ink}"/>${smile(316, ink)}`,
  // The second path lays the pale cheeks and chin over the head, so it must follow the first.
  fox: ({ accent, paper, ink }) =>
    `<path d="M100,90 C130,96 180,130 206,158 Q250,146 294,158 C320,130 370,96 400,90 C410,150 402,200 396,230 C410,300 330,392 250,398 C170,392 90,300 104,230 C98,200 90,150 100,90 Z" fill="${accent}"/>
     <path d="M104,240 C150,240 210,262 250,330 C290,262 350,240 396,240 C404,310 330,392 250,398 C170,392 96,310 104,240 Z" fill="${paper}"/>${eyes(250, 70, ink)}<ellipse cx="250" cy="334" rx="19" ry="14" fill="${ink}"/>`,
  rabbit: ({ paper, accent, ink }) =>
    `<g fill="${paper}"><ellipse cx="186" cy="116" rx="38" ry="100" transform="rotate(-9 186 116)"/><ellipse cx="314" cy="116" rx="38" ry="100" transform="rotate(9 314 116)"/><ellipse cx="250" cy="296" rx="146" ry="128"/></g>
     <g fill="${accent}" opacity=".75"><ellipse cx="186" cy="122" rx="17" ry="70" transform="rotate(-9 186 122)"/><ellipse cx="314" cy="122" rx="17" ry="70" transform="rotate(9 314 122)"/></g>
     ${eyes(284, 60, ink)}${blush(324, 102)}<ellipse cx="250" cy="312" rx="11" ry="8" fill="${accent}"/>${smile(326, ink)}`,
  // Has eyes of its own instead of the shared ones: the pupils stand 4 nearer to the middle than
  // the whites.
  frog: ({ strong, paper, ink }) =>
    `<circle cx="168" cy="166" r="56" fill="${strong}"/><circle cx="332" cy="166" r="56" fill="${strong}"/><ellipse cx="250" cy="286" rx="164" ry="128" fill="${strong}"/>
     <circle cx="168" cy="164" r="35" fill="${paper}"/><circle cx="332" cy="164" r="35" fill="${paper}"/><circle cx="172" cy="166" r="19" fill="${ink}"/><circle cx="328" cy="166" r="19" fill="${ink}"/>
     ${blush(290, 112)}<path d="M172,286 Q250,356 328,286" fill="none" stroke="${ink}" stroke-width="10" stroke-linecap="round"/>`,
  ghost: ({ paper, ink }) =>
    `<path d="M110,420 V250 C110,60 390,60 390,250 V420 Q366,380 343,420 Q320,450 296,420 Q273,385 250,420 Q227,450 204,420 Q180,385 157,420 Q134,450 110,420 Z" fill="${paper}"/>
     ${eyes(236, 52, ink)}${blush(280, 92)}<ellipse cx="250" cy="284" rx="14" ry="18" fill="${ink}"/>`,
};

/** A collector's picture, 500 by 500. Recipe: animal, palette. */
export function drawAvatar([animal = '', paletteName]: readonly string[]): string {
  const palette = findPalette(paletteName);
  // The check for an own key keeps words such as "constructor" from finding something inherited by
  // the object. An unknown or missing animal becomes the ghost.
  const draw = Object.hasOwn(animals, animal) ? animals[animal] : animals.ghost;
  return `<rect width="500" height="500" fill="${palette.soft}"/>${draw?.(palette) ?? ''}`;
}
