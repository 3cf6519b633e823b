import type { ReactNode } from 'react';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { YStack } from 'tamagui';
import { GrabBar } from './GrabBar';
import { ModalSheet, type SheetControlProps } from './ModalSheet';
import { SheetDragOverlay } from './SheetDragOverlay';
import { SheetPanel } from './SheetPanel';
import { useSheetHeaderDrag } from './useSheetHeaderDrag';

const HEIGHT_PERCENT = 85;

interface HeaderDragSheetProps extends SheetControlProps {
  /** Drags the sheet together with the grab bar above it. */
  header: ReactNode;
  /** Keeps its own touches, so a list scrolls freely, and its own room for the system's bar. */
  children: ReactNode;
}

/**
 * A tall sheet for a search field and a long list. It goes away by a drag of its header, a press on
 * the backdrop or the owner's own button; a drag inside the content never moves it.
 */
export function HeaderDragSheet({ header, children, onSettled, ...sheet }: HeaderDragSheetProps) {
  const drag = useSheetHeaderDrag(sheet);

  const handleSettled = (open: boolean) => {
    drag.onAnimationComplete({ open });
    onSettled?.(open);
  };

  return (
    <ModalSheet
      {...sheet}
      disableDrag
      // The drag has already carried the frame out of sight.
      immediate={drag.dismissedByDrag}
      onSettled={handleSettled}
    >
      <SheetDragOverlay style={drag.overlayStyle} />
      <Animated.View style={drag.frameStyle} onLayout={drag.onFrameLayout}>
        <SheetPanel label={sheet.label} heightPercent={HEIGHT_PERCENT} reachesBottom>
          <GestureDetector gesture={drag.gesture}>
            <YStack collapsable={false}>
              <GrabBar />
              {header}
            </YStack>
          </GestureDetector>
          {children}
        </SheetPanel>
      </Animated.View>
    </ModalSheet>
  );
}
