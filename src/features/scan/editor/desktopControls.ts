import type { Point } from '@/platform/vision/types';

export type Direction = 'left' | 'right' | 'up' | 'down';

export type CornerControls = { isSelected: boolean; onSelect: () => void; onStep: (direction: Direction) => void };

/** What a corner needs for mouse and keyboard. The phone has the screen reader's actions instead. */
export const getCornerControlProps = (_controls: CornerControls): object => ({});

/** The mouse wheel in place of a pinch. */
export const getWheelZoomProps = (_zoomAt: (focus: Point, factor: number) => void): object => ({});
