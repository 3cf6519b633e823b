/*
 * Holds one function for each finish name, and each returns a fragment of SVG in the coordinates
 * of a card 500 wide and 700 high. The fragments have no svg element of their own, so the caller
 * has to place them inside one. Colours come from the palette, the random parts from picks, and
 * the names are joined by spaces where a finish writes them.
 */
import { write, writeLines } from '../lettering';
import type { finishNames } from '../names';
import type { Palette } from '../palettes';
import type { Picks } from '../picks';
import { drawShape } from '../shapes';

/*
 * What lies over the photo: print, foil, ink and stickers.
 */

type Finish = (palette: Palette, picks: Picks, names: readonly string[]) => string;

/**
 * Leaves its last g open so that the shapes after it take the gradient; whoever uses it must add
 * the closing tag. The id has to differ between two foils of one picture, as the fill refers to
 * it.
 */
const foil = (id: string, style: string) => `
  <linearGradient id="${id}" x2="1" y2="1">
    <stop stop-color="#ff9ad5"/><stop offset=".2" stop-color="#ffe08a"/><stop offset=".4" stop-color="#9af5c8"/>
    <stop offset=".6" stop-color="#8cc8ff"/><stop offset=".8" stop-color="#cda0ff"/><stop offset="1" stop-color="#ff9ad5"/>
  </linearGradient>
  <g fill="url(#${id})" style="${style}">`;

/**
 * The key type makes a name in finishNames without an entry here a type error.
 */
export const finishes: Record<(typeof finishNames)[number], Finish> = {
  plain: () => '',
  frame: ({ paper, ink }, _picks, names) =>
    `<path fill-rule="evenodd" d="M0,0 H500 V700 H0 Z M26,26 V606 H474 V26 Z" fill="${paper}"/>
     ${write(names.join(' '), 250, 664, { height: 26, colour: ink, spacing: 2.6 })}`,
  holo: (_palette, picks) =>
    `${foil('foil', 'mix-blend-mode: soft-light; opacity: .55')}<path d="M-40,560 L380,-40 H520 L60,740 H-40 Z"/><path d="M300,740 L560,300 V420 L380,740 Z"/></g>
     <path d="M-40,560 L380,-40 H450 L-40,680 Z M210,740 L520,300 V360 L250,740 Z" fill="#fff" opacity=".16"/>
     ${foil('edge', 'opacity: .95')}<path fill-rule="evenodd" d="M0,0 H500 V700 H0 Z M12,12 V688 H488 V12 Z"/></g>
     ${Array.from({ length: 9 }, () => drawShape('sparkle', picks.below(500), picks.below(700), picks.between(14, 40), '#fff')).join('')}`,
  // The lettering is written twice: first in ink, heavier and moved by 2 and 3, then in white on
  // top, which leaves the ink as a shadow.
  signed: ({ ink }, picks, names) => {
    const x = picks.between(190, 310).toFixed(0);
    return `<g transform="translate(${x} 610) rotate(-9) skewX(-14)">
      ${writeLines([names.join(' ')], 2, -17, 290, { height: 40, colour: ink, weight: 1.25 })}
      ${writeLines([names.join(' ')], 0, -20, 290, { height: 40, colour: '#fff', weight: 0.85 })}
      <path d="M-110,22 C-40,6 50,4 128,14 C90,20 60,26 40,38" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round"/>
      ${drawShape('heart', 142, -26, 30, '#fff', 12)}</g>`;
  },
  stickers: ({ accent, paper, strong, soft }, picks) => {
    const places = [
      [62, 84],
      [432, 70],
      [52, 452],
      [446, 430],
      [74, 634],
      [420, 626],
      [250, 46],
    ] as const;
    // The filter runs through all seven places before the first sticker is picked.
    return places
      .filter(() => picks.chance(0.72))
      .map(([x, y]) => {
        const shape = picks.one(['heart', 'star', 'sparkle', 'moon', 'cloud'] as const);
        const [size, turn] = [picks.between(48, 74), picks.between(-22, 22)];
        // The same shape 17 larger in the paper colour lies beneath as a rim. Both need the same
        // turn, or the rim would stand askew.
        return (
          drawShape(shape, x, y, size + 17, paper, turn) +
          drawShape(shape, x, y, size, picks.one([accent, strong, soft]), turn)
        );
      })
      .join('');
  },
  film: ({ ink }) => {
    // Holes repeat every 60, so the last begins at 674 and runs over the lower edge at 700.
    const holes = Array.from(
      { length: 12 },
      (_, i) =>
        `<rect x="9" y="${i * 60 + 14}" width="20" height="30" rx="6"/><rect x="471" y="${i * 60 + 14}" width="20" height="30" rx="6"/>`,
    );
    return `<path d="M0,0 H38 V700 H0 Z M462,0 H500 V700 H462 Z" fill="${ink}"/><g fill="#fff" opacity=".85">${holes.join('')}</g>`;
  },
};
