import { type RefObject, useEffect, useRef } from 'react';

/**
 * Gives `control` the focus when an attempt has ended on this screen. Whatever held it was disabled meanwhile and gave it
 * up, and can take it again only once it is drawn enabled.
 */
export function useFocusAfter(isRunning: boolean, control: RefObject<{ focus(): void } | null>): void {
  const wasRunning = useRef(isRunning);
  useEffect(() => {
    if (wasRunning.current && !isRunning) control.current?.focus();
    wasRunning.current = isRunning;
  }, [isRunning, control]);
}
