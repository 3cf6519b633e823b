import { findFreeRow } from './findScroller.web';

/** Pixels after which a press is a drag. */
const SLOP = 8;

/** Rows that scroll sideways show no scroll bar, and most wheels don't turn that way: the mouse drags them instead. */
export function dragRowsByMouse(signal: AbortSignal): void {
  const options = { signal, capture: true };
  let held: { row: Element; startX: number; startScroll: number; isDrag: boolean } | undefined;

  function takeHold({ target, pointerType, button, clientX }: PointerEvent) {
    const row = pointerType === 'mouse' && button === 0 ? findFreeRow(target as Element) : null;
    held = row ? { row, startX: clientX, startScroll: row.scrollLeft, isDrag: false } : undefined;
  }

  function follow({ clientX, buttons }: PointerEvent) {
    if (!held || buttons !== 1) return;
    held.isDrag ||= Math.abs(clientX - held.startX) >= SLOP;
    if (held.isDrag) held.row.scrollLeft = held.startScroll + held.startX - clientX;
  }

  /** The tile has moved along under the pointer, so the browser takes the end of a drag for a click on it. */
  function letGo(event: MouseEvent) {
    const isFromPointer = event.detail > 0;
    if (held?.isDrag && isFromPointer) event.stopPropagation();
    held = undefined;
  }

  document.addEventListener('pointerdown', takeHold, options);
  document.addEventListener('pointermove', follow, options);
  document.addEventListener('click', letGo, options);
  for (const ownGesture of ['dragstart', 'selectstart']) {
    document.addEventListener(ownGesture, (event) => held && event.preventDefault(), options);
  }
}
