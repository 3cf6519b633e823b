/*
 * Turns a country code into a flag by running a small drawing language. An entry in flags is a
 * list of steps separated by ";", each a name followed by words for colours and numbers. The steps
 * are painted in their order on a field of 60 by 45, later ones over earlier ones. Steps with one
 * colour and plain numbers go through a table; those that read their words otherwise are handled
 * before it.
 */
import { write } from '../lettering';
import { shapes } from '../shapes';
import { flags } from './flags';

/**
 * Steps name their colours by these letters.
 */
const colours: Record<string, string> = {
  b: '#0b4ea2',
  g: '#12894e',
  k: '#1b1b1f',
  m: '#8a1538',
  n: '#12246b',
  o: '#f58220',
  r: '#d8232f',
  s: '#4ba6dd',
  t: '#0aa2b2',
  w: '#ffffff',
  y: '#fcd21c',
};

/** The union flag in the upper left quarter. */
const jack = `<svg width="30" height="22.5" viewBox="0 0 60 45">
  <path d="M0,0 H60 V45 H0 Z" fill="${colours.n}"/>
  <path d="M0,0 L60,45 M60,0 L0,45" stroke="#fff" stroke-width="9"/><path d="M0,0 L60,45 M60,0 L0,45" stroke="${colours.r}" stroke-width="3.5"/>
  <path d="M30,0 V45 M0,22.5 H60" stroke="#fff" stroke-width="15"/><path d="M30,0 V45 M0,22.5 H60" stroke="${colours.r}" stroke-width="9"/></svg>`;

const rect = (fill: string, x: number, y: number, width: number, height: number) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}"/>`;
const disc = (fill: string, x: number, y: number, r: number) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`;
const path = (d: string, fill: string) => `<path d="${d}" fill="${fill}"/>`;
const lines = (d: string, stroke: string, width: number) =>
  `<path d="${d}" stroke="${stroke}" stroke-width="${width}" fill="none"/>`;

/** Bands of equal width; "r*2" is one of double width. */
function bands(words: string[], horizontal: boolean): string {
  // "h r*2 w" has a total weight of 3, so a unit is 15: the first band starts at 0 and the second
  // at 30.
  const parts = words.map((word) => {
    const [colour = '', weight = '1'] = word.split('*');
    return { colour: colours[colour] ?? '', weight: Number(weight) };
  });
  const unit = (horizontal ? 45 : 60) / parts.reduce((sum, part) => sum + part.weight, 0);
  let at = 0;
  // Each band reaches to the far edge and the next one covers the rest of it, so the bands must
  // stay in order.
  return parts
    .map(({ colour, weight }) => {
      const start = at;
      at += weight * unit;
      // A little overlap hides the seams between bands.
      return horizontal ? rect(colour, 0, start, 60, 45 - start) : rect(colour, start, 0, 60 - start, 45);
    })
    .join('');
}

/**
 * The path has a radius of 10 around the origin, hence the scale. Without a turn it opens to the
 * right, at -90 upwards.
 */
const crescent = (fill: string, x: number, y: number, r: number, turn: number) =>
  `<path transform="translate(${x} ${y}) rotate(${turn}) scale(${r / 10})" d="M6.5,-7.6 A10,10 0 1 0 6.5,7.6 A8,8 0 1 1 6.5,-7.6 Z" fill="${fill}"/>`;

/** What the steps draw. They get their first word as a colour, the rest as numbers. */
const steps: Record<string, (fill: string, numbers: [number, number, number, number], all: number[]) => string> = {
  bg: (fill) => rect(fill, 0, 0, 60, 45),
  crescent: (fill, [x, y, r]) => crescent(fill, x, y, r, 0),
  crescentup: (fill, [x, y, r]) => crescent(fill, x, y, r, -90),
  cross: (fill, [width]) => lines('M30,0 V45 M0,22.5 H60', fill, width),
  disc: (fill, [x, y, r]) => disc(fill, x, y, r),
  // Five petals, each reaching from the centre to the radius before it is turned.
  flower: (fill, [x, y, r]) =>
    [0, 72, 144, 216, 288]
      .map(
        (turn) =>
          `<ellipse transform="rotate(${turn} ${x} ${y})" cx="${x}" cy="${y - r / 2}" rx="${r / 4}" ry="${r / 2}" fill="${fill}"/>`,
      )
      .join(''),
  halfdisc: (fill, [x, y, r]) => path(`M${x - r},${y} a${r},${r} 0 0 1 ${r * 2},0 Z`, fill),
  // Two triangles, one the mirror image of the other. With a radius of 10 the first has its tip 10
  // above the centre and its base 5 below.
  hexagram: (fill, [x, y, r]) =>
    lines(
      `M${x},${y - r} l${r * 0.87},${r * 1.5} h${-r * 1.74} Z M${x},${y + r} l${r * 0.87},${-r * 1.5} h${-r * 1.74} Z`,
      fill,
      1.6,
    ),
  jack: () => jack,
  plus: (fill, [x, y, size]) =>
    lines(`M${x},${y - size / 2} v${size} M${x - size / 2},${y} h${size}`, fill, size / 3.5),
  // Needs all the numbers, as pairs of x and y, where the other steps make do with the first four.
  poly: (fill, _first, points) => `<polygon points="${points.join(' ')}" fill="${fill}"/>`,
  // Each turn draws two opposite rays, eight in all. They start 42.5 from the centre, beyond the
  // corners at 37.5.
  rays: (fill) =>
    [0, 45, 90, 135]
      .map(
        (turn) =>
          `<path transform="rotate(${turn} 30 22.5)" d="M26,-20 H34 L30,22 Z M26,65 H34 L30,22 Z" fill="${fill}"/>`,
      )
      .join(''),
  rect: (fill, [x, y, width, height]) => rect(fill, x, y, width, height),
  // The line is 2 wide and centred on its path, so a radius smaller by 1 puts the outer edge at
  // the given one.
  ring: (fill, [x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r - 1}" fill="none" stroke="${fill}" stroke-width="2"/>`,
  saltire: (fill, [width]) => lines('M0,0 L60,45 M60,0 L0,45', fill, width),
  shield: (fill, [x, y, r]) =>
    path(`M${x - r},${y - r} h${r * 2} v${r} q0,${r} ${-r},${r * 1.4} q${-r},${-r * 0.4} ${-r},${-r * 1.4} Z`, fill),
  star: (fill, [x, y, r]) =>
    `<path transform="translate(${x} ${y}) scale(${r / 10})" d="${shapes.star}" fill="${fill}"/>`,
  startrace: (fill, [x, y, r]) =>
    `<path transform="translate(${x} ${y}) scale(${r / 10})" d="M0,-10 L5.9,8.1 -9.5,-3.1 9.5,-3.1 -5.9,8.1 Z" fill="none" stroke="${fill}" stroke-width="2"/>`,
  // Five teeth are 9 high each: the first has its tip at 4.5, 7 beyond the width, and returns to
  // the width at 9.
  teeth: (fill, [width, count]) => {
    const tooth = 45 / count;
    const edge = Array.from(
      { length: count },
      (_, i) => `L${width + 7},${(i + 0.5) * tooth} L${width},${(i + 1) * tooth}`,
    );
    return path(`M0,0 H${width} ${edge.join(' ')} H0 Z`, fill);
  },
  // A width left out arrives as 0 and becomes 24.
  tri: (fill, [width]) => path(`M0,0 L${width || 24},22.5 L0,45 Z`, fill),
};

