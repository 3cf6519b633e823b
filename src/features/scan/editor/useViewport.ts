/*
 * Keeps a zoom from 1 to 4 and a shift in shared values, which the gestures and zoomAt write and
 * one animated style reads. A gesture notes the value it begins with and works from there, while
 * zoomAt starts from the current ones. The caller attaches the gesture and style, and changes the
 * revision to reset the view.
 */
import { useEffect } from 'react';
import { usePanGesture, usePinchGesture, useSimultaneousGestures } from 'react-native-gesture-handler';
import { clamp, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import type { Size } from '@/platform/images/types';
import type { Point } from '@/platform/vision/types';

const MAX_ZOOM = 4;
const CENTRED = { x: 0, y: 0 };

/** Zoom and shift of the photo in the editor. Both follow the fingers on the UI thread, and start anew with `revision`. */
export function useViewport({ width, height }: Size, revision: number) {
  const zoom = useSharedValue(1);
  const shift = useSharedValue(CENTRED);
  const zoomAtStart = useSharedValue(1);
  const shiftAtStart = useSharedValue(CENTRED);

  // At revision 0 both values still have their initial state, so there is nothing to reset.
  useEffect(() => {
    if (revision === 0) return;
    zoom.set(1);
    shift.set(CENTRED);
  }, [revision, zoom, shift]);

  const pinch = usePinchGesture({
    onActivate: () => {
      'worklet';
      zoomAtStart.set(zoom.get());
    },
    onUpdate: ({ scale }) => {
      'worklet';
      // The scale counts from the start of the pinch, so it multiplies the noted zoom. Applied to
      // the current zoom it would compound with every update.
      zoom.set(clamp(zoomAtStart.get() * scale, 1, MAX_ZOOM));
    },
  });
  const pan = usePanGesture({
    minPointers: 2,
    averageTouches: true,
    onActivate: () => {
      'worklet';
      shiftAtStart.set(shift.get());
    },
    onUpdate: ({ translationX, translationY }) => {
      'worklet';
      const { x, y } = shiftAtStart.get();
      shift.set({ x: clamp(x + translationX, -width, width), y: clamp(y + translationY, -height, height) });
    },
  });
  const gesture = useSimultaneousGestures(pinch, pan);

  // The shift stands before the scale, so it is measured on the canvas and not multiplied by the
  // zoom.
  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: shift.get().x }, { translateY: shift.get().y }, { scale: zoom.get() }],
  }));

  /** Zooms so that what lies at `focus`, counted from the canvas's centre, stays there. Zooming out centres again. */
  function zoomAt(focus: Point, factor: number) {
    const next = clamp(zoom.get() * factor, 1, MAX_ZOOM);
    const growth = next / zoom.get();
    // With side 300, focus 100 and no shift, going from zoom 1 to 2 gives 100 - 100 * 2 = -100,
    // within the limit of 150. At zoom 1 the limit is 0, which centres the photo.
    const follow = (at: number, shifted: number, side: number) => {
      const limit = (side * (next - 1)) / 2;
      return clamp(at - (at - shifted) * growth, -limit, limit);
    };
    shift.set({ x: follow(focus.x, shift.get().x, width), y: follow(focus.y, shift.get().y, height) });
    zoom.set(next);
  }

  return { zoom, gesture, style, zoomAt };
}
