import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, State, type TouchData, usePanGesture } from 'react-native-gesture-handler';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Point } from '@/platform/vision/types';
import { type Direction, getCornerControlProps } from './desktopControls';

const TARGET_SIZE = 44;
const STEP = 0.01;
const STEPS: Record<Direction, Point> = {
  left: { x: -STEP, y: 0 },
  right: { x: STEP, y: 0 },
  up: { x: 0, y: -STEP },
  down: { x: 0, y: STEP },
};

interface CropHandleProps {
  point: Point;
  index: number;
  /** Of the photo on the screen, before the zoom. */
  width: number;
  height: number;
  zoom: SharedValue<number>;
  selected: boolean;
  /** The point may lie beyond the photo. */
  onMove: (index: number, point: Point) => void;
  onSelect: (index: number) => void;
}

/** One corner of the crop. */
export function CropHandle({ point, index, width, height, zoom, selected, onMove, onSelect }: CropHandleProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const dragStart = useRef({ corner: point, finger: point });
  const select = () => onSelect(index);

  function follow({ absoluteX, absoluteY }: Pick<TouchData, 'absoluteX' | 'absoluteY'>) {
    const { corner, finger } = dragStart.current;
    onMove(index, {
      x: corner.x + (absoluteX - finger.x) / (width * zoom.get()),
      y: corner.y + (absoluteY - finger.y) / (height * zoom.get()),
    });
  }

  const drag = usePanGesture({
    // Every move has to pass the check of the outline, which doesn't run on the UI thread.
    disableReanimated: true,
    minDistance: 1,
    maxPointers: 1,
    onBegin: ({ absoluteX, absoluteY }) => {
      dragStart.current = { corner: point, finger: { x: absoluteX, y: absoluteY } };
      select();
    },
    onUpdate: follow,
    // A browser that is busy draws the corner late, and the moves with which the finger leaves it are not updates.
    onTouchesUp: ({ state, changedTouches: [finger] }) => {
      if (state === State.ACTIVE && finger) follow(finger);
    },
  });

  function step(direction: Direction) {
    select();
    onMove(index, { x: point.x + STEPS[direction].x, y: point.y + STEPS[direction].y });
  }

  // A dot that grew with the photo would hide the very corner that one zooms in on.
  const steadySize = useAnimatedStyle(() => ({ transform: [{ scale: 1 / zoom.get() }] }));

  return (
    <Animated.View style={[styles.place, { left: point.x * width, top: point.y * height }, steadySize]}>
      <GestureDetector gesture={drag}>
        <View
          accessible
          role="button"
          aria-label={t('imageEditor.corner', { number: index + 1 })}
          accessibilityState={{ selected }}
          accessibilityActions={[
            { name: 'left', label: t('imageEditor.left') },
            { name: 'right', label: t('imageEditor.right') },
            { name: 'up', label: t('imageEditor.up') },
            { name: 'down', label: t('imageEditor.down') },
          ]}
          onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName as Direction)}
          style={styles.target}
          {...getCornerControlProps({ isSelected: selected, onSelect: select, onStep: step })}
        >
          <View style={[styles.dot, { backgroundColor: selected ? theme.primary.val : 'white' }]} />
        </View>
      </GestureDetector>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', width: TARGET_SIZE, height: TARGET_SIZE, margin: -TARGET_SIZE / 2 },
  target: {
    width: TARGET_SIZE,
    height: TARGET_SIZE,
    borderRadius: TARGET_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    cursor: 'pointer',
  },
  dot: { width: 18, height: 18, borderRadius: 9, borderWidth: 2, borderColor: '#111113' },
});
