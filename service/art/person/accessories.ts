import type { Palette } from '../palettes';

export const accessories = [
  'glasses',
  'beret',
  'cap',
  'headphones',
  'clips',
  'bow',
  'catEars',
  'earrings',
  'flowers',
  'bucketHat',
  'starStickers',
  'sunglasses',
] as const;
export type Accessory = (typeof accessories)[number];

type Worn = { behind: string; over: string };

const star = (x: number, y: number, size: number, fill: string) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M0,-10 L3,-3 10,-3 4.5,1.6 6.5,9 0,4.6 -6.5,9 -4.5,1.6 -10,-3 -3,-3 Z" fill="${fill}"/>`;
const flower = (x: number, y: number, fill: string, heart: string) =>
  `<g transform="translate(${x} ${y})" fill="${fill}">${[0, 72, 144, 216, 288].map((turn) => `<ellipse rx="8" ry="11" cy="-11" transform="rotate(${turn})"/>`).join('')}<circle r="6.5" fill="${heart}"/></g>`;

const drawings: Record<Accessory, (palette: Palette) => Partial<Worn>> = {
  glasses: ({ ink }) => ({
    over: `<g fill="#fff" fill-opacity=".14" stroke="${ink}" stroke-width="4.5"><circle cx="-33" cy="10" r="25"/><circle cx="33" cy="10" r="25"/><path d="M-8,8 Q0,3 8,8 M-58,6 L-74,2 M58,6 L74,2" fill="none"/></g>`,
  }),
  sunglasses: ({ ink, accent }) => ({
    over: `<g fill="${accent}" fill-opacity=".72" stroke="${ink}" stroke-width="4"><rect x="-62" y="-8" width="52" height="34" rx="15"/><rect x="10" y="-8" width="52" height="34" rx="15"/><path d="M-10,2 Q0,-3 10,2 M-62,2 L-76,-2 M62,2 L76,-2" fill="none"/></g>`,
  }),
  beret: ({ accent }) => ({
    over: `<g transform="translate(0 16) rotate(-9) scale(1.04)"><path d="M-88,-74 C-120,-146 -30,-176 44,-160 C118,-146 116,-92 84,-78 C40,-98 -40,-98 -88,-74 Z" fill="${accent}"/><path d="M-88,-74 C-40,-98 40,-98 84,-78" fill="none" stroke="#000" stroke-opacity=".18" stroke-width="9" stroke-linecap="round"/><path d="M2,-164 q4,-14 12,-16" stroke="${accent}" stroke-width="8" stroke-linecap="round" fill="none"/></g>`,
  }),
  cap: ({ strong, paper }) => ({
    over: `<path d="M-87,-52 C-98,-166 98,-166 87,-52 Q0,-92 -86,-58 Z" fill="${strong}"/><path d="M-86,-60 Q0,-96 86,-60 C104,-44 96,-34 84,-38 Q0,-70 -84,-38 C-96,-34 -104,-44 -86,-60 Z" fill="${strong}"/><path d="M-86,-60 Q0,-96 86,-60" stroke="#000" stroke-opacity=".2" stroke-width="4" fill="none"/>${star(0, -102, 1.7, paper)}`,
  }),
  bucketHat: ({ paper, accent, ink }) => ({
    over: `<path d="M-84,-52 C-80,-120 -66,-152 -40,-156 Q0,-164 40,-156 C66,-152 80,-120 84,-52 Q0,-84 -84,-52 Z" fill="${accent}"/><path d="M-85,-62 Q0,-96 85,-62 C116,-40 124,-22 116,-14 Q0,-66 -116,-14 C-124,-22 -116,-40 -85,-62 Z" fill="${accent}"/><path d="M-85,-62 Q0,-96 85,-62" stroke="${ink}" stroke-opacity=".16" stroke-width="4" fill="none"/><path d="M-82,-78 Q0,-112 82,-78" stroke="${paper}" stroke-width="11" fill="none"/>`,
  }),
  headphones: ({ paper, accent }) => ({
    over: `<path d="M-88,0 C-100,-170 100,-170 88,0" fill="none" stroke="${paper}" stroke-width="13"/><rect x="-106" y="-18" width="30" height="58" rx="14" fill="${accent}"/><rect x="76" y="-18" width="30" height="58" rx="14" fill="${accent}"/>`,
  }),
  clips: ({ accent, paper }) => ({
    over: `<g transform="rotate(-28 -58 -46)"><rect x="-82" y="-52" width="42" height="9" rx="4.5" fill="${accent}"/><rect x="-80" y="-37" width="38" height="9" rx="4.5" fill="${paper}"/></g>${star(60, -48, 1.4, accent)}`,
  }),
  bow: ({ accent }) => ({
    over: `<g transform="translate(56 -106) rotate(24)" fill="${accent}"><path d="M0,0 C-18,-32 -58,-30 -52,0 C-58,30 -18,32 0,0 C18,-32 58,-30 52,0 C58,30 18,32 0,0 Z"/><circle r="11"/><circle r="11" fill="#000" opacity=".14"/></g>`,
  }),
  catEars: ({ ink, accent }) => ({
    behind: `<g fill="${ink}"><path d="M-90,-60 C-98,-110 -94,-150 -86,-164 C-62,-156 -36,-136 -16,-112 Z"/><path d="M90,-60 C98,-110 94,-150 86,-164 C62,-156 36,-136 16,-112 Z"/></g><g fill="${accent}"><path d="M-80,-92 C-82,-120 -82,-136 -79,-146 C-64,-140 -50,-128 -38,-116 Z"/><path d="M80,-92 C82,-120 82,-136 79,-146 C64,-140 50,-128 38,-116 Z"/></g>`,
  }),
  earrings: ({ accent }) => ({ over: `${star(-77, 44, 1.3, accent)}${star(77, 44, 1.3, accent)}` }),
  flowers: ({ accent, paper, soft }) => ({
    over: `${flower(-68, -76, paper, accent)}${flower(-38, -102, soft, accent)}${flower(0, -112, paper, accent)}${flower(38, -102, soft, accent)}${flower(68, -76, paper, accent)}`,
  }),
  starStickers: ({ accent, strong }) => ({
    over: `${star(-52, 38, 0.9, accent)}${star(-38, 50, 0.6, strong)}${star(52, 38, 0.9, accent)}`,
  }),
};

export function drawAccessory(name: Accessory, palette: Palette): Worn {
  return { behind: '', over: '', ...drawings[name](palette) };
}
