import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { Select, Sheet, type SheetProps } from 'tamagui';
import { useToastsAtTop } from '@/platform/toast';
import { useReduceMotionPreference } from '@/ui/motion/useReduceMotionPreference';
import { useCloseOnBack } from './useCloseOnBack';
import { useCloseWithScreen } from './useCloseWithScreen';
import { useIgnoreOpeningTouch } from './useIgnoreOpeningTouch';

const IMMEDIATE = { type: 'timing', duration: 0 } as const;

export interface SheetControlProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** Names the sheet for screen readers. */
  label: string;
  /** Told each time the sheet has come to rest, open or closed: the moment to build a long list, or to leave a route. */
  onSettled?: (open: boolean) => void;
}

interface ModalSheetProps extends SheetControlProps {
  disableDrag?: boolean;
  /** Moves the sheet without an animation. */
  immediate?: boolean;
  /** A backdrop and a `SheetPanel`, whose height the sheet takes. */
  children: ReactNode;
}

/**
 * The life of a sheet, for `AppSheet` and `HeaderDragSheet`. It exists only from its opening until it has left the
 * screen: a closed sheet costs nothing, every opening begins with fresh content, and the latest lies on top.
 */
export function ModalSheet({ onSettled, ...props }: ModalSheetProps) {
  const [isPresent, setIsPresent] = useState(props.open);
  if (props.open && !isPresent) setIsPresent(true);

  const handleSettled = (isOpen: boolean) => {
    setIsPresent(isOpen);
    onSettled?.(isOpen);
  };
  return isPresent && <PresentSheet {...props} onSettled={handleSettled} />;
}

function PresentSheet({ open, onOpenChange, label, onSettled, disableDrag, immediate, children }: ModalSheetProps) {
  const isMotionReduced = useReduceMotionPreference();
  const close = () => onOpenChange(false);
  useCloseOnBack(open, close);
  useCloseWithScreen(open, close);
  useIgnoreOpeningTouch(open);
  // Below they would cover the controls in use.
  useToastsAtTop(open);

  // The kit reports nothing for a sheet that is closed before it has begun to rise.
  const hasMoved = useRef(false);
  const handleClosing = useEffectEvent(() => {
    Keyboard.dismiss();
    if (!hasMoved.current) onSettled?.(false);
  });
  useEffect(() => {
    if (!open) handleClosing();
  }, [open]);

  const handleTransition: SheetProps['onTransition'] = ({ phase, cause, finished }) => {
    hasMoved.current = true;
    if (phase === 'end' && finished) onSettled?.(cause !== 'close');
  };

  return (
    // In the browser a sheet takes the focus as it opens. Later, it would take it from a control inside that is in use.
    <Select.FocusScope focusOnIdle={false}>
      <Sheet
        modal
        open={open}
        onOpenChange={onOpenChange}
        snapPointsMode="fit"
        dismissOnSnapToBottom
        disableDrag={disableDrag}
        transition="quickLessBouncy"
        transitionConfig={immediate || isMotionReduced ? IMMEDIATE : undefined}
        onTransition={handleTransition}
        aria-label={label}
      >
        {children}
      </Sheet>
    </Select.FocusScope>
  );
}
