import { dragRowsByMouse } from './dragRowsByMouse.web';
import { forwardWheelToColumn } from './forwardWheelToColumn.web';
import { returnKeyboardFocus } from './returnKeyboardFocus.web';
import { revealFocusedTile } from './revealFocusedTile.web';

/** Adds to the whole page what screens made for a finger lack at a desk, until the returned function is called. */
export function supportMouseAndKeyboard(): () => void {
  const end = new AbortController();
  dragRowsByMouse(end.signal);
  forwardWheelToColumn(end.signal);
  returnKeyboardFocus(end.signal);
  revealFocusedTile(end.signal);
  return () => end.abort();
}
