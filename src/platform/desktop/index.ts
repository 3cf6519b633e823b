import type { TextInputKeyPressEvent } from 'react-native';

/** A phone has neither mouse nor Tab key. */
export function supportMouseAndKeyboard(): () => void {
  return () => {};
}

/** Whether a key pressed in a message's field sends it. Here Enter breaks the line. */
export function isSendKey(_event: TextInputKeyPressEvent): boolean {
  return false;
}
