import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { Sheet, type SheetProps, YStack } from 'tamagui';
import { GrabBar } from './GrabBar';
import { SheetDragOverlay } from './SheetDragOverlay';
import { SheetSurface } from './SheetSurface';
import { useCloseOnBack } from './useCloseOnBack';
import { useSheetHeaderDrag } from './useSheetHeaderDrag';

const SNAP_POINTS = [85];
const IMMEDIATE = { type: 'timing', duration: 0 } as const;

export interface HeaderDragSheetProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** Names the sheet for screen readers. */
  label: string;
  /** Drags the sheet together with the grab bar above it. */
  header: ReactNode;
  /** Keeps its own touches, so a list scrolls freely. */
  children: ReactNode;
  /** Told each time the sheet has come to rest, open or closed: the moment to build or drop a long list. */
  onSettled?: (open: boolean) => void;
  zIndex?: number;
}

/**
 * A tall sheet for a search field and a long list. It goes away by a drag of its header, a press on
 * the backdrop or the owner's own button; a drag inside the content never moves it.
 */
export function HeaderDragSheet({
  open,
  onOpenChange,
  label,
  header,
  children,
  onSettled,
  zIndex,
}: HeaderDragSheetProps) {
  const drag = useSheetHeaderDrag({ open, onOpenChange });
  useCloseOnBack(open, () => onOpenChange(false));

  // A closed sheet costs its screen nothing, and every opening begins with fresh content.
  const [isPresent, setIsPresent] = useState(open);
  if (open && !isPresent) setIsPresent(true);

  const handleTransition: SheetProps['onTransition'] = ({ phase, cause, finished }) => {
    if (phase !== 'end' || !finished) return;
    const isOpen = cause !== 'close';
    drag.onAnimationComplete({ open: isOpen });
    onSettled?.(isOpen);
    setIsPresent(isOpen);
  };
  if (!isPresent) return null;

  return (
    <Sheet
      modal
      open={open}
      onOpenChange={onOpenChange}
      snapPoints={SNAP_POINTS}
      position={0}
      dismissOnSnapToBottom
      disableDrag
      moveOnKeyboardChange
      transition="quickLessBouncy"
      // The drag has already carried the frame out of sight.
      transitionConfig={!open && drag.dismissedByDrag ? IMMEDIATE : undefined}
      onTransition={handleTransition}
      zIndex={zIndex}
      aria-label={label}
    >
      <SheetDragOverlay style={drag.overlayStyle} />
      <Animated.View style={[styles.frame, drag.frameStyle]} onLayout={drag.onFrameLayout}>
        <Sheet.Container>
          <SheetSurface />
          <GestureDetector gesture={drag.gesture}>
            <YStack collapsable={false}>
              <GrabBar />
              {header}
            </YStack>
          </GestureDetector>
          {children}
        </Sheet.Container>
      </Animated.View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
