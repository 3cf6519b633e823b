/*
 * Letters of one line each, so that pictures need no font of the machine. They stand on a line at 6 and are 6 high.
 */

const ring = 'M2.2,0 A2.2,3 0 1 0 2.2,6 A2.2,3 0 1 0 2.2,0 Z';

const letters: Record<string, [width: number, path: string]> = {
  a: [4, 'M0,6 L2,0 L4,6 M0.7,4.1 H3.3'],
  b: [3.8, 'M0,0 V6 H2.2 A1.6,1.6 0 0 0 2.2,2.8 H0 M2,2.8 A1.4,1.4 0 0 0 2,0 H0'],
  c: [3.9, 'M3.9,1 A2.3,3 0 1 0 3.9,5'],
  d: [4, 'M0,0 V6 H1.2 A2.8,3 0 0 0 1.2,0 Z'],
  e: [3.2, 'M3.2,0 H0 V6 H3.2 M0,3 H2.7'],
  f: [3.1, 'M3.1,0 H0 V6 M0,3 H2.6'],
  g: [4.1, 'M3.9,1 A2.3,3 0 1 0 4.1,4.4 V3.3 H2.5'],
  h: [3.8, 'M0,0 V6 M3.8,0 V6 M0,3 H3.8'],
  i: [0.2, 'M0.1,0 V6'],
  j: [2.8, 'M2.8,0 V4.4 A1.4,1.6 0 0 1 0,4.4'],
  k: [3.6, 'M0,0 V6 M3.4,0 L0,3.7 M1.3,2.4 L3.6,6'],
  l: [3, 'M0,0 V6 H3'],
  m: [4.8, 'M0,6 V0 L2.4,4 L4.8,0 V6'],
  n: [3.9, 'M0,6 V0 L3.9,6 V0'],
  o: [4.4, ring],
  p: [3.6, 'M0,6 V0 H1.9 A1.7,1.7 0 0 1 1.9,3.4 H0'],
  q: [4.4, `${ring} M2.8,4.3 L4.4,6.2`],
  r: [3.7, 'M0,6 V0 H1.9 A1.7,1.7 0 0 1 1.9,3.4 H0 M1.9,3.4 L3.7,6'],
  s: [3.7, 'M3.5,1.1 C3,-0.5 0.2,-0.3 0.2,1.5 C0.2,3.3 3.7,2.6 3.7,4.5 C3.7,6.5 0.5,6.4 0,4.8'],
  t: [3.8, 'M0,0 H3.8 M1.9,0 V6'],
  u: [3.8, 'M0,0 V4 A1.9,2 0 0 0 3.8,4 V0'],
  v: [4, 'M0,0 L2,6 L4,0'],
  w: [5.6, 'M0,0 L1.4,6 L2.8,1.2 L4.2,6 L5.6,0'],
  x: [3.8, 'M0,0 L3.8,6 M3.8,0 L0,6'],
  y: [3.8, 'M0,0 L1.9,3 L3.8,0 M1.9,3 V6'],
  z: [3.6, 'M0,0 H3.6 L0,6 H3.6'],
  0: [4.4, ring],
  1: [1.2, 'M0,1.2 L1.2,0 V6'],
  2: [3.4, 'M0,1.6 C0.2,-0.6 3.4,-0.4 3.3,1.7 C3.2,3 1,4.2 0,6 H3.4'],
  3: [3.4, 'M0.1,0.8 C1,-0.5 3.2,-0.2 3.2,1.5 C3.2,2.8 2,2.9 1.3,2.9 C2.2,2.9 3.4,3.1 3.4,4.5 C3.4,6.5 0.6,6.4 0,5'],
  4: [3.8, 'M2.9,6 V0 L0,4.3 H3.8'],
  5: [3.4, 'M3.1,0 H0.5 L0.2,2.8 C1.2,1.9 3.4,2.2 3.4,4.1 C3.4,6.4 0.6,6.5 0,5'],
  6: [3.4, 'M2.8,0 C0.9,1.2 0,2.9 0,4.2 C0,6.6 3.4,6.6 3.4,4.2 C3.4,2 0.7,2 0,3.9'],
  7: [3.4, 'M0,0 H3.4 L1.2,6'],
  8: [
    3.4,
    'M1.7,0 C-0.4,0 -0.4,2.8 1.7,2.8 C3.8,2.8 3.8,0 1.7,0 Z M1.7,2.8 C-0.7,2.8 -0.7,6 1.7,6 C4.1,6 4.1,2.8 1.7,2.8 Z',
  ],
  9: [3.4, 'M0.6,6 C2.5,4.8 3.4,3.1 3.4,1.8 C3.4,-0.6 0,-0.6 0,1.8 C0,4 2.7,4 3.4,2.1'],
};

type Lettering = {
  height: number;
  colour: string;
  weight?: number;
  spacing?: number;
};

const WORD_GAP = 2.6;

/** The width of a text in units of a sixth of its height. */
function measure(text: string, spacing: number): number {
  const widths = text
    .toLowerCase()
    .split('')
    .map((character) => letters[character]?.[0] ?? WORD_GAP);
  return widths.reduce((sum, width) => sum + width + spacing, -spacing);
}

/** Writes one line of letters and digits; anything else is a gap. `x` is their middle, `y` the line that they stand on. */
export function write(text: string, x: number, y: number, style: Lettering): string {
  const { height, colour, weight = 0.9, spacing = 1.5 } = style;
  const scale = height / 6;
  const width = measure(text, spacing) * scale;
  let at = x - width / 2;
  const strokes = text
    .toLowerCase()
    .split('')
    .map((character) => {
      const [letterWidth, path] = letters[character] ?? [WORD_GAP, ''];
      const drawn =
        path &&
        `<path transform="translate(${at.toFixed(1)} ${(y - height).toFixed(1)}) scale(${scale.toFixed(3)})" d="${path}"/>`;
      at += (letterWidth + spacing) * scale;
      return drawn;
    });
  return `<g fill="none" stroke="${colour}" stroke-width="${weight}" stroke-linecap="round" stroke-linejoin="round">${strokes.join('')}</g>`;
}

/** Writes lines one under the other around the middle `y`, as large as fits the width but no higher than `height`. */
export function writeLines(lines: readonly string[], x: number, y: number, width: number, style: Lettering): string {
  const { spacing = 1.5, height } = style;
  const widest = Math.max(...lines.map((line) => measure(line, spacing)));
  const fitted = Math.min(height, (width / widest) * 6);
  const first = y + fitted / 2 - ((lines.length - 1) * fitted * 1.5) / 2;
  return lines
    .map((line, index) => write(line, x, first + index * fitted * 1.5, { ...style, height: fitted }))
    .join('');
}

const longestOf = (lines: string[]) => Math.max(...lines.map((line) => line.length));

/** Breaks a title, its words joined by "-", into two lines of about equal length. A short one stays whole. */
export function breakTitle(title: string, longest = 11): string[] {
  const words = title.split('-');
  const whole = words.join(' ');
  if (whole.length <= longest || words.length === 1) return [whole];
  const breaks = words
    .slice(1)
    .map((_, index) => [words.slice(0, index + 1).join(' '), words.slice(index + 1).join(' ')]);
  return breaks.reduce((best, lines) => (longestOf(lines) <= longestOf(best) ? lines : best));
}
