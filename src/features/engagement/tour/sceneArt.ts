import type { SharedValue } from 'react-native-reanimated';

export interface SceneArtProps {
  /** Width of the square that the drawing is laid out in. */
  side: number;
  /** From 0 to 1; at 1 everything has reached its place. */
  progress: SharedValue<number>;
}

/** Lifts what lies on the stage off its ground. */
export const stageShadow = { boxShadow: '0 6px 20px rgba(20, 20, 30, 0.16)' };
