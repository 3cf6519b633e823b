/** The two halves of a double tap, at most. */
const DOUBLE_TAP_MS = 400;
/** An impatient second press comes within this time after what the first one has changed. */
const IMPATIENCE_MS = 1000;
/** How far apart two touches of one finger may land. */
const SPOT_SIZE = 32;

type Spot = { x: number; y: number };

const NOWHERE: Spot = { x: Infinity, y: Infinity };

let lastTouch = NOWHERE;
/** Until then, since something has changed after that touch. */
let heldUntil = -Infinity;
/** The same for all spots. */
let allHeldUntil = -Infinity;

function holdFor(milliseconds: number): void {
  heldUntil = Math.max(heldUntil, performance.now() + milliseconds);
}

/**
 * For whenever something else comes to lie under the finger, such as what was below a sheet: the second touch of a double
 * tap then presses nothing. As a layout effect (a touch may come before other effects run) it returns itself, for when that
 * thing goes again.
 */
export function ignoreDoubleTap(): () => void {
  holdFor(DOUBLE_TAP_MS);
  return ignoreDoubleTap;
}

/** The same for longer: for pages and buttons that send something for good. */
export function ignoreSecondTap(): () => void {
  holdFor(IMPATIENCE_MS);
  return ignoreSecondTap;
}

/** For a double tap on what the phone itself draws above the app, which doesn't hear where it was. */
export function ignoreUnseenDoubleTap(): void {
  allHeldUntil = performance.now() + DOUBLE_TAP_MS;
}

/** For a button that one presses several times in a row, although each time another page comes up. */
export function acceptSecondTap(): void {
  lastTouch = NOWHERE;
}

/** Notes a touch, and tells whether it is to be ignored. */
export function isSecondTap(spot: Spot, touchedAt: number): boolean {
  if (touchedAt < allHeldUntil) return true;
  const isSameSpot = Math.hypot(spot.x - lastTouch.x, spot.y - lastTouch.y) < SPOT_SIZE;
  if (isSameSpot && touchedAt < heldUntil) return true;
  lastTouch = spot;
  heldUntil = -Infinity;
  return false;
}
