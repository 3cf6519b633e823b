/*
 * Passes children and scroll props through and reports a constant keyboard height of 0, so screens
 * can use the same helpers in a browser.
 */
import { ScrollView } from 'react-native';
import type { AboveKeyboardProps, FormScrollViewProps, KeyboardProviderProps } from './types';

// A browser makes room for its keyboard by itself.

export function KeyboardProvider({ children }: KeyboardProviderProps) {
  return children;
}

/**
 * `extraRoom` is taken out of the props so that it doesn't reach `ScrollView`.
 */
export function FormScrollView({ extraRoom: _extraRoom, ...props }: FormScrollViewProps) {
  return <ScrollView keyboardShouldPersistTaps="handled" {...props} />;
}

export function AboveKeyboard({ children }: AboveKeyboardProps) {
  return children;
}

export function useKeyboardHeight(): number {
  return 0;
}
