import { useState } from 'react';
import { Portal, View } from 'tamagui';
import { useHasLasted } from '@/ui/timing/useHasLasted';

/** The longest time between the two halves of a double tap. */
const DOUBLE_TAP_MS = 300;
/** Above every sheet: the one that closes may have opened from another. */
const TOP_LAYER = 1_000_000;

/**
 * Lies over the whole app for a moment once a sheet closes. The second half of a double tap on one of its rows would press
 * whatever lies beneath. Keep it outside of what leaves with the sheet: without motion, that is at once.
 */
export function DoubleTapShield({ open }: { open: boolean }) {
  const [hasOpened, setHasOpened] = useState(open);
  if (open && !hasOpened) setHasOpened(true);
  return hasOpened && !open ? <Shield /> : null;
}

function Shield() {
  if (useHasLasted(DOUBLE_TAP_MS)) return null;
  return (
    <Portal zIndex={TOP_LAYER}>
      {/* The phone leaves out views that paint nothing. */}
      <View testID="double-tap-shield" position="absolute" inset={0} pointerEvents="auto" bg="rgba(0,0,0,0.01)" />
    </Portal>
  );
}
