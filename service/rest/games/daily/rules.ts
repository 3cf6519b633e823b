export const ROUND_COUNT = 3;
export const ROUND_DURATION_MS = 20_000;
export const CHOICE_COUNT = 5;

/** How long the app shows a verdict before the next round. */
export const VERDICT_MS = 1300;

/** How long an answer may be under way without costing points. */
const GRACE_MS = 1000;
const ROUND_POINTS = 1000;

export const MAXIMUM_SCORE = ROUND_COUNT * ROUND_POINTS;

/** The time left that counts: the device's figure, as far as the service's own clock bears it out. */
export const countRemainingMs = (claimedMs: number, elapsedMs: number, durationMs: number): number =>
  Math.max(0, Math.round(Math.min(claimedMs, durationMs - elapsedMs + GRACE_MS, durationMs)));

/** For a right answer: half of the points for being in time, the other half by the time left. */
export const pointsFor = (remainingMs: number, durationMs: number): number =>
  remainingMs > 0 ? Math.round((ROUND_POINTS / 2) * (1 + remainingMs / durationMs)) : 0;
