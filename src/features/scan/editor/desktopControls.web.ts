/*
 * Builds prop objects with the mouse and keyboard handlers of the crop editor for the web:
 * focusing a corner selects it, arrow keys step it, and the wheel zooms at the pointer.
 */
import type { KeyboardEvent, WheelEvent } from 'react';
import type { Point } from '@/platform/vision/types';
import type { CornerControls, Direction } from './desktopControls';

const ARROWS: Partial<Record<string, Direction>> = {
  ArrowLeft: 'left',
  ArrowRight: 'right',
  ArrowUp: 'up',
  ArrowDown: 'down',
};

/** How far the wheel turns to double the zoom: about three notches. */
const WHEEL_PER_DOUBLING = 300;

export const getCornerControlProps = ({ isSelected, onSelect, onStep }: CornerControls): object => ({
  'aria-pressed': isSelected,
  onFocus: onSelect,
  onKeyDown(event: KeyboardEvent) {
    const direction = ARROWS[event.key];
    if (!direction) return;
    // Arrow keys would otherwise scroll the page as well. Other keys, such as Tab, have returned
    // above and keep their default.
    event.preventDefault();
    onStep(direction);
  },
});

export const getWheelZoomProps = (zoomAt: (focus: Point, factor: number) => void): object => ({
  onWheel({ currentTarget, clientX, clientY, deltaY }: WheelEvent) {
    const { left, top, width, height } = currentTarget.getBoundingClientRect();
    // The focus counts from the element's centre: clientX 250 on a box with left 100 and width 200
    // gives 50. A deltaY of -300 doubles the zoom, 300 halves it.
    zoomAt({ x: clientX - left - width / 2, y: clientY - top - height / 2 }, 2 ** (-deltaY / WHEEL_PER_DOUBLING));
  },
});
