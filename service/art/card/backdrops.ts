import type { backdropNames } from '../names';
import type { Palette } from '../palettes';
import type { Picks } from '../picks';
import { type ShapeName, drawShape } from '../shapes';
import { times } from '../times';

/*
 * Scenes of 500 by 700 behind a person.
 */

type Backdrop = (palette: Palette, picks: Picks) => string;

const fill = (colour: string) => `<rect width="500" height="700" fill="${colour}"/>`;
const sky = (from: string, to: string) =>
  `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><rect width="500" height="700" fill="url(#sky)"/>`;
/** Shapes in loose rows that leave even gaps. */
function scatter(picks: Picks, shape: ShapeName, size: number, gap: number, colours: string[]): string {
  const rows = Math.ceil(700 / gap) + 1;
  const columns = Math.ceil(500 / gap) + 1;
  return times(rows * columns, (i) => {
    const row = Math.floor(i / columns);
    const x = (i % columns) * gap + (row % 2 ? gap / 2 : 0) + picks.between(-8, 8);
    return drawShape(shape, x, row * gap + picks.between(-8, 8), size, picks.one(colours), picks.between(-25, 25));
  });
}

export const backdrops: Record<(typeof backdropNames)[number], Backdrop> = {
  rays: ({ soft, paper, strong }) =>
    fill(soft) +
    times(
      12,
      (i) =>
        `<path transform="rotate(${i * 30} 250 330)" d="M250,330 L180,-420 L320,-420 Z" fill="${paper}" opacity=".7"/>`,
    ) +
    `<circle cx="250" cy="330" r="196" fill="${strong}"/>`,
  clouds: ({ soft, paper, strong }, picks) =>
    sky(strong, soft) +
    times(7, (i) => drawShape('cloud', picks.between(0, 500), 40 + i * 95, picks.between(150, 260), paper)),
  dots: ({ soft, paper, accent }) =>
    fill(soft) +
    times(
      117,
      (i) =>
        `<circle cx="${(i % 9) * 62 + (Math.floor(i / 9) % 2) * 31}" cy="${Math.floor(i / 9) * 56}" r="13" fill="${i % 7 === 3 ? accent : paper}"/>`,
    ),
  checks: ({ paper, soft }) =>
    fill(paper) +
    times(
      35,
      (i) =>
        `<rect x="${(i % 4) * 143 + (Math.floor(i / 4) % 2) * 71.5 - 36}" y="${Math.floor(i / 4) * 71.5}" width="71.5" height="71.5" fill="${soft}"/>`,
    ),
  waves: ({ soft, strong, paper }) =>
    sky(paper, soft) +
    times(6, (i) => {
      const y = 250 + i * 80;
      return `<path d="M-60,${y} q70,-60 140,0 t140,0 t140,0 t140,0 t140,0 V700 H-60 Z" transform="translate(${i % 2 ? -70 : 0} 0)" fill="${i % 2 ? soft : strong}" opacity="${0.45 + i * 0.09}"/>`;
    }),
  window: ({ soft, paper, strong, accent }) =>
    `${fill(soft)}<path d="M60,700 V240 C60,20 440,20 440,240 V700 Z" fill="${strong}"/><path d="M78,700 V242 C78,46 422,46 422,242 V700 Z" fill="${paper}"/>
     <circle cx="330" cy="200" r="58" fill="${accent}" opacity=".85"/><path d="M78,430 Q170,340 262,420 T422,390 V700 H78 Z" fill="${soft}"/>
     <path d="M250,70 V700 M78,330 H422" stroke="${strong}" stroke-width="9"/>`,
  night: ({ ink, strong, accent, paper }, picks) =>
    sky(ink, strong) +
    `<circle cx="${picks.one([110, 392])}" cy="128" r="54" fill="${accent}"/>` +
    times(34, () => drawShape('sparkle', picks.between(0, 500), picks.between(0, 620), picks.between(6, 24), paper)),
  petals: ({ paper, soft, accent, strong }, picks) =>
    sky(paper, soft) + scatter(picks, 'petal', 34, 84, [accent, strong, paper]),
  lights: ({ ink, strong, soft, accent }, picks) =>
    sky(strong, ink) +
    times(
      26,
      () =>
        `<circle cx="${picks.below(500)}" cy="${picks.below(640)}" r="${picks.between(16, 58).toFixed(0)}" fill="${picks.one([soft, accent, strong])}" opacity="${picks.between(0.18, 0.5).toFixed(2)}"/>`,
    ),
  sun: ({ soft, strong, accent, paper }) =>
    sky(soft, paper) +
    `<circle cx="250" cy="300" r="216" fill="${accent}"/>` +
    times(6, (i) => `<rect y="${330 + i * 34}" width="500" height="${5 + i * 3.5}" fill="${paper}"/>`) +
    `<rect y="520" width="500" height="180" fill="${strong}"/>`,
  stripes: ({ paper, soft, strong }) =>
    fill(paper) +
    times(
      14,
      (i) =>
        `<path d="M${-320 + i * 84},700 L${i * 84},0 h42 L${-278 + i * 84},700 Z" fill="${i % 3 ? soft : strong}" opacity="${i % 3 ? 1 : 0.75}"/>`,
    ),
  hills: ({ paper, soft, strong, accent, ink }) =>
    `${sky(soft, paper)}<circle cx="382" cy="150" r="62" fill="${accent}"/>${drawShape('cloud', 110, 130, 190, paper)}
     <path d="M0,420 Q120,300 260,400 T500,360 V700 H0 Z" fill="${strong}" opacity=".65"/><path d="M0,520 Q160,400 330,500 T500,480 V700 H0 Z" fill="${strong}"/>
     <path d="M0,620 Q200,540 500,610 V700 H0 Z" fill="${ink}" opacity=".5"/>`,
  hearts: ({ soft, paper, accent, strong }, picks) =>
    fill(soft) + scatter(picks, 'heart', 46, 96, [paper, paper, strong, accent]),
  stage: ({ ink, strong, accent, soft, paper }, picks) =>
    sky(ink, strong) +
    [60, 190, 310, 440]
      .map(
        (x, i) =>
          `<path d="M${x},-20 L${x - 130 + i * 30},700 H${x + 40 + i * 30} Z" fill="${i % 2 ? accent : soft}" opacity=".3"/>`,
      )
      .join('') +
    times(22, () =>
      drawShape(
        picks.one(['star', 'sparkle']),
        picks.below(500),
        picks.below(560),
        picks.between(8, 20),
        paper,
        picks.below(60),
      ),
    ),
};
