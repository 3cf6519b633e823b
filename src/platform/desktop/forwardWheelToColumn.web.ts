import { findScroller } from './findScroller.web';

function forward({ target, deltaY, ctrlKey: isZoom }: WheelEvent) {
  if (target !== document.documentElement || isZoom) return;
  const inTheMiddle = document.elementFromPoint(innerWidth / 2, innerHeight / 2);
  findScroller(inTheMiddle, 'y')?.scrollBy({ top: deltaY });
}

/** In a wide window the pointer mostly rests on the ground beside the app's column. Its wheel scrolls the column. */
export function forwardWheelToColumn(signal: AbortSignal): void {
  document.addEventListener('wheel', forward, { signal, passive: true });
}
