import { type ComponentProps, useState } from 'react';
import { type GestureResponderEvent, Pressable, type PressableStateCallbackType } from 'react-native';
import { createAnimatedComponent, useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { EASE_OUT, PRESS_DURATION } from './constants';
import { useReduceMotionPreference } from './useReduceMotionPreference';

const AnimatedPressable = createAnimatedComponent(Pressable);

const PRESSED_SCALE = 0.97;
const PRESSED_OPACITY = 0.85;
/** How far a finger may slide off before the press no longer counts. */
const RETENTION_OFFSET = 16;

/** A pressable that yields a little under the finger; used like React Native's own. */
export function PressFeedback({
  children,
  disabled,
  onPressIn,
  onPressOut,
  pressRetentionOffset = RETENTION_OFFSET,
  style,
  ...props
}: ComponentProps<typeof Pressable>) {
  const [isTouched, setIsTouched] = useState(false);
  const isReduced = useReduceMotionPreference();
  const state: PressableStateCallbackType = { pressed: isTouched && !disabled, hovered: false };

  const scale = state.pressed && !isReduced ? PRESSED_SCALE : 1;
  const scaleStyle = useAnimatedStyle(
    () => ({
      transform: [{ scale: isReduced ? scale : withTiming(scale, { duration: PRESS_DURATION, easing: EASE_OUT }) }],
    }),
    [scale, isReduced],
  );

  return (
    <AnimatedPressable
      {...props}
      disabled={disabled}
      pressRetentionOffset={pressRetentionOffset}
      onPressIn={(event: GestureResponderEvent) => {
        setIsTouched(true);
        onPressIn?.(event);
      }}
      onPressOut={(event: GestureResponderEvent) => {
        setIsTouched(false);
        onPressOut?.(event);
      }}
      style={[
        typeof style === 'function' ? style(state) : style,
        scaleStyle,
        state.pressed && { opacity: PRESSED_OPACITY },
      ]}
    >
      {typeof children === 'function' ? children(state) : children}
    </AnimatedPressable>
  );
}
