import type { TextInputKeyPressEvent } from 'react-native';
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

/**
 * Whether a key pressed in a message's field sends it: Enter at a desk. With Shift it breaks the line, and while a Korean
 * or Japanese word is being composed it ends that.
 */
export function isSendKey({ nativeEvent }: TextInputKeyPressEvent): boolean {
  const { key, shiftKey, isComposing, keyCode } = nativeEvent as unknown as KeyboardEvent;
  // Safari ends the composition before this key, and tells it by the code alone.
  const isForComposing = isComposing || keyCode === 229;
  return key === 'Enter' && !shiftKey && !isForComposing && matchMedia('(pointer: fine)').matches;
}
