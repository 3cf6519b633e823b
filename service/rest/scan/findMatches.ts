import sharp, { type Sharp } from 'sharp';
import { cutOutCard } from './cutOutCard';
import { CENTRE, type Crop, likeness, toPattern, toSketch } from './likeness';

type Match = { id: string; score: number };

/** Below this, the best card is no more alike than a picture of something else. */
const LEAST_SCORE = 0.5;
/** Below this, the photo may show more than the card. */
const SURE_SCORE = 0.75;
const SHORTLIST = 150;

const SHIFTS = [-0.04, -0.02, 0, 0.02, 0.04];

/** Nobody crops exactly. */
const CROPS: Crop[] = [0.8, 0.85, 0.9, 0.95, 1].flatMap((zoom) =>
  SHIFTS.flatMap((x) => SHIFTS.map((y) => ({ zoom, x, y }))),
);
const ROUGH_CROPS = [CENTRE, ...CROPS.filter(({ zoom, x, y }) => zoom === 0.85 && Math.abs(x) + Math.abs(y) === 0.02)];

function rank(cards: Iterable<[string, Float32Array]>, views: Float32Array[]): Match[] {
  const scoreOf = (pattern: Float32Array) => Math.max(...views.map((view) => likeness(view, pattern)));
  const matches = Array.from(cards, ([id, pattern]) => ({ id, score: scoreOf(pattern) }));
  return matches.toSorted((a, b) => b.score - a.score);
}

async function search(picture: Sharp, patterns: Map<string, Float32Array>): Promise<Match[]> {
  const sketch = await toSketch(picture);
  const viewsOf = (crops: Crop[]) => crops.map((crop) => toPattern(sketch, crop));
  const shortlist = rank(patterns, viewsOf(ROUGH_CROPS))
    .slice(0, SHORTLIST)
    .map(({ id }): [string, Float32Array] => [id, patterns.get(id)!]);
  return rank(shortlist, viewsOf(CROPS));
}

const best = (matches: Match[]) => matches[0]?.score ?? 0;

/** Up to five cards like the upright card in the photo, the best first; none when it shows something else. */
export async function findMatches(photo: Buffer, patterns: Map<string, Float32Array>): Promise<Match[]> {
  const whole = await search(sharp(photo).autoOrient(), patterns);
  const card = best(whole) < SURE_SCORE ? await cutOutCard(photo) : undefined;
  const cut = card ? await search(card, patterns) : [];
  return (best(cut) > best(whole) ? cut : whole).slice(0, 5).filter(({ score }) => score >= LEAST_SCORE);
}
