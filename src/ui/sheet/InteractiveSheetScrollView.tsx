import { type ComponentProps, useRef } from 'react';
import { type GestureResponderEvent, Platform } from 'react-native';
import { Sheet } from 'tamagui';

const TOUCH_THRESHOLD = 10;

/** Whether a finger has travelled too far for a tap. */
function hasInteractiveSheetTouchMoved(startY: number, currentY: number): boolean {
  return Math.abs(currentY - startY) > TOUCH_THRESHOLD;
}

type InteractiveSheetScrollViewProps = Omit<ComponentProps<typeof Sheet.ScrollView>, 'onTouchStart'> & {
  onTouchStart?: (event: GestureResponderEvent) => void;
};

/**
 * The scrolling part of an `AppSheet`: it takes the height that the rest leaves, and pulled down at its top it takes
 * the sheet along. Taps reach its controls while the keyboard is up, and from a finger that wobbles.
 */
export function InteractiveSheetScrollView({
  keyboardShouldPersistTaps = 'handled',
  nestedScrollEnabled = true,
  onTouchStart,
  ...props
}: InteractiveSheetScrollViewProps) {
  const startY = useRef(0);

  // A browser tells a tap from a scroll by itself.
  const touchProps =
    Platform.OS === 'web'
      ? { onTouchStart }
      : {
          // `onTouchStart` would replace the kit's own, without which a dragged sheet is never let go.
          onTouchStartCapture: (event: GestureResponderEvent) => {
            startY.current = event.nativeEvent.pageY;
            onTouchStart?.(event);
          },
          onMoveShouldSetResponder: ({ nativeEvent }: GestureResponderEvent) =>
            hasInteractiveSheetTouchMoved(startY.current, nativeEvent.pageY),
        };

  return (
    <Sheet.ScrollView
      flexGrow={1}
      flexShrink={1}
      // Reaches over the sheet's margins, so that the scroll bar stands at the edge and no focus ring is cut off.
      marginHorizontal="-4"
      paddingHorizontal="4"
      keyboardShouldPersistTaps={keyboardShouldPersistTaps}
      nestedScrollEnabled={nestedScrollEnabled}
      {...touchProps}
      {...props}
    />
  );
}
