// oxlint-disable-next-line no-restricted-imports -- the one place that asks the window
import { useWindowDimensions } from 'react-native';
import { MAX_SCREEN_WIDTH } from '@/platform/column';

/**
 * The room that a screen, a sheet or an overlay has: the window on a phone or tablet, the app's column in a wide
 * browser window. `fontScale` is the user's text size, for heights that are worked out instead of measured.
 *
 * The column doesn't begin at the window's edge, but `measureInWindow`, `pageX` and `absoluteX` count from there. To
 * draw at such a place, measure the overlay's own root with `measureInWindow` and subtract its position.
 */
export function useScreenSize(): { width: number; height: number; fontScale: number } {
  const { width, height, fontScale } = useWindowDimensions();
  return { width: Math.min(width, MAX_SCREEN_WIDTH), height, fontScale };
}
