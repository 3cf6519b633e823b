import { type MouseEvent, type PointerEvent, type SyntheticEvent, type TouchEvent, useRef } from 'react';

/** Pixels after which a press is a drag. */
const SLOP = 8;
/** The share of a page's width that turns it. */
const TURN = 0.15;

/** React also hands up the events of a sheet that a page has opened. */
const isOnStrip = ({ currentTarget, target }: SyntheticEvent) => currentTarget.contains(target as Node);

/**
 * Lets a mouse drag a snapping scroller as a finger would; the scroller turns snapping back on when it has stopped.
 * `onSwipe` hears the direction of both, also where the scroller has no way to go.
 */
export function useSwipes(pageWidth: number, onSwipe: (step: number) => void) {
  const drag = useRef<{ startX: number; lastX: number; hasMoved: boolean }>(undefined);
  const endedAsDrag = useRef(false);
  const touchStartX = useRef<number>(undefined);

  function reportSwipe(way: number) {
    if (Math.abs(way) >= pageWidth * TURN) onSwipe(Math.sign(way));
  }

  function onTouchStart(event: TouchEvent) {
    touchStartX.current = isOnStrip(event) ? event.touches[0]?.clientX : undefined;
  }

  function onTouchEnd({ changedTouches }: TouchEvent) {
    const endX = changedTouches[0]?.clientX;
    if (touchStartX.current !== undefined && endX !== undefined) reportSwipe(touchStartX.current - endX);
  }

  function onPointerDown(event: PointerEvent<HTMLElement>) {
    const { pointerType, button, clientX } = event;
    endedAsDrag.current = false;
    if (pointerType === 'mouse' && button === 0 && isOnStrip(event))
      drag.current = { startX: clientX, lastX: clientX, hasMoved: false };
  }

  function onPointerMove({ currentTarget: strip, clientX, pointerId, buttons }: PointerEvent<HTMLElement>) {
    const held = drag.current;
    if (!held || buttons !== 1 || (!held.hasMoved && Math.abs(clientX - held.startX) < SLOP)) return;
    // Captured only now: from the start, it would take every click from the page's buttons.
    strip.setPointerCapture(pointerId);
    strip.style.scrollSnapType = 'none';
    strip.scrollLeft -= clientX - held.lastX;
    drag.current = { ...held, lastX: clientX, hasMoved: true };
  }

  function onPointerUp({ currentTarget: strip, clientX }: PointerEvent<HTMLElement>) {
    const held = drag.current;
    drag.current = undefined;
    if (!held?.hasMoved) return;
    endedAsDrag.current = true;
    const way = held.startX - clientX;
    reportSwipe(way);
    const round = Math.abs(way) < pageWidth * TURN ? Math.round : way > 0 ? Math.ceil : Math.floor;
    const left = round(strip.scrollLeft / pageWidth) * pageWidth;
    const isMotionReduced = matchMedia('(prefers-reduced-motion: reduce)').matches;
    // Where there is no way left to go, the browser reports no end.
    if (Math.abs(left - strip.scrollLeft) < 1) strip.dispatchEvent(new Event('scrollend'));
    else strip.scrollTo({ left, behavior: isMotionReduced ? 'instant' : 'smooth' });
  }

  function onClickCapture(event: MouseEvent) {
    if (endedAsDrag.current) event.stopPropagation();
    endedAsDrag.current = false;
  }

  return {
    isDragging: () => drag.current?.hasMoved === true,
    handlers: {
      onTouchStart,
      onTouchEnd,
      onPointerDown,
      onPointerMove,
      onPointerUp,
      onPointerCancel: onPointerUp,
      onClickCapture,
    },
  };
}
