import type { RefObject } from 'react';
import type { TamaguiElement } from 'tamagui';

/** For a text that has to fit its lines. The phone shrinks it by itself and needs no hold of it. */
export function useShrinkToFit(_minimumScale: number): RefObject<TamaguiElement | null> | undefined {
  return undefined;
}
