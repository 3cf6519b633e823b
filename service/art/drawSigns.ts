/*
 * Draws a label's sign and the back of a group's cards as SVG elements. Both turn the words of
 * their recipe into picks, take an emblem from one shared list and letter the name or its
 * initials.
 */
import { write, writeLines } from './lettering';
import { findPalette, paletteNames, palettes } from './palettes';
import { picksFor } from './picks';
import { type ShapeName, drawShape } from './shapes';

const emblems: ShapeName[] = ['star', 'heart', 'sparkle', 'moon', 'petal', 'cloud'];

/** A record label's sign, 500 by 500. Recipe: its name in words joined by "-". */
export function drawLabel([name = '']: readonly string[]): string {
  const picks = picksFor(`label:${name}`);
  // The recipe names no palette, so the label's name decides on it too.
  const palette = palettes[picks.one(paletteNames)];
  // "blue-moon-records" gives "bm"; an empty word adds nothing.
  const initials = name
    .split('-')
    .slice(0, 2)
    .map((word) => word[0])
    .join('');
  return `<rect width="500" height="500" fill="${palette.ink}"/>
    <circle cx="250" cy="250" r="178" fill="none" stroke="${palette.soft}" stroke-width="9"/>
    ${drawShape(picks.one(emblems), 250, 120, 52, palette.accent)}
    ${write(initials, 250, 320, { height: 120, colour: palette.paper, weight: 0.8, spacing: 2 })}`;
}

/** The back of a group's cards, 500 by 700. Recipe: the group's name in words joined by "-", palette, a mark. */
export function drawVerso([group = '', paletteName, mark = '']: readonly string[]): string {
  const { paper, soft, strong, accent, ink } = findPalette(paletteName);
  const picks = picksFor(`${group}/${mark}`);
  // Picked without the mark, so that all backs of a group share the emblem while the colours may
  // differ.
  const emblem = picksFor(group).one(emblems);
  const [ground, pattern, lettering] = picks.one([
    [strong, soft, paper],
    [paper, soft, ink],
    [ink, strong, paper],
  ] as const);
  const words = group.split('-');
  // 57 is the step of writeLines for a height of 38, one and a half times as much.
  const letteringHeight = 38 + (words.length - 1) * 57;
  // Centres emblem and lettering together on 350. One word gives a top of 283 and an end at 417.
  const top = 350 - (96 + letteringHeight) / 2;

  const scattered = Array.from({ length: 54 }, (_, i) => {
    const row = Math.floor(i / 6);
    const [x, y] = [(i % 6) * 100 + (row % 2) * 50, row * 88 + 4];
    // Leaves out shapes near the sign. With one word, shape 20 at 250, 268 falls between 243 and
    // 457 and is skipped.
    const isBehindSign = x > 60 && x < 440 && y > top - 40 && y < 700 - top + 40;
    return isBehindSign ? '' : drawShape(emblem, x, y, 34, pattern, -15);
  });
  return `<rect width="500" height="700" fill="${ground}"/><g opacity=".5">${scattered.join('')}</g>
    ${drawShape(emblem, 250, top + 31, 62, accent)}
    ${writeLines(words, 250, top + 96 + letteringHeight / 2, 290, { height: 38, colour: lettering, weight: 0.9, spacing: 2 })}
    <rect x="24" y="24" width="452" height="652" rx="16" fill="none" stroke="${lettering}" stroke-width="4" opacity=".6"/>`;
}
