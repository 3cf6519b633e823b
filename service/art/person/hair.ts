/*
 * Hair in two layers, around a head whose middle is 0,0: the chin at 96, the ears at 74 to each side.
 */

type Hair = { back: string; front: string };

/** The top of the head from the left temple to the right one, to be closed by a hairline. */
const crown = 'M-83,22 C-104,-62 -72,-131 0,-131 C72,-131 104,-62 83,22';
const shortCrown = 'M-79,-8 C-94,-74 -66,-134 2,-134 C70,-134 94,-74 79,-8';

const hairlines = {
  bangs:
    'L70,26 C74,0 70,-18 62,-30 C54,-20 44,-22 36,-34 C26,-18 10,-18 2,-32 C-8,-18 -26,-18 -34,-34 C-44,-22 -54,-20 -62,-30 C-70,-18 -74,0 -70,26 Z',
  curtain: 'L73,44 C72,-8 44,-44 5,-92 C-36,-44 -72,-8 -73,44 Z',
  side: 'L72,30 C70,-20 22,-36 -34,-90 C-44,-52 -68,-30 -72,30 Z',
  wisps:
    'L72,36 C74,-10 60,-40 40,-62 C36,-44 32,-38 24,-30 C22,-46 16,-56 10,-66 C6,-48 0,-38 -6,-32 C-8,-46 -12,-56 -18,-66 C-24,-48 -30,-40 -38,-36 C-38,-46 -42,-54 -46,-58 C-62,-36 -74,-10 -72,36 Z',
  comma:
    'L68,2 C66,-18 62,-32 56,-42 C44,-26 22,-14 -2,-18 C10,-32 10,-52 -22,-74 C-32,-52 -52,-44 -60,-26 C-66,-16 -68,-8 -68,2 Z',
  fringe:
    'L68,4 C68,-12 66,-22 62,-32 L50,-14 L42,-34 L26,-10 L16,-32 L-2,-8 L-10,-32 L-28,-12 L-36,-34 L-50,-14 L-60,-32 C-66,-22 -68,-12 -68,4 Z',
  parted: 'L68,4 C70,-22 50,-32 34,-52 C26,-62 12,-72 4,-92 C-4,-68 -22,-60 -34,-48 C-52,-32 -70,-22 -68,4 Z',
  swept: 'L68,4 C68,-24 52,-58 10,-78 C-22,-88 -48,-68 -58,-44 C-64,-28 -68,-12 -68,4 Z',
};

const behind = {
  long: 'M-84,-30 C-100,50 -112,170 -104,270 C-70,286 -50,276 -40,262 L40,262 C50,276 70,286 104,270 C112,170 100,50 84,-30 Z',
  waves:
    'M-84,-30 C-112,10 -88,50 -110,92 C-130,134 -100,160 -120,204 C-128,236 -96,262 -60,246 L60,246 C96,262 128,236 120,204 C100,160 130,134 110,92 C88,50 112,10 84,-30 Z',
  bob: 'M-84,-30 C-102,20 -108,70 -98,112 C-76,128 -52,120 -42,106 L42,106 C52,120 76,128 98,112 C108,70 102,20 84,-30 Z',
  nape: 'M-78,-30 C-86,20 -76,52 -60,70 L60,70 C76,52 86,20 78,-30 Z',
  wolf: 'M-82,-30 C-98,20 -92,60 -104,100 L-82,96 L-86,128 L-58,108 L-40,122 L40,122 L58,108 L86,128 L82,96 L104,100 C92,60 98,20 82,-30 Z',
};

const ponytail =
  'M30,-112 C96,-152 150,-96 138,-10 C132,50 150,96 120,150 C112,100 92,70 96,10 C98,-40 84,-76 30,-92 Z';
const pigtail = 'M78,-6 C132,-16 148,40 132,96 C122,140 134,170 112,214 C100,166 84,130 90,84 C94,46 92,20 74,10 Z';
const braid = [0, 1, 2, 3, 4, 5]
  .map((knot) => `M${84 + knot},${30 + knot * 30} m-19,0 a19,18 0 1 0 38,0 a19,18 0 1 0 -38,0 Z`)
  .join(' ');
const mirrored = (path: string) => `<path transform="scale(-1 1)" d="${path}"/>`;
const bun = (x: number) => `<circle cx="${x}" cy="-118" r="33"/>`;
const curls = (points: string, radius: number) =>
  points
    .split(' ')
    .map((point) => {
      const [x, y] = point.split(',');
      return `<circle cx="${x}" cy="${y}" r="${radius}"/>`;
    })
    .join('');

const path = (d: string) => `<path d="${d}"/>`;

const styles = {
  longBangs: { back: path(behind.long), front: path(crown + hairlines.bangs) },
  longCurtain: { back: path(behind.long), front: path(crown + hairlines.curtain) },
  wavesSide: { back: path(behind.waves), front: path(crown + hairlines.side) },
  wavesWisps: { back: path(behind.waves), front: path(crown + hairlines.wisps) },
  bobBangs: { back: path(behind.bob), front: path(crown + hairlines.bangs) },
  bobCurtain: { back: path(behind.bob), front: path(crown + hairlines.curtain) },
  ponytail: { back: path(behind.nape) + path(ponytail), front: path(crown + hairlines.wisps) },
  pigtails: { back: path(behind.nape) + path(pigtail) + mirrored(pigtail), front: path(crown + hairlines.bangs) },
  braids: { back: path(behind.nape) + path(braid) + mirrored(braid), front: path(crown + hairlines.curtain) },
  buns: { back: bun(-62) + bun(62) + path(behind.nape), front: path(crown + hairlines.wisps) },
  comma: { back: path(behind.nape), front: path(shortCrown + hairlines.comma) },
  fringe: { back: path(behind.nape), front: path(shortCrown + hairlines.fringe) },
  parted: { back: path(behind.nape), front: path(shortCrown + hairlines.parted) },
  swept: { back: path(behind.nape), front: path(shortCrown + hairlines.swept) },
  wolf: { back: path(behind.wolf), front: path(crown + hairlines.parted) },
  curls: {
    back: path(behind.nape),
    front:
      path(shortCrown + hairlines.swept) +
      curls('-70,-44 -64,-74 -44,-98 -18,-112 10,-116 38,-106 60,-84 72,-52 -44,-58 -18,-66 10,-66 36,-62 56,-44', 24),
  },
} satisfies Record<string, Hair>;

export type HairStyle = keyof typeof styles;

export const hairStyles: Record<'girls' | 'boys', HairStyle[]> = {
  girls: [
    'longBangs',
    'longCurtain',
    'wavesSide',
    'wavesWisps',
    'bobBangs',
    'bobCurtain',
    'ponytail',
    'pigtails',
    'braids',
    'buns',
  ],
  boys: ['comma', 'fringe', 'parted', 'swept', 'wolf', 'curls', 'comma', 'parted'],
};

export function drawHair(style: HairStyle, colour: string, shine: string): Hair {
  const { back, front } = styles[style];
  return {
    back: `<g fill="${colour}">${back}</g><g fill="#000" opacity=".12">${back}</g>`,
    front: `<g fill="${colour}">${front}</g>
      <path d="M-58,-78 Q-34,-108 2,-110" fill="none" stroke="${shine}" stroke-width="11" stroke-linecap="round" opacity=".55"/>
      <path d="M24,-108 Q36,-104 44,-97" fill="none" stroke="${shine}" stroke-width="11" stroke-linecap="round" opacity=".55"/>`,
  };
}
