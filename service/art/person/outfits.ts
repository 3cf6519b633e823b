import type { OutfitName } from '../names';
import type { Palette } from '../palettes';
import type { Look } from './look';

/*
 * Clothes for a body whose neck ends at 0,112 and whose shoulders reach 160 to each side; drawn down to 470.
 */

const torso =
  'M-36,120 C-66,146 -136,148 -164,204 C-180,260 -186,380 -190,480 L190,480 C186,380 180,260 164,204 C136,148 66,146 36,120 Q0,156 -36,120 Z';
const arms =
  '<path d="M-118,260 Q-128,360 -126,480 M118,260 Q128,360 126,480" fill="none" stroke="#000" stroke-opacity=".1" stroke-width="6" stroke-linecap="round"/>';
const body = (fill: string) => `<path d="${torso}" fill="${fill}"/>${arms}`;
const stripes = (colour: string, from: number) =>
  [0, 1, 2, 3, 4, 5]
    .map(
      (row) =>
        `<path d="M-190,${from + row * 44} Q0,${from + 30 + row * 44} 190,${from + row * 44}" stroke="${colour}" stroke-width="15" fill="none"/>`,
    )
    .join('');

const drawings: Record<OutfitName, (palette: Palette, clip: string) => string> = {
  sailor: ({ paper, strong, accent }) =>
    `${body(paper)}<path d="M-44,116 L-150,176 L-128,262 L0,300 L128,262 L150,176 L44,116 L0,262 Z" fill="${strong}"/>
     <path d="M-134,180 L-118,248 L0,282 L118,248 L134,180" fill="none" stroke="${paper}" stroke-width="5"/>
     <path d="M0,262 L-52,336 L-8,322 L0,288 L8,322 L52,336 Z" fill="${accent}"/><circle cx="0" cy="272" r="15" fill="${accent}"/>`,
  hoodie: ({ accent, strong, paper }) =>
    `${body(accent)}<path d="M-70,128 C-104,150 -74,216 0,226 C74,216 104,150 70,128 C52,176 -52,176 -70,128 Z" fill="${strong}"/>
     <path d="M-30,212 L-34,292 M30,212 L34,280" stroke="${paper}" stroke-width="7" stroke-linecap="round"/>`,
  knit: ({ strong, soft, paper }, clip) =>
    `${body(strong)}<g clip-path="url(#${clip})">${stripes(soft, 216)}</g>
     <path d="M-48,116 C-40,168 40,168 48,116 C62,128 66,140 60,152 C34,192 -34,192 -60,152 C-66,140 -62,128 -48,116 Z" fill="${paper}"/>`,
  blazer: ({ ink, paper, accent, soft }) =>
    `${body(ink)}<path d="M-40,118 L0,320 L40,118 Q0,156 -40,118 Z" fill="${paper}"/>
     <path d="M-44,116 L-92,160 L-70,206 L-86,222 L0,352 L-18,214 Z M44,116 L92,160 L70,206 L86,222 L0,352 L18,214 Z" fill="${ink}" stroke="${soft}" stroke-opacity=".35" stroke-width="3"/>
     <path d="M-11,170 L11,170 L7,190 L20,290 L0,318 L-20,290 L-7,190 Z" fill="${accent}"/>`,
  offshoulder: ({ accent, paper }) =>
    `<path d="M-170,236 C-120,262 120,262 170,236 C182,300 188,390 190,480 L-190,480 C-188,390 -182,300 -170,236 Z" fill="${accent}"/>
     <path d="M-172,226 C-120,256 120,256 172,226 Q182,262 172,284 C120,306 -120,306 -172,284 Q-182,262 -172,226 Z" fill="${paper}"/>
     <path d="M-36,132 Q0,150 36,132" fill="none" stroke="${accent}" stroke-width="6"/><circle cx="0" cy="146" r="7" fill="${accent}"/>`,
  varsity: ({ strong, paper, accent }) =>
    `${body(strong)}<path d="M-164,204 C-180,260 -186,380 -190,480 L-122,480 Q-120,330 -104,196 Z M164,204 C180,260 186,380 190,480 L122,480 Q120,330 104,196 Z" fill="${paper}"/>
     <path d="M-42,118 L0,236 L42,118 Q0,156 -42,118 Z" fill="${paper}"/>
     <path d="M-42,114 C-58,124 -60,140 -50,152 L0,240 L50,152 C60,140 58,124 42,114 L0,216 Z" fill="${accent}"/>
     <path d="M0,240 V480" stroke="${accent}" stroke-width="5"/><path d="M52,270 l11,22 25,3 -18,17 5,25 -23,-12 -23,12 5,-25 -18,-17 25,-3 Z" fill="${accent}"/>`,
  lace: ({ paper, strong, accent }) =>
    `${body(strong)}<path d="M-56,118 C-120,150 -110,206 -84,212 Q-66,232 -44,218 Q-24,240 0,224 Q24,240 44,218 Q66,232 84,212 C110,206 120,150 56,118 Q0,166 -56,118 Z" fill="${paper}"/>
     <path d="M0,176 C-40,150 -52,200 -4,186 C-26,214 -20,232 -14,240 L0,192 L14,240 C20,232 26,214 4,186 C52,200 40,150 0,176 Z" fill="${accent}"/>`,
  denim: ({ paper, accent }) =>
    `${body('#6f93bd')}<path d="M-60,130 L-34,480 L34,480 L60,130 Q0,166 -60,130 Z" fill="${paper}"/>
     <path d="M-46,114 L-104,158 L-58,226 Z M46,114 L104,158 L58,226 Z" fill="#8fb0d4"/>
     <path d="M-128,288 h62 v14 q-31,40 -62,0 Z M66,288 h62 v14 q-31,40 -62,0 Z" fill="#5d80aa"/>
     <circle cx="0" cy="290" r="26" fill="${accent}"/>`,
  shirt: ({ paper, soft, ink }) =>
    `${body(paper)}<path d="M-28,128 L0,236 L28,128 Q0,150 -28,128 Z" fill="#f3c6ad" opacity="0"/>
     <path d="M-42,112 L-74,146 L-42,212 L0,166 L42,212 L74,146 L42,112 Q0,160 -42,112 Z" fill="${paper}" stroke="${soft}" stroke-width="5" stroke-linejoin="round"/>
     <path d="M0,170 V480" stroke="${soft}" stroke-width="5"/><g fill="${ink}"><circle cx="0" cy="226" r="5"/><circle cx="0" cy="288" r="5"/><circle cx="0" cy="350" r="5"/></g>`,
  turtleneck: ({ ink, accent }) =>
    `${body(ink)}<path d="M-38,82 Q0,100 38,82 L44,138 Q0,168 -44,138 Z" fill="${ink}"/>
     <path d="M-40,102 Q0,120 40,102 M-42,122 Q0,142 42,122" fill="none" stroke="#fff" stroke-opacity=".14" stroke-width="4"/>
     <path d="M-70,150 Q0,300 70,150" fill="none" stroke="${accent}" stroke-width="4"/><circle cx="0" cy="226" r="11" fill="${accent}"/>`,
  suit: ({ strong, paper, accent }) =>
    `${body(strong)}<path d="M-40,118 L0,330 L40,118 Q0,156 -40,118 Z" fill="${paper}"/>
     <path d="M-44,116 L-96,170 L0,350 L-14,206 Z M44,116 L96,170 L0,350 L14,206 Z" fill="${strong}" stroke="#000" stroke-opacity=".16" stroke-width="4"/>
     <path d="M0,170 L-36,152 L-36,190 Z M0,170 L36,152 L36,190 Z" fill="${accent}"/><circle cx="0" cy="171" r="8" fill="${accent}"/>
     <path d="M88,250 l26,-10 8,26 -26,8 Z" fill="${paper}"/>`,
};

export function drawOutfit(name: OutfitName, palette: Palette): string {
  const clip = 'torso';
  return `<clipPath id="${clip}"><path d="${torso}"/></clipPath>${drawings[name](palette, clip)}`;
}

/** The colour of a raised arm. */
export function sleeveOf(outfit: OutfitName, palette: Palette, look: Look): string {
  const sleeves: Record<OutfitName, string> = {
    sailor: palette.paper,
    hoodie: palette.accent,
    knit: palette.strong,
    blazer: palette.ink,
    offshoulder: look.skin.light,
    varsity: palette.paper,
    lace: palette.strong,
    denim: '#6f93bd',
    shirt: palette.paper,
    turtleneck: palette.ink,
    suit: palette.strong,
  };
  return sleeves[outfit];
}
