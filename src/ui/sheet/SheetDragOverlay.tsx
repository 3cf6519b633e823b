import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { Sheet, useTheme } from 'tamagui';

interface SheetDragOverlayProps {
  /** The `overlayStyle` of `useSheetHeaderDrag`. */
  style: ComponentProps<typeof Animated.View>['style'];
}

/** The backdrop of a sheet that is dragged by its header: a veil that fades as the sheet goes. */
export function SheetDragOverlay({ style }: SheetDragOverlayProps) {
  const backgroundColor = useTheme().background.val;
  return (
    <Sheet.Overlay transition="quick" backgroundColor="transparent" opacity="1 enter:0 exit:0">
      <Animated.View style={[StyleSheet.absoluteFill, styles.veil, { backgroundColor }, style]} />
    </Sheet.Overlay>
  );
}

// The kit finds a sheet's backdrop among its children by this mark; without it the veil would move with the frame.
SheetDragOverlay.staticConfig = Sheet.Overlay.staticConfig;

const styles = StyleSheet.create({ veil: { pointerEvents: 'none' } });
