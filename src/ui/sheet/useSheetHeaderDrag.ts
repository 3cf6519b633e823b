/*
 * Turns a pan on a sheet's header into the movement of its frame and the fading of its backdrop.
 * One shared value, `offset`, holds the distance from rest: the gesture writes it on the UI thread
 * and both styles read it. Only a finished slide off the screen reports the closing to the owner
 * through `onOpenChange`. The offset returns to 0 on opening, or once the closing animation has
 * completed.
 */
import { useCallback, useEffect, useState } from 'react';
import { type LayoutChangeEvent } from 'react-native';
import { usePanGesture } from 'react-native-gesture-handler';
import { cancelAnimation, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { SHEET_SPRING } from '@/ui/motion/constants';
import { getBackdropOpacity, getFrameOffset, isDismissedOnRelease } from './headerDrag';

interface SheetHeaderDragOptions {
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/**
 * Lets the user drag a sheet away by its header while the list below keeps its own scrolling.
 * `HeaderDragSheet` puts the parts together.
 */
export function useSheetHeaderDrag({ open, onOpenChange }: SheetHeaderDragOptions) {
  const { height: windowHeight } = useScreenSize();
  const offset = useSharedValue(0);
  const dragStart = useSharedValue(0);
  const sheetHeight = useSharedValue(windowHeight);
  const [dismissedByDrag, setDismissedByDrag] = useState(false);
  // Set during render, so that a sheet that opens again is never committed with the mark of its
  // last dismissal.
  if (open && dismissedByDrag) setDismissedByDrag(false);

  useEffect(() => {
    if (open) offset.set(0);
    return () => cancelAnimation(offset);
  }, [open, offset]);

  const dismiss = useCallback(() => {
    setDismissedByDrag(true);
    onOpenChange(false);
  }, [onOpenChange]);

  // The pan begins after 10 points up or down and gives up after 20 sideways, so a plain tap still
  // reaches the header's buttons.
  const gesture = usePanGesture({
    enabled: open,
    activeOffsetY: [-10, 10],
    failOffsetX: [-20, 20],
    onActivate: () => {
      'worklet';
      cancelAnimation(offset);
      // A sheet caught while it springs back goes on from where it is: caught at 40 and pulled 10
      // further, it stands at 50.
      dragStart.set(offset.get());
    },
    onUpdate: ({ translationY }) => {
      'worklet';
      offset.set(getFrameOffset(dragStart.get() + translationY, sheetHeight.get()));
    },
    onDeactivate: ({ canceled, velocityY }) => {
      'worklet';
      const isDismissed = !canceled && isDismissedOnRelease(offset.get(), velocityY, sheetHeight.get());
      if (!isDismissed) {
        offset.set(withSpring(0, { ...SHEET_SPRING, velocity: velocityY }));
        return;
      }
      // Critically damped and clamped, the slide ends at the window's height without swinging
      // back.
      const leaveScreen = { ...SHEET_SPRING, dampingRatio: 1, overshootClamping: true, velocity: velocityY };
      offset.set(
        withSpring(windowHeight, leaveScreen, (finished) => {
          'worklet';
          // A slide that is cancelled, as by a new drag, isn't `finished`, so the sheet stays
          // open. React state can't be set from the UI thread, hence the scheduling.
          if (finished) scheduleOnRN(dismiss);
        }),
      );
    },
  });

  const frameStyle = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  const overlayStyle = useAnimatedStyle(() => ({ opacity: getBackdropOpacity(offset.get(), sheetHeight.get()) }));

  // At least 1, because the backdrop's opacity divides by this height. Until the first layout the
  // window's height stands in.
  const onFrameLayout = useCallback(
    (event: LayoutChangeEvent) => sheetHeight.set(Math.max(1, event.nativeEvent.layout.height)),
    [sheetHeight],
  );
  const onAnimationComplete = useCallback(
    (sheet: { open: boolean }) => {
      // Not earlier: a frame that was dragged away would jump back into view while the sheet is
      // still closing.
      if (!sheet.open) offset.set(0);
    },
    [offset],
  );

  return { gesture, frameStyle, overlayStyle, onFrameLayout, onAnimationComplete, dismissedByDrag };
}
