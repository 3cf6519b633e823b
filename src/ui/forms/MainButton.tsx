import { type ComponentProps, useLayoutEffect } from 'react';
import { ignoreDoubleTap } from '@/platform/second-tap';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Button } from './Button';

type MainButtonProps = Omit<ComponentProps<typeof Button>, 'children' | 'theme' | 'size'> & {
  children: string;
  /** Its action is running: a spinner stands in for the label, and it takes no presses. */
  isBusy?: boolean;
};

/**
 * The one filled button of a form, a screen or a sheet. It is grey while something is missing, and keeps its colour while
 * it works. One that shows its work by a text or an icon of its own says so with `aria-busy`.
 */
export function MainButton({ children, isBusy = false, disabled = false, ...props }: MainButtonProps) {
  const isWorking = isBusy || props['aria-busy'] === true;
  const isLocked = disabled || isBusy;
  // After its work it may do another thing, and a form that was sent gives way to what came of it.
  useLayoutEffect(ignoreDoubleTap, [isWorking]);
  return (
    <Button
      size="lg"
      px="3"
      aria-label={isBusy ? children : undefined}
      disabled={isLocked}
      aria-disabled={isLocked}
      {...(disabled && !isWorking ? { bg: 'surfaceStrong' } : { theme: 'active' })}
      {...props}
      aria-busy={isWorking}
    >
      {isBusy ? <AppSpinner color="color" aria-hidden /> : children}
    </Button>
  );
}