const taegeuk = `${disc(colours.b ?? '', 30, 22.5, 10)}<path transform="rotate(32 30 22.5)" d="M20,22.5 a10,10 0 0 1 20,0 a5,5 0 0 1 -10,0 a5,5 0 0 0 -10,0 Z" fill="${colours.r}"/>`;

function drawStep(step: string): string {
  const [name = '', ...words] = step.trim().split(' ');
  if (name === 'h' || name === 'v') return bands(words, name === 'h');
  if (name === 'taegeuk') return taegeuk;
  if (name === 'trigram') {
    const [x, y, turn] = words;
    return `<g transform="translate(${x} ${y}) rotate(${turn})"><path d="M-3,-5 V5 M0,-5 V5 M3,-5 V5" stroke="#1b1b1f" stroke-width="1.8"/></g>`;
  }
  if (name === 'nordic') {
    // The inner colour is optional. With it the cross widens from 8 to 11, to leave a border on
    // both sides of the inner bars of 5.
    const [field = '', cross = '', inner = ''] = words.map((word) => colours[word]);
    const bars = 'M21,0 V45 M0,22.5 H60';
    return rect(field, 0, 0, 60, 45) + lines(bars, cross, inner ? 11 : 8) + (inner && lines(bars, inner, 5));
  }
  // The colour word is no number and drops out here: "disc r 30 22.5 9" leaves 30, 22.5 and 9.
  // Numbers left out count as 0, and an unknown step draws nothing.
  const numbers = words.map(Number).filter((number) => !Number.isNaN(number));
  const [a = 0, b = 0, c = 0, d = 0] = numbers;
  return steps[name]?.(colours[words[0] ?? ''] ?? '', [a, b, c, d], numbers) ?? '';
}

/** The flag of a country as SVG, 4 by 3. A code without a flag shows its letters. */
export function drawFlag(countryCode: string, width: number): string {
  const code = countryCode.toUpperCase();
  const known = Object.hasOwn(flags, code) ? flags[code] : undefined;
  // An entry that starts with "=" borrows the steps of another code. This is followed once, so the
  // target must hold steps itself.
  const steps = known?.startsWith('=') ? flags[known.slice(1)] : known;
  const drawing = steps
    ? steps.split(';').map(drawStep).join('')
    : rect('#c8ccd4', 0, 0, 60, 45) + write(code.slice(0, 4), 30, 30, { height: 15, colour: '#fff', weight: 1.2 });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${(width * 3) / 4}" viewBox="0 0 60 45">${drawing}</svg>`;
}
