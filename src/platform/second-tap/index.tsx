import type { ReactNode } from 'react';
import { type GestureResponderEvent, View } from 'react-native';
import { isSecondTap } from './touches';

export { acceptSecondTap, ignoreDoubleTap, ignoreSecondTap } from './touches';

/** Counts from the touch itself, which Android times by the same clock: while a new page is built, touches have to wait. */
const isHeldOff = ({ nativeEvent: { pageX, pageY, timestamp } }: GestureResponderEvent) =>
  isSecondTap({ x: pageX, y: pageY }, timestamp);

/**
 * Stands around the whole app, and is asked before any button in it. It must have no native view: Android gives that one the
 * rest of a touch that it has claimed, and lists below wouldn't scroll.
 */
export function SecondTapFilter({ children }: { children: ReactNode }) {
  return (
    <View style={{ display: 'contents' }} onStartShouldSetResponderCapture={isHeldOff}>
      {children}
    </View>
  );
}
