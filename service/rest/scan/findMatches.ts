import sharp, { type Sharp } from 'sharp';
import { cutOutCard } from './cutOutCard';
import { CENTRE, type Crop, likeness, toPattern, toRoughPattern, toSketch } from './likeness';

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

/** How a card may lie on a table, as seen in the whole photo. */
const POSES = [0.58, 0.66, 0.75, 0.85].flatMap((zoom) =>
  [-4, 0, 4].flatMap((turn) => [-0.04, 0, 0.04].flatMap((x) => [-0.04, 0, 0.04].map((y) => ({ zoom, turn, x, y })))),
);
const NUDGES = { x: 0.02, y: 0.02, zoom: 0.03, turn: 1.5 };
const POSED_SHORTLIST = 10;

/** Shifts, turns and scales the crop, in ever smaller steps, to where it resembles the pattern most. */
function fit(sketch: Buffer, pattern: Float32Array, start: Required<Crop>): number {
  let [crop, score] = [start, likeness(toPattern(sketch, start), pattern)];
  for (const step of [1, -1, 0.5, -0.5]) {
    for (const side of ['x', 'y', 'zoom', 'turn'] as const) {
      const next = { ...crop, [side]: crop[side] + NUDGES[side] * step };
      const nextScore = likeness(toPattern(sketch, next), pattern);
      if (nextScore > score) [crop, score] = [next, nextScore];
    }
  }
  return score;
}

/** Finds cards without an outline, such as a dark one on a dark table. */
async function searchTable(picture: Sharp, patterns: Map<string, Float32Array>): Promise<Match[]> {
  const sketch = await toSketch(picture);
  const views = POSES.map((pose) => ({ pose, rough: toRoughPattern(toPattern(sketch, pose)) }));
  const posed = Array.from(patterns, ([id, pattern]) => {
    const rough = toRoughPattern(pattern);
    const scores = views.map((view) => likeness(view.rough, rough));
    const score = Math.max(...scores);
    return { id, score, pattern, pose: POSES[scores.indexOf(score)]! };
  });
  return posed
    .toSorted((a, b) => b.score - a.score)
    .slice(0, POSED_SHORTLIST)
    .map(({ id, pattern, pose }) => ({ id, score: fit(sketch, pattern, pose) }))
    .toSorted((a, b) => b.score - a.score);
}

const best = (matches: Match[]) => matches[0]?.score ?? 0;
const pickBetter = (a: Match[], b: Match[]) => (best(b) > best(a) ? b : a);

/** Up to five cards like the upright card in the photo, the best first; none when it shows something else. */
export async function findMatches(photo: Buffer, patterns: Map<string, Float32Array>): Promise<Match[]> {
  const upright = () => sharp(photo).autoOrient();
  let found = await search(upright(), patterns);
  const card = best(found) < SURE_SCORE ? await cutOutCard(photo) : undefined;
  if (card) found = pickBetter(found, await search(card, patterns));
  if (best(found) < SURE_SCORE) found = pickBetter(found, await searchTable(upright(), patterns));
  return found.slice(0, 5).filter(({ score }) => score >= LEAST_SCORE);
}
