import { write } from '../../art/lettering';
import { palettes } from '../../art/palettes';
import { drawShape } from '../../art/shapes';

const stars = [
  [70, 250, 26],
  [180, 70, 20],
  [440, 60, 30],
  [250, 300, 18],
  [60, 390, 20],
] as const;

/** A lighthouse by night, 1000 by 1400. Every card of the catalogue shows people, so this one resembles none. */
export function drawUnknownCard(): string {
  const { paper, soft, strong, accent, ink } = palettes.ocean;
  const stripes = [0, 1, 2].map((row) => {
    const [top, spread] = [250 + row * 100, 34 + row * 8];
    return `<path d="M${370 - spread} ${top}h${spread * 2}l4 50h${-spread * 2 - 8}z" fill="${accent}"/>`;
  });
  const waves = [540, 580, 620].map(
    (y, row) =>
      `<path d="M${-row * 30} ${y}${'q25 -22 50 0t50 0'.repeat(6)}V700H0z" fill="${row === 1 ? soft : strong}"/>`,
  );
  return `<g transform="scale(2)">
    <rect width="500" height="700" fill="${ink}"/>
    ${stars.map(([x, y, size]) => drawShape('sparkle', x, y, size, paper)).join('')}
    <path d="M370 170L0 90v120z" fill="${palettes.midnight.accent}" opacity=".55"/>
    <path d="M340 200h60l28 350H312z" fill="${paper}"/>
    ${stripes.join('')}
    <rect x="346" y="146" width="48" height="48" fill="${palettes.midnight.accent}"/>
    <path d="M332 148l38 -42 38 42zM328 192h84v14h-84z" fill="${accent}"/>
    ${waves.join('')}
    ${write('far shore', 250, 678, { height: 28, colour: paper, weight: 0.8, spacing: 2 })}
  </g>`;
}
