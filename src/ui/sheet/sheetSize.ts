import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';

/** Of the screen below, this much always shows above a sheet: something to tap for closing it. */
const MIN_GAP_ABOVE = 24;

interface SheetRoom {
  screenHeight: number;
  insets: { top: number; bottom: number };
  keyboardHeight: number;
}

/**
 * The measures of a sheet of `heightPercent` of the screen, or of its content's height when that is absent.
 * The sheet reaches behind the keyboard and grows by as much, as far as the screen allows; then its content shrinks.
 * Moving it up instead would leave the buttons of a tall sheet under the keyboard.
 */
export function getSheetSize({ screenHeight, insets, keyboardHeight }: SheetRoom, heightPercent?: number) {
  const maxHeight = screenHeight - insets.top - MIN_GAP_ABOVE;
  const bottomInset = Math.max(insets.bottom, keyboardHeight);
  const growth = bottomInset - insets.bottom;
  return {
    maxHeight,
    height: heightPercent && Math.min(maxHeight, Math.round((screenHeight * heightPercent) / 100) + growth),
    /** For content that keeps the safe area itself, as a list does that scrolls on behind the system's bar. */
    keyboardPadding: growth,
    bottomPadding: getBottomSafeAreaPadding({ bottomInset }),
  };
}
