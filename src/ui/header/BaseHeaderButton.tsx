import type { ReactNode } from 'react';
import { styled } from 'tamagui';
import { BareButton } from '@/ui/forms/BareButton';

const RoundFrame = styled(BareButton, {
  width: 44,
  height: 44,
  borderRadius: 1000,
  backgroundColor: 'transparent hover:surfaceSubtle press:surfaceMuted',
  hitSlop: 6,
});

interface BaseHeaderButtonProps {
  ariaLabel: string;
  /** What a press does, for the phone's screen reader. */
  hint?: string;
  onPress: () => void;
  disabled?: boolean;
  /** The action is running: the button is busy and takes no presses. */
  isLoading?: boolean;
  role?: 'button' | 'checkbox';
  /** State of a checkbox. */
  checked?: boolean;
  children: ReactNode;
}

/** The round, frameless button of a navigation header, as a button or as a toggle. */
export function BaseHeaderButton({
  ariaLabel,
  hint,
  onPress,
  disabled = false,
  isLoading = false,
  role = 'button',
  checked,
  children,
}: BaseHeaderButtonProps) {
  const isInactive = disabled || isLoading;
  return (
    <RoundFrame
      role={role}
      aria-label={ariaLabel}
      accessibilityHint={hint}
      aria-busy={isLoading}
      aria-checked={checked}
      aria-disabled={isInactive}
      disabled={isInactive}
      onPress={onPress}
    >
      {children}
    </RoundFrame>
  );
}
