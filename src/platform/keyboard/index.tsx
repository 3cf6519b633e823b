import { KeyboardAwareScrollView, KeyboardStickyView, useKeyboardState } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AboveKeyboardProps, FormScrollViewProps } from './types';

export { KeyboardProvider } from 'react-native-keyboard-controller';

/** Counted from the caret: the rest of the field and the hint or error below it stay in sight too. */
const ROOM_BELOW_CARET = 72;

/** The scroll view of a form: it keeps the field being typed in above the keyboard, and taps reach its buttons. */
export function FormScrollView({ extraRoom = 0, ...props }: FormScrollViewProps) {
  return (
    <KeyboardAwareScrollView
      bottomOffset={ROOM_BELOW_CARET + extraRoom}
      keyboardShouldPersistTaps="handled"
      {...props}
    />
  );
}

/** Lifts a bar at the lower edge of the screen with the keyboard. What lies above it keeps its size. */
export function AboveKeyboard({ children }: AboveKeyboardProps) {
  // The keyboard covers the system's bar, so the room kept for that may sink behind it.
  const { bottom } = useSafeAreaInsets();
  return <KeyboardStickyView offset={{ opened: bottom }}>{children}</KeyboardStickyView>;
}

/** How far the keyboard reaches up from the lower edge of the screen, the system's bar included; 0 while it is away. */
export function useKeyboardHeight(): number {
  return useKeyboardState(({ isVisible, height }) => (isVisible ? height : 0));
}
