import { type MouseEvent, type PointerEvent, type SyntheticEvent, type TouchEvent, useRef } from 'react';

/** Pixels after which a press is a drag. */
const SLOP = 8;
/** The share of a page's width that turns it. */
const TURN = 0.15;
/** In pages: the neighbours, and one more for a finger that catches the strip between two pages. */
const FLICK_REACH = 1.9;

/** React also hands up the events of a sheet that a page has opened. */
const isOnStrip = ({ currentTarget, target }: SyntheticEvent) => currentTarget.contains(target as Node);

/** A flick that lets go close to the next page runs on to the one after it, unless that is no place to stop at. */
function limitStops(strip: HTMLElement, reach: number, pageWidth: number) {
  const place = strip.scrollLeft / pageWidth;
  [...strip.children].forEach((page, position) => {
    (page as HTMLElement).style.scrollSnapAlign = Math.abs(position - place) < reach ? 'start' : 'none';
  });
}

/**
 * Lets a mouse drag a snapping scroller as a finger would, and keeps a finger's flick to one page. The scroller calls
 * `restoreSnapping` when it has stopped.
 * `onSwipe` hears the direction of both, also where the scroller has no way to go.
 */
export function useSwipes(pageWidth: number, onSwipe: (step: number) => void) {
  const drag = useRef<{ startX: number; lastX: number; hasMoved: boolean }>(undefined);
  const endedAsDrag = useRef(false);
  const touch = useRef<{ startX: number; scrollLeft: number }>(undefined);

  function reportSwipe(way: number) {
    if (Math.abs(way) >= pageWidth * TURN) onSwipe(Math.sign(way));
  }

  function restoreSnapping(strip: HTMLElement) {
    limitStops(strip, Infinity, pageWidth);
    strip.style.scrollSnapType = 'x mandatory';
  }

  function onTouchStart(event: TouchEvent<HTMLElement>) {
    const { currentTarget: strip, touches } = event;
    const startX = isOnStrip(event) ? touches[0]?.clientX : undefined;
    touch.current = startX === undefined ? undefined : { startX, scrollLeft: strip.scrollLeft };
    if (touch.current) limitStops(strip, FLICK_REACH, pageWidth);
  }

  function onTouchEnd({ currentTarget: strip, changedTouches }: TouchEvent<HTMLElement>) {
    const endX = changedTouches[0]?.clientX;
    if (!touch.current || endX === undefined) return;
    // A strip that hasn't moved will report no stop.
    if (strip.scrollLeft === touch.current.scrollLeft) restoreSnapping(strip);
    reportSwipe(touch.current.startX - endX);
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
    restoreSnapping,
    handlers: {
      onTouchStart,
      onTouchEnd,
      onTouchCancel: onTouchEnd,
      onPointerDown,
      onPointerMove,
      onPointerUp,
      onPointerCancel: onPointerUp,
      onClickCapture,
    },
  };
}
