import { Easing } from 'react-native-reanimated';

/** Milliseconds in which a pressed card shrinks and grows back. */
export const PRESS_DURATION = 120;

export const EASE_OUT = Easing.bezier(0.23, 1, 0.32, 1);

/** How a dragged sheet settles. */
export const SHEET_SPRING = { duration: 300, dampingRatio: 0.8 } as const;
