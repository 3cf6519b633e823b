/*
 * Draws an album cover as SVG elements: a design picked by the title, coloured by the palette,
 * with the title lettered over it. One picks object first chooses the design and then serves that
 * design's own choices. Each design states where its title stands and keeps or colours that area
 * so that the lettering can be read. The palette's name has no part in the choice, so another
 * palette recolours the same design.
 */
import { breakTitle, writeLines } from './lettering';
import { type Palette, findPalette } from './palettes';
import { type Picks, picksFor } from './picks';
import { type ShapeName, drawShape } from './shapes';
import { times } from './times';

/*
 * Album covers of 500 by 500: one graphic idea and the title.
 */

type Design = {
  /**
   * Must paint the whole ground itself, as nothing is drawn before it.
   */
  draw: (palette: Palette, picks: Picks) => string;
  /** Around which height the title stands and in which of the palette's colours. */
  title: { y: number; colour: keyof Palette };
};

const fill = (colour: string) => `<rect width="500" height="500" fill="${colour}"/>`;
const designs: Design[] = [
  {
    title: { y: 416, colour: 'ink' },
    draw: ({ paper, strong, accent }) =>
      `${fill(paper)}<circle cx="250" cy="196" r="138" fill="${strong}"/><path d="M112,196 a138,138 0 0 0 276,0 Z" fill="${accent}"/>`,
  },
  {
    title: { y: 88, colour: 'paper' },
    // Circles around the middle of the lower edge, the largest first, since each covers the centre
    // of the one before. The radii go from 330 down to 60, so the top reaches y 170.
    draw: ({ strong, soft, paper, accent }) =>
      fill(strong) +
      times(
        6,
        (i) =>
          `<circle cx="250" cy="500" r="${330 - i * 54}" fill="${[soft, paper, accent, soft, paper, strong][i]}"/>`,
      ),
  },
  {
    title: { y: 427, colour: 'ink' },
    draw: ({ paper, soft, strong, accent, ink }, picks) =>
      fill(paper) +
      times(12, (i) => {
        // Four columns and three rows of tiles from 40 on: tile 7 is in column 3 and row 1, at x
        // 355 and y 145.
        const [x, y] = [40 + (i % 4) * 105, 40 + Math.floor(i / 4) * 105];
        const colours = [soft, strong, accent, ink];
        const shape = picks.one([
          'M0,0 H105 A105,105 0 0 1 0,105 Z',
          'M0,0 H105 V105 Z',
          'M0,52.5 A52.5,52.5 0 0 1 105,52.5 A52.5,52.5 0 0 1 0,52.5 Z',
          'M0,0 A52.5,52.5 0 0 0 105,0 V105 H0 Z',
        ]);
        // Ground and shape can both come out as soft or accent, which gives a plain tile.
        return `<rect x="${x}" y="${y}" width="105" height="105" fill="${picks.one(colours)}"/><path transform="translate(${x} ${y})" d="${shape}" fill="${picks.one([paper, soft, accent])}"/>`;
      }),
  },
  {
    title: { y: 88, colour: 'ink' },
    draw: ({ soft, paper, strong, accent, ink }) =>
      `${fill(soft)}<circle cx="350" cy="226" r="70" fill="${accent}"/><path d="M0,330 Q130,190 270,310 T500,270 V500 H0 Z" fill="${strong}"/>
       <path d="M0,420 Q170,300 330,400 T500,380 V500 H0 Z" fill="${ink}" opacity=".72"/><path d="M0,470 Q220,400 500,460 V500 H0 Z" fill="${paper}" opacity=".9"/>`,
  },
  {
    title: { y: 250, colour: 'paper' },
    draw: ({ ink, strong, accent, soft }, picks) =>
      fill(ink) +
      times(46, (i) => {
        // Above and below the title.
        const y = picks.below(190) + (i % 2 ? 310 : 0);
        // Even sparkles keep their height and odd ones move down by 310, so a pick of 100 ends at
        // 100 or 410 and the middle stays free.
        return drawShape('sparkle', picks.below(500), y, picks.between(5, 22), picks.one([soft, accent, strong]));
      }) +
      `<circle cx="250" cy="250" r="214" fill="none" stroke="${strong}" stroke-width="7"/><circle cx="98" cy="100" r="34" fill="${accent}"/>`,
  },
  {
    title: { y: 427, colour: 'paper' },
    draw: ({ accent, paper, soft, strong }, picks) => {
      // The counts are even so that the two petal colours still alternate where the circle closes.
      // Fewer petals are wider: 6 have a radius of 50 across, 10 one of 30.
      const [x, y, petals] = [250, 190, picks.one([6, 8, 10])];
      return (
        fill(strong) +
        times(
          petals,
          (i) =>
            `<ellipse cx="${x}" cy="${y - 88}" rx="${300 / petals}" ry="74" fill="${i % 2 ? paper : soft}" transform="rotate(${(360 / petals) * i} ${x} ${y})"/>`,
        ) +
        `<circle cx="${x}" cy="${y}" r="46" fill="${accent}"/>`
      );
    },
  },
  {
    title: { y: 92, colour: 'ink' },
    // The waves run from x -20 to 520, which keeps their ends out of sight.
    draw: ({ paper, soft, strong, accent }) =>
      fill(paper) +
      times(
        7,
        (i) =>
          `<path d="M-20,${210 + i * 44} q65,-62 130,0 t130,0 t130,0 t150,0" fill="none" stroke="${[soft, strong, accent][i % 3]}" stroke-width="22"/>`,
      ),
  },
  {
    title: { y: 427, colour: 'ink' },
    // The first shape, moved by 12 both ways, is the shadow of the second.
    draw: ({ soft, paper, accent, strong }, picks) => {
      const shape = picks.one<ShapeName>(['heart', 'star', 'moon', 'cloud']);
      return `${fill(soft)}${drawShape(shape, 262, 212, 330, strong)}${drawShape(shape, 250, 200, 330, paper)}${drawShape(shape, 250, 200, 190, accent)}`;
    },
  },
];

/** Recipe: the title in words joined by "-", palette. */
export function drawCover([title = '', paletteName]: readonly string[]): string {
  const palette = findPalette(paletteName);
  const picks = picksFor(`cover:${title}`);
  const design = picks.one(designs);
  const { y, colour } = design.title;
  const lines = breakTitle(title);
  // The height is an upper limit that writeLines lowers for wide text. "blue-moon" has 9
  // characters and stays one line at 46; "midnight-garden" has 15 and becomes two lines at 36.
  const lettering = { height: lines.length > 1 ? 36 : 46, colour: palette[colour], weight: 0.85 };
  return design.draw(palette, picks) + writeLines(lines, 250, y, 400, lettering);
}
